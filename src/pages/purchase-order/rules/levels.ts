import type { MarketingLevelVO } from '~/api/records/cart';
import { add, mul, sub } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Const } from '~/tykit/constants';
import { calcGroupTotals, type PriceItem, type PriceTotals } from './totals';

const { FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice } = MarketingTypeEnum;

/** A promotion as far as its rules go. */
export interface Promotion {
  marketingType?: number;
  marketingRules?: readonly MarketingLevelVO[];
}

const BY_FULL: (number | undefined)[] = [FullReduction, FullFold, FullGift];
/** Its levels say whether their thresholds are yuan: `subType` has other codes elsewhere. */
const isInYuan = ({ marketingType, marketingRules = [] }: Promotion) =>
  BY_FULL.includes(marketingType) && marketingRules.some(({ fullAmount }) => fullAmount);

/** What the goods have come to, in yuan or in pieces: it is measured against the levels. */
export const getVal = (promotion: Promotion, items: readonly PriceItem[]): number =>
  items.reduce(
    (all, { marketPrice, buyCount }) => add(all, isInYuan(promotion) ? mul(marketPrice, buyCount) : buyCount),
    0,
  );

/** The yuan or pieces from which on a level counts. */
export const thresholdOf = ({ fullAmount, fullCount, number, choiceCount }: MarketingLevelVO, type?: number): number =>
  (type === FinalPrice ? choiceCount : fullAmount || fullCount || number) || 0;

/** The highest level that the value reaches. */
export function getMarketingRuleItems(
  levels: readonly MarketingLevelVO[],
  value: number,
  type?: number,
): MarketingLevelVO | undefined {
  const reached = levels.filter((level) => thresholdOf(level, type) <= value);
  return reached.sort((a, b) => thresholdOf(b, type) - thresholdOf(a, type))[0];
}

export function getMarketingLabel(level: MarketingLevelVO, type?: number): string {
  if (type === FinalPrice) return '一口价优惠';
  if (type === SecondHalfPrice) {
    const { number = 0, discount = 0 } = level;
    return discount ? `第${number}件${discount}折` : `买${number - 1}送1`;
  }
  const word = Const.marketingType[type as keyof typeof Const.marketingType];
  return word ? `满${word}` : '';
}

/** "，还差" and what is missing. */
function missing(level: MarketingLevelVO, value: number, unit: string, promotion: Promotion): string {
  const left = sub(thresholdOf(level, promotion.marketingType), value);
  if (left <= 0) return '';
  return `，还差${isInYuan(promotion) ? addZero(left) : left}${unit}`;
}

/** What a level gives, in words. */
function offer(level: MarketingLevelVO, unit: string, type?: number): string {
  const { number = 0, discount = 0, reduction = 0 } = level;
  const from = `满${level.fullAmount || level.fullCount || 0}${unit}`;
  switch (type) {
    case FullReduction:
      return `${from}减${reduction}元`;
    case FullFold:
      return `${from}享${mul(discount, 10)}折`;
    case FullGift:
      return `${from}获赠品`;
    case FinalPrice:
      return `${level.choiceCount}${unit}${level.fullAmount}元`;
    case SecondHalfPrice:
      return discount ? `第${number}件享${discount}折` : `买${number - 1}送1`;
    default:
      return '';
  }
}

/** How far the chosen goods of a group have come with its promotion, and what they cost. */
export interface GroupText {
  text?: string;
  label?: string;
  /** The level that is reached. */
  rule?: MarketingLevelVO;
  totalPriceInfos: PriceTotals;
}

export function getMarketingText(promotion: Promotion | undefined, items: readonly PriceItem[]): GroupText {
  const { marketingRules: levels = [], marketingType: type } = promotion ?? {};
  const [lowest] = levels.toSorted((a, b) => thresholdOf(a, type) - thresholdOf(b, type));
  if (!promotion || !lowest) return { totalPriceInfos: calcGroupTotals(items) };
  const value = getVal(promotion, items);
  const rule = getMarketingRuleItems(levels, value, type);
  const level = rule ?? lowest;
  const unit = isInYuan(promotion) ? '元' : '件';
  const words = offer(level, unit, type);
  return {
    text: words && `${rule ? '您已满足' : ''}${words}${missing(level, value, unit, promotion)}`,
    label: getMarketingLabel(level, type),
    rule,
    totalPriceInfos: calcGroupTotals(items, type, rule, levels.length > 1),
  };
}
