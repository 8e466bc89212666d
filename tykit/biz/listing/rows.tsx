import { type ComponentProps, memo, useMemo } from 'react';
import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { asSku } from '../goods/facts';
import { GoodsItem } from '../goods/GoodsItem';
import { BY_QUANTITY } from '../price/prices';

export type ItemProps = Omit<ComponentProps<typeof GoodsItem>, 'goods'>;

type ListedRow = Pick<ListedSpu, 'goodsInfo' | 'goodsSubtitle'>;

/** The SKU of a row. Some lists wrap it in a record with the goods' subtitle. */
export const skuIn = ({ goodsInfo, goodsSubtitle }: ListedRow): ListedSku | undefined =>
  goodsInfo && { goodsSubtitle, ...goodsInfo, ...ownPrice(goodsInfo) };

/** Wrapped SKUs may have no price labels. What this customer pays is then in `salePrice`. */
function ownPrice({ marketingPluginLabels, priceType, salePrice, marketPrice, linePrice }: ListedSku) {
  if (marketingPluginLabels || priceType === BY_QUANTITY || !salePrice) return undefined;
  return { marketPrice: salePrice, linePrice: linePrice ?? marketPrice };
}

/** A row of a list whose rows are SKUs. */
export const GoodsListItem = memo(({ goodsItem, ...props }: ItemProps & { goodsItem: ListedSku & ListedRow }) => (
  <GoodsItem tellsSales {...props} goods={skuIn(goodsItem) ?? goodsItem} />
));

/** A row of a list whose rows are goods, each with one SKU that represents it. */
export const GoodsListSpuItem = memo(({ goods, ...props }: ItemProps & { goods: ListedSpu }) => {
  const sku = useMemo(() => asSku(goods), [goods]);
  return <GoodsItem {...props} goods={sku} tellsSales={false} />;
});
