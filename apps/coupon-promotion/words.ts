import type { CouponInfoVO } from '~/api/records/coupons';
import { formatDay } from '~/core/util/date';
import { mul } from '~/core/util/decimal';
import { CouponMarketingType } from '~/tykit/biz/coupon/coupon';

const { AMOUNT, DISCOUNT, FREIGHT } = CouponMarketingType;

/** The coupon's discount in short: 满100减20. */
export function benefitText(coupon: CouponInfoVO): string {
  const { couponMarketingType, denomination = 0, couponDiscountMode } = coupon;
  const threshold = `满${coupon.fullBuyType === 0 ? 0 : (coupon.fullBuyPrice ?? 0)}`;
  switch (couponMarketingType) {
    case AMOUNT:
      return `${threshold}减${denomination}`;
    case DISCOUNT:
      return `${threshold}打${mul(denomination, 10)}折`;
    case FREIGHT:
      return threshold + (couponDiscountMode === 1 ? '包邮' : `减${denomination}元运费`);
    default:
      return '-';
  }
}

/** When the coupon is valid. */
export function periodText({ rangeDayType, effectiveDays, startTime, endTime }: CouponInfoVO): string {
  // A coupon that the customer holds already has fixed dates, and shows only these.
  if (rangeDayType === 1 && effectiveDays) return `领取后${effectiveDays}天内`;
  return startTime && endTime ? `${formatDay(startTime)}至${formatDay(endTime)}` : '';
}
