import { type ComponentProps, memo, useMemo } from 'react';
import type { ListedSku, ListedSpu } from '../../../api/records/discovery';
import { asSku } from '../../../tykit/biz/goods/facts';
import { GoodsItem } from '../../../tykit/biz/goods/GoodsItem';

export type ItemProps = Omit<ComponentProps<typeof GoodsItem>, 'goods' | 'tellsSales'>;

/** A row that is a SKU. */
export const GoodsListItem = memo(({ goodsItem, ...props }: ItemProps & { goodsItem: ListedSku }) => (
  <GoodsItem {...props} goods={goodsItem} tellsSales />
));

/** A row that is goods, with the SKU that stands for them. */
export const GoodsListSpuItem = memo(({ goods, ...props }: ItemProps & { goods: ListedSpu }) => {
  const sku = useMemo(() => asSku(goods), [goods]);
  return <GoodsItem {...props} goods={sku} />;
});
