import type { CouponDetail } from '~/api/records/coupons';
import { toDate } from '~/core/util/date';

export type Action = '立即领取' | '立即使用' | '查看可用商品' | '已抢光' | '已过期';

/** A time that is not told lies neither before nor after another. */
const timeOf = (time?: string) => (time ? toDate(time).getTime() : Number.NaN);

/** What a customer can do with a coupon, or why he can't; nothing where neither is known. */
export function actionOf(coupon: CouponDetail, now: number): Action | undefined {
  const { couponStatus, hasFetched } = coupon;
  const [start, end] = [timeOf(coupon.startTime), timeOf(coupon.endTime)];
  if (couponStatus === 3) return '已抢光';
  if (end < now) return '已过期';
  if (couponStatus === 0) return '立即领取';
  if (!hasFetched) return undefined;
  if (start > now && end > now) return '查看可用商品';
  return (start < now && end > now) || couponStatus === 2 ? '立即使用' : undefined;
}
