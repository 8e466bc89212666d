import type { MarketingSuit } from '~/api/records/promotions';
import { cents, split } from '../amounts';
import { type Sku, skuOf } from './catalogue';
import { known } from './known';

/** Packages of goods. `off` is what a package costs less than its parts, in yuan. */
const suits = [
  { marketingId: 7001, name: '办公室提神套装', off: 46, skuIds: [known.enterprisePrice, known.plain] },
  { marketingId: 7002, name: '咖啡杯碟礼盒', off: 45, skuIds: [known.enterprisePrice, known.pointsGoods] },
];

export const suitsOf = ({ goodsInfoId }: Sku): MarketingSuit[] =>
  suits
    .filter(({ skuIds }) => (skuIds as string[]).includes(goodsInfoId))
    .map(({ marketingId, name, off, skuIds }) => {
      const parts = skuIds.map(skuOf);
      return {
        marketingSuitsGoodsInfoDetailVO: {
          marketingId,
          marketingName: name,
          mainImage: parts[0]?.goods.pictures[0],
          suitsPrice: cents(parts.reduce((sum, { price }) => sum + price, 0) - off),
          suitsNoNeedPrice: off,
        },
        suitsRelationGoodsInfoVOList: skuIds.map((goodInfoId) => ({ goodInfoId })),
      };
    });

/** The SKU whose page offers the package. */
export const scopeOfSuit = (marketingId: number): string | undefined =>
  suits.find((suit) => suit.marketingId === marketingId)?.skuIds[0];

/** The price of each part of a package. They add up to the package's price. */
export function partsOfSuit(marketingId: number): { skuId: string; num: number; price: number }[] {
  const { skuIds = [], off = 0 } = suits.find((suit) => suit.marketingId === marketingId) ?? {};
  const prices = skuIds.map((skuId) => skuOf(skuId).price);
  const shares = split(off, prices);
  return skuIds.map((skuId, at) => ({ skuId, num: 1, price: cents((prices[at] ?? 0) - (shares[at] ?? 0)) }));
}
