import type { MarketingLevelVO } from '~/api/records/cart';
import { add, mul, sub } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

/** Pieces of one line, with the price and points of each. */
export interface PriceItem {
  marketPrice: number;
  buyCount: number;
  buyPoint?: number;
  /** The buyer's commission per piece if he is a distributor. */
  rebateValue?: number;
}

/** Prices of the ticked goods. */
export interface PriceTotals {
  /** The total before promotions. `tradePrice` is the total after them. */
  totalPrice: number;
  tradePrice: number;
  discountPrice: number;
  totalBuyPoint: number;
  /** Absent if no goods earn a commission. */
  totalRebateValue?: number;
}

const toCents = (yuan: number): number => Number(addZero(yuan));
const sum = <T>(items: readonly T[], part: (item: T) => number): number =>
  items.reduce((all, item) => add(all, part(item)), 0);
const amountOf = ({ marketPrice, buyCount }: PriceItem): number => mul(marketPrice, buyCount);

/** One in every `number` pieces is cheaper. The cheapest pieces get the discount. */
function lessForCheapest(items: readonly PriceItem[], { number = 1, discount = 0 }: MarketingLevelVO): number {
  let left = Math.floor(sum(items, ({ buyCount }) => buyCount) / number);
  return sum(
    items.toSorted((a, b) => a.marketPrice - b.marketPrice),
    ({ marketPrice, buyCount }) => {
      const pieces = Math.min(left, buyCount);
      left -= pieces;
      return mul(toCents(mul(marketPrice, sub(1, discount / 10))), pieces);
    },
  );
}

/** A price for `choiceCount` pieces, the most expensive first, if that is cheaper. `isOnce`: for one bundle only. */
function fixedPrice(
  items: readonly PriceItem[],
  { choiceCount = 1, fullAmount = 0 }: MarketingLevelVO,
  isOnce: boolean,
): number {
  const pieces = items
    .flatMap(({ marketPrice, buyCount }) => Array<number>(buyCount).fill(marketPrice))
    .sort((a, b) => b - a);
  const count = Math.min(Math.floor(pieces.length / choiceCount), isOnce ? 1 : Number.POSITIVE_INFINITY);
  const total = (from: number, to?: number) => sum(pieces.slice(from, to), (price) => price);
  const bundles = Array.from({ length: count }, (_, at) => total(at * choiceCount, (at + 1) * choiceCount));
  return add(
    sum(bundles, (amount) => Math.min(amount, fullAmount)),
    total(count * choiceCount),
  );
}

function afterPromotion(
  items: readonly PriceItem[],
  total: number,
  type: number,
  level: MarketingLevelVO,
  isOnce: boolean,
) {
  switch (type) {
    case MarketingTypeEnum.FullReduction:
      return Math.max(0, sub(total, level.reduction ?? 0));
    case MarketingTypeEnum.FullFold:
      return toCents(mul(total, level.discount ?? 1));
    case MarketingTypeEnum.FinalPrice:
      return Math.min(total, fixedPrice(items, level, isOnce));
    case MarketingTypeEnum.SecondHalfPrice:
      return sub(total, lessForCheapest(items, level));
    default:
      return total;
  }
}

/** Prices of the items after the promotion's level that they reach. */
export function calcGroupTotals(
  items: readonly PriceItem[],
  type?: number,
  level?: MarketingLevelVO,
  hasSeveralLevels = false,
): PriceTotals {
  const totalPrice = sum(items, amountOf);
  const tradePrice =
    level && type !== undefined ? afterPromotion(items, totalPrice, type, level, hasSeveralLevels) : totalPrice;
  return {
    totalPrice,
    tradePrice,
    discountPrice: sub(totalPrice, tradePrice),
    totalBuyPoint: sum(items, ({ buyPoint, buyCount }) => (buyPoint ?? 0) * buyCount),
    ...(items.some(({ rebateValue }) => rebateValue !== undefined) && {
      totalRebateValue: sum(items, ({ rebateValue, buyCount }) => mul(rebateValue, buyCount)),
    }),
  };
}

/** The sums over all groups. */
export function fnCalcPrice(groups: readonly PriceTotals[]): PriceTotals {
  const all = (key: keyof PriceTotals) => sum(groups, (group) => group[key] ?? 0);
  return {
    totalPrice: all('totalPrice'),
    tradePrice: all('tradePrice'),
    discountPrice: all('discountPrice'),
    totalBuyPoint: all('totalBuyPoint'),
    ...(groups.some(({ totalRebateValue }) => totalRebateValue !== undefined) && {
      totalRebateValue: all('totalRebateValue'),
    }),
  };
}
