import { type ComponentProps, memo, useMemo } from 'react';
import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { asSku } from '../goods/facts';
import { GoodsItem } from '../goods/GoodsItem';

export type ItemProps = Omit<ComponentProps<typeof GoodsItem>, 'goods'>;

type ListedRow = Pick<ListedSpu, 'goodsInfo' | 'goodsSubtitle'>;

/** The SKU of a row. Some lists wrap it in a record with the goods' subtitle. */
export const skuIn = ({ goodsInfo, goodsSubtitle }: ListedRow): ListedSku | undefined =>
  goodsInfo && { goodsSubtitle, ...goodsInfo };

/** A row of a list whose rows are SKUs. */
export const GoodsListItem = memo(({ goodsItem, ...props }: ItemProps & { goodsItem: ListedSku & ListedRow }) => (
  <GoodsItem tellsSales {...props} goods={skuIn(goodsItem) ?? goodsItem} />
));

/** A row of a list whose rows are goods, each with one SKU that represents it. */
export const GoodsListSpuItem = memo(({ goods, ...props }: ItemProps & { goods: ListedSpu }) => {
  const sku = useMemo(() => asSku(goods), [goods]);
  return <GoodsItem {...props} goods={sku} tellsSales={false} />;
});
