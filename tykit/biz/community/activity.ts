import type { CommunityActivityVO } from '~/api/records/community';

interface Cost {
  /** In yuan. */
  price: number;
  buyPoint: number;
}
interface PriceRange {
  maxPrice: number;
  maxBuyPoint: number;
  minPrice: number;
  minBuyPoint: number;
}

/** The lowest and the highest price with their points. Of equal highest prices the last counts, of lowest the first. */
export function priceRange([first, ...others]: readonly Cost[]): PriceRange | undefined {
  if (!first) return undefined;
  let [highest, lowest] = [first, first];
  for (const cost of others) {
    if (cost.price >= highest.price) highest = cost;
    if (cost.price < lowest.price) lowest = cost;
  }
  return {
    maxPrice: highest.price,
    maxBuyPoint: highest.buyPoint,
    minPrice: lowest.price,
    minBuyPoint: lowest.buyPoint,
  };
}

/** The prices of an activity's goods. Goods with an activity price cost no points. */
export function costsOf({ esGoodsInfoVOList = [], skuList = [] }: CommunityActivityVO): Cost[] {
  return esGoodsInfoVOList.map((goods) => {
    const terms = skuList.find(({ skuId }) => skuId === goods.goodsInfoId);
    const price = terms?.price ?? goods.activityPrice;
    return price
      ? { price, buyPoint: 0 }
      : { price: goods.intervalMinPrice || goods.marketPrice || 0, buyPoint: goods.buyPoint ?? 0 };
  });
}
