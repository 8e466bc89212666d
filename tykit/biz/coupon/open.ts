import type { CouponInfoVO } from '~/api/records/coupons';
import { msg } from '~/core/msg';

/** Used as `activityId` for coupons without an activity. */
export const NO_ACTIVITY = 'my-detail';

/** Opens the goods that a coupon is for. */
export const openCouponGoods = ({ couponId = '', activityId = NO_ACTIVITY }: CouponInfoVO): void =>
  msg.emit('router: goToNext', { routeName: 'CouponPromotion', couponId, activityId });
