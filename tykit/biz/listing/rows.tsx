import { type ComponentProps, memo, useMemo } from 'react';
import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { asSku } from '../goods/facts';
import { GoodsItem } from '../goods/GoodsItem';

export type ItemProps = Omit<ComponentProps<typeof GoodsItem>, 'goods'>;

type ListedRow = Pick<ListedSpu, 'goodsInfo' | 'goodsSubtitle'>;

/** The SKU of a row. Some lists put it into a record with the goods' subtitle. */
export const skuIn = ({ goodsInfo, goodsSubtitle }: ListedRow): ListedSku | undefined =>
  goodsInfo && { goodsSubtitle, ...goodsInfo };

/** A row that is a SKU. */
export const GoodsListItem = memo(({ goodsItem, ...props }: ItemProps & { goodsItem: ListedSku & ListedRow }) => (
  <GoodsItem tellsSales {...props} goods={skuIn(goodsItem) ?? goodsItem} />
));

/** A row that is goods, with the SKU that stands for them. */
export const GoodsListSpuItem = memo(({ goods, ...props }: ItemProps & { goods: ListedSpu }) => {
  const sku = useMemo(() => asSku(goods), [goods]);
  return <GoodsItem {...props} goods={sku} tellsSales={false} />;
});
