import type { Id } from '~/api/records/common';
import type { CouponCodeVO } from '~/api/records/coupons';
import { isSameId } from '~/core/util/sameId';
import { byStore, type CouponGroup } from '../couponChoice';

/** All coupons of the platform form one group, whatever their store id. */
const PLATFORM = -1;
const storeOf = ({ platformFlag, storeId = PLATFORM }: CouponCodeVO): Id => (platformFlag === 1 ? PLATFORM : storeId);

export interface CouponLists {
  enableCount: number;
  disableCount: number;
  /** The coupons of each store, sorted like the stores of the order. */
  stores: CouponGroup[];
  commonCoupons: CouponCodeVO[];
  /** The coupons that can't be used, grouped by the reason. */
  disableCoupons: { title: string; coupons: CouponCodeVO[] }[];
}

export function groupCoupons(coupons: readonly CouponCodeVO[], storeIds: readonly Id[]): CouponLists {
  const usable = coupons.filter(({ status }) => !status);
  const groups = byStore(usable.filter((coupon) => !isSameId(storeOf(coupon), PLATFORM)));
  const reasons = ['未达到使用门槛', '本单商品不可使用', '未到可用时间'];
  return {
    enableCount: usable.length,
    disableCount: coupons.length - usable.length,
    stores: storeIds.flatMap((storeId) => groups.find((group) => isSameId(group.storeId, storeId)) ?? []),
    commonCoupons: usable.filter((coupon) => isSameId(storeOf(coupon), PLATFORM)),
    disableCoupons: reasons
      .map((title, at) => ({ title, coupons: coupons.filter(({ status }) => status === at + 1) }))
      .filter((group) => group.coupons.length > 0),
  };
}

/** The chosen coupons after a tap. At most one coupon of each store, and one of the platform, can be used. */
export function choose(
  coupons: readonly CouponCodeVO[],
  chosen: readonly string[],
  { couponCodeId = '', ...coupon }: CouponCodeVO,
): string[] {
  if (chosen.includes(couponCodeId)) return chosen.filter((id) => id !== couponCodeId);
  const rivals = coupons.filter((one) => isSameId(storeOf(one), storeOf(coupon))).map((one) => one.couponCodeId);
  return [...chosen.filter((id) => !rivals.includes(id)), couponCodeId];
}
