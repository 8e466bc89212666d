import type { Coupon } from '../../core/types';
import type { StoreVO } from './stores';

/** A coupon as an activity offers it. */
export interface CouponInfoVO extends Coupon {
  /** With `couponId` it names the offer. */
  activityId?: string;
  couponMarketingType?: number;
  /** The buyer has taken it. */
  hasFetched?: boolean;
  /** Some are left to take. */
  leftFlag?: boolean;
}

export interface GoodsCouponsResponse {
  couponViews?: CouponInfoVO[];
  /** Stores by their ids. */
  storeMap?: Record<string, StoreVO>;
}

/** A coupon that the buyer holds. */
export interface CouponCodeVO extends CouponInfoVO {
  couponCodeId?: string;
}
export interface MyCouponsResponse {
  couponCodeVos?: { content: CouponCodeVO[]; totalElements?: number; totalPages?: number };
  unUseCount?: number;
  usedCount?: number;
  overDueCount?: number;
}
