import { couponsOf } from './coupons';
import type { Area } from './mall';

/** The coupon centre, and the coupons that a customer has. */
export const couponCentre: Area = {
  customers: {
    'POST /coupon-code/my-coupon': ({ mall, me }) => ({
      unUseCount: couponsOf(mall, me).length,
    }),
  },
};
