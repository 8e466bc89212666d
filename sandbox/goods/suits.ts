import type { MarketingSuit } from '~/api/records/promotions';
import { cents, split } from '../amounts';
import { type Sku, skuOf } from './catalogue';
import { known } from './known';

/** Packages: what is in them, and how much cheaper they are than their parts. */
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

/** The SKU under which a package is found. */
export const scopeOfSuit = (marketingId: number): string | undefined =>
  suits.find((suit) => suit.marketingId === marketingId)?.skuIds[0];

/** What each of a package's goods costs in it: together they come to its price. */
export function partsOfSuit(marketingId: number): { skuId: string; num: number; price: number }[] {
  const { skuIds = [], off = 0 } = suits.find((suit) => suit.marketingId === marketingId) ?? {};
  const prices = skuIds.map((skuId) => skuOf(skuId).price);
  const shares = split(off, prices);
  return skuIds.map((skuId, at) => ({ skuId, num: 1, price: cents((prices[at] ?? 0) - (shares[at] ?? 0)) }));
}
