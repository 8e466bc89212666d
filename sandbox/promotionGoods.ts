import type { Area } from './mall';

/** The goods of a coupon, of an activity and of a package. */
export const promotionGoods: Area = {};
