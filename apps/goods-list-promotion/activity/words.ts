import type { MarketingCalcResult, MarketingLevel, MarketingVO } from '~/api/records/promotions';
import { formatDay } from '~/core/util/date';
import { mul } from '~/core/util/decimal';
import { threshold } from '~/tykit/biz/goods/detail/PromotionLevels';
import { MarketingTypeEnum as Type } from '~/tykit/biz/price/marketing';

const titles: Record<number, string> = {
  [Type.FullReduction]: '满减活动',
  [Type.FullFold]: '满折活动',
  [Type.FullGift]: '满赠活动',
  [Type.FinalPrice]: '一口价优惠',
  [Type.SecondHalfPrice]: '多买多惠',
  [Type.FullCoupon]: '满返活动',
  [Type.Preferential]: '加价购活动',
};
export const titleOf = ({ marketingType = -1 }: MarketingVO = {}): string => titles[marketingType] ?? '';

/** Kinds of rules with thresholds in yuan. Promotions that give coupons always count yuan, whatever their kind. */
const IN_YUAN = [0, 2, 4, 10];
const countsYuan = ({ subType = -1, marketingType }: MarketingVO) =>
  IN_YUAN.includes(subType) || marketingType === Type.FullCoupon;

/** The threshold of a level. For bundles at a fixed price `fullAmount` is that price, so it comes after the counts. */
const askedBy = ({ choiceCount, number, fullAmount, fullCount }: MarketingLevel): number =>
  choiceCount || number || fullAmount || fullCount || 0;
const inOrder = (levels: readonly MarketingLevel[] = []) => levels.toSorted((a, b) => askedBy(a) - askedBy(b));

/** All thresholds of a promotion in one text: 满100 ,200元. */
function thresholds(marketing: MarketingVO, levels?: readonly MarketingLevel[]): string {
  const isYuan = countsYuan(marketing);
  const values = inOrder(levels).flatMap(({ fullAmount, fullCount }) => (isYuan ? fullAmount : fullCount) ?? []);
  return values.length ? `满${values.join(' ,')}${isYuan ? '元' : '件'}` : '满';
}

/** The rule of a promotion that lowers prices, with a part for each level. */
function ruleText(marketing: MarketingVO): string {
  const { marketingType, fullReductionLevelList, fullDiscountLevelList } = marketing;
  const { buyoutPriceLevelList, halfPriceSecondPieceLevel } = marketing;
  const each = (levels: readonly MarketingLevel[] | undefined, write: (level: MarketingLevel) => string) =>
    inOrder(levels).map(write).join(',');
  switch (marketingType) {
    case Type.FullReduction:
      return each(fullReductionLevelList, (level) => `${threshold(level)}减${level.reduction}元`);
    case Type.FullFold:
      return each(fullDiscountLevelList, (level) => `${threshold(level)}享${mul(level.discount, 10)}折`);
    case Type.FinalPrice:
      return each(buyoutPriceLevelList, ({ choiceCount, fullAmount }) => `${choiceCount}件${fullAmount}元`);
    case Type.SecondHalfPrice:
      return each(halfPriceSecondPieceLevel, ({ number = 0, discount }) =>
        discount ? `第${number}件${discount}折` : `买${number - 1}送1`,
      );
    default:
      return '';
  }
}

const names: Record<number, string> = {
  [Type.FullReduction]: '满减活动',
  [Type.FullFold]: '满折活动',
  [Type.FinalPrice]: '\u00a0一口价优惠活动',
  [Type.SecondHalfPrice]: '多买多惠活动',
};

/** The lines about a promotion: its dates, then its rules. */
export function linesOf(marketing: MarketingVO): string[] {
  const { marketingType = -1, beginTime, endTime } = marketing;
  if (!beginTime || !endTime) return [];
  const days = (between: string) => `${formatDay(beginTime)}${between}${formatDay(endTime)}\u00a0`;
  switch (marketingType) {
    case Type.FullGift:
      return [
        `${days('至')}以下商品可参加满赠活动`,
        '赠品赠完为止',
        `${thresholds(marketing, marketing.fullGiftLevelList)}获赠品`,
      ];
    case Type.FullCoupon:
      return [`${days('至')}以下商品可参加满返活动`, `${thresholds(marketing, marketing.fullReturnLevelList)}获优惠券`];
    case Type.Preferential:
      return [
        `${days('至')}以下商品可参加加价购活动`,
        `${thresholds(marketing, marketing.preferentialLevelList)}可享超值换购`,
      ];
    default:
      return [`${days('～')}以下商品可参加${names[marketingType] ?? '满活动'}`, ruleText(marketing)].filter(Boolean);
  }
}

/** The benefit that the buyer has reached. */
export function benefitText({ marketingType }: MarketingVO, { discount = 0 }: MarketingCalcResult): string {
  switch (marketingType) {
    case Type.FullReduction:
      return `可减¥${discount}`;
    case Type.FullFold:
      return `可享${mul(discount, 10)}折`;
    case Type.FullGift:
      return '可获赠品';
    case Type.Preferential:
      return '可享超值换购';
    case Type.FinalPrice:
      // Goods that cost less than the fixed price keep their own, so there may be no discount.
      return discount ? `已减${discount}元` : '';
    default:
      return '';
  }
}

/** The amount or number of pieces that is still missing. */
export const lackText = (marketing: MarketingVO, { lack = 0 }: MarketingCalcResult): string =>
  countsYuan(marketing) ? `还差¥${lack}` : `还差${lack}件`;
