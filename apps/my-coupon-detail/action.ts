import type { CouponDetail } from '~/api/records/coupons';
import { toDate } from '~/core/util/date';

export type Action = '立即领取' | '立即使用' | '查看可用商品' | '已抢光' | '已过期';

/** NaN for a missing time, so that every comparison with it is false. */
const timeOf = (time?: string) => (time ? toDate(time).getTime() : Number.NaN);

/** The possible action for a coupon, or the reason why there is none; undefined if neither is known. */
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
