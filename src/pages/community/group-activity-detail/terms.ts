import type { CommunityActivityVO } from '~/api/records/community';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

/** Promotions that don't apply at an activity's price. */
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

/** Adds the activity's prices and commissions to its goods, and removes the promotions that don't apply. */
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
