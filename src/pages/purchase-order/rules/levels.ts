import type { MarketingLevelVO } from '~/api/records/cart';
import { add, mul, sub } from '~/core/util/decimal';
import { addZero } from '~/core/util/format';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { Const } from '~/tykit/constants';
import { calcGroupTotals, type PriceItem, type PriceTotals } from './totals';

const { FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice } = MarketingTypeEnum;

/** The rules of a promotion. */
export interface Promotion {
  marketingType?: number;
  marketingRules?: readonly MarketingLevelVO[];
}

const BY_FULL: (number | undefined)[] = [FullReduction, FullFold, FullGift];
/** Decided by the levels' fields, because `subType` has other codes for other kinds of promotions. */
const isInYuan = ({ marketingType, marketingRules = [] }: Promotion) =>
  BY_FULL.includes(marketingType) && marketingRules.some(({ fullAmount }) => fullAmount);

/** The value of the goods to compare with the thresholds: yuan or pieces. */
export const getVal = (promotion: Promotion, items: readonly PriceItem[]): number =>
  items.reduce(
    (all, { marketPrice, buyCount }) => add(all, isInYuan(promotion) ? mul(marketPrice, buyCount) : buyCount),
    0,
  );

/** The threshold of a level, in yuan or pieces. */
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

/** The text "，还差…" with the missing amount; empty if nothing is missing. */
function missing(level: MarketingLevelVO, value: number, unit: string, promotion: Promotion): string {
  const left = sub(thresholdOf(level, promotion.marketingType), value);
  if (left <= 0) return '';
  return `，还差${isInYuan(promotion) ? addZero(left) : left}${unit}`;
}

/** The benefit of a level as text. */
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

/** The progress of a group's ticked goods towards their promotion, and their prices. */
export interface GroupText {
  text?: string;
  label?: string;
  /** The level that the goods reach. */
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
