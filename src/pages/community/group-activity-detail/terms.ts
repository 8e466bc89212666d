import type { CommunityActivityVO } from '~/api/records/community';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

/** What doesn't go with the price of an activity. */
const REPLACED: unknown[] = (
  [
    'FlashSale',
    'Groupon',
    'FullReduction',
    'FullFold',
    'FullGift',
    'FinalPrice',
    'SecondHalfPrice',
    'Coupon',
    'SnapUp',
    'Preferential',
    'FullCoupon',
  ] as const
).map((name) => MarketingTypeEnum[name]);

/** The activity with its terms on its goods, in the place of the promotions that don't go with them. */
export function withTerms(activity: CommunityActivityVO): CommunityActivityVO {
  const { esGoodsInfoVOList = [], skuList = [] } = activity;
  const goods = esGoodsInfoVOList.map((sku) => {
    const terms = skuList.findLast(({ skuId }) => skuId === sku.goodsInfoId);
    if (!terms) return sku;
    const { price: activityPrice, estimateCommission, activityStock } = terms;
    const marketingPluginLabels = sku.marketingPluginLabels?.filter(
      ({ marketingType }) => !REPLACED.includes(marketingType),
    );
    return { ...sku, activityPrice, estimateCommission, activityStock, marketingPluginLabels };
  });
  return { ...activity, esGoodsInfoVOList: goods };
}
