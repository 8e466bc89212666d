import type { GoodsLabelVO, ListedSku } from '~/api/records/discovery';
import { MarketingTypeEnum } from '../price/marketing';

const { FlashSale, FullReduction, FullFold, FullGift, FinalPrice, SecondHalfPrice, FullCoupon, Preferential } =
  MarketingTypeEnum;
const GROUP = -1;
const COUPON = 6;

/** The texts of the tags, in the order in which they are shown. */
const TEXTS: [type: number, text: string | undefined][] = [
  [FlashSale, '秒杀'],
  [GROUP, '拼团'],
  [FullReduction, '满减'],
  [FullFold, '满折'],
  [FullGift, '满赠'],
  [FinalPrice, '一口价优惠'],
  [SecondHalfPrice, undefined],
  [COUPON, '券'],
  [FullCoupon, '满返'],
  [Preferential, '加价购'],
];

export interface Promotions extends Pick<ListedSku, 'marketingLabels' | 'couponLabels' | 'grouponLabel'> {
  /** Distribution goods: their promotions don't apply to resellers. */
  isSocial?: boolean;
}

/** One tag for each kind of promotion. With a flash sale, only a group purchase is shown beside it. */
export function promotionTags({ marketingLabels, couponLabels, grouponLabel, isSocial }: Promotions): string[] {
  const flashSale = marketingLabels?.find((label) => label.marketingType === FlashSale);
  const tags = flashSale ? [flashSale] : isSocial ? [] : [...(marketingLabels ?? [])];
  if (grouponLabel?.grouponActivityId) tags.push({ marketingType: GROUP });
  if (!flashSale && couponLabels?.length) tags.push({ marketingType: COUPON });
  return TEXTS.flatMap(([type, text]) => {
    const tag = tags.find((label) => label.marketingType === type);
    return (tag && (text ?? tag.marketingDesc)) || [];
  });
}

/** The names of the first three visible labels, in the operator's order. */
export const goodsLabelNames = (labels: readonly GoodsLabelVO[] = []): string[] =>
  labels
    .filter((label) => label.labelVisible && !label.delFlag)
    .slice(0, 3)
    .sort((a, b) => (a.labelSort ?? 0) - (b.labelSort ?? 0))
    .flatMap((label) => label.labelName || []);
