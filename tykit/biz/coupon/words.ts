import type { CouponInfoVO } from '../../../api/records/coupons';
import { formatDate } from '../../../core/util/date';

const TYPES = ['通用', '店铺', '运费'];
const KINDS = ['满减券', '折扣券', '运费券'];

/** What kind of coupon it is. */
export const typeText = ({ couponType = -1, couponMarketingType = -1 }: CouponInfoVO): string =>
  `${TYPES[couponType] ?? ''}${KINDS[couponMarketingType] ?? ''}`;

/** What an order has to come to. */
export const thresholdText = ({ fullBuyType, fullBuyPrice }: CouponInfoVO): string =>
  fullBuyType === 0 ? '无门槛' : `满${fullBuyPrice}可用`;

const only = ({ scopeNames = [] }: CouponInfoVO) => ['仅限', ...scopeNames].join(' ');

/** Which goods it is for, with their names where it has some. */
export function scopeText(coupon: CouponInfoVO): string {
  switch (coupon.scopeType) {
    case 0:
      return '商品：全部商品';
    case 1:
      return `品牌：${only(coupon)}`;
    case 2:
      return `品类：${only(coupon)}`;
    case 3:
      return `分类：${only(coupon)}`;
    case 6:
      return '店铺：部分店铺';
    default:
      return '商品：部分商品';
  }
}

/** Where it is good; a coupon that doesn't name its store is for `storeName`. */
export const storeText = ({ platformFlag, storeName }: CouponInfoVO, otherwise = ''): string =>
  platformFlag === 1 ? '全平台可用' : `仅${storeName || otherwise}可用`;

/** When it can be spent. */
export function validityText({ rangeDayType, effectiveDays, startTime = '', endTime = '' }: CouponInfoVO): string {
  return rangeDayType === 1 ? `领取后${effectiveDays}天内有效` : `${formatDate(startTime)}至${formatDate(endTime)}`;
}
