import type { CouponPricing } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { CouponCodeVO } from '~/api/records/coupons';
import { isSameId } from '~/core/util/sameId';

/** The coupons of one store. The id -1 stands for the platform. */
export interface CouponGroup {
  storeId: Id;
  storeName?: string | null;
  coupons: CouponCodeVO[];
}

/** The coupons of an order. The checkout and the coupon screens exchange this record. */
export interface CouponPageInfo extends Omit<CouponPricing, 'couponAvailableCount' | 'freightCouponAvailableCount'> {
  /** The lists have to be loaded again, with these coupons marked in them. */
  autoFill?: boolean;
  /** The platform's coupon in use; empty without one. */
  couponCodeId?: string;
  /** The stores' coupons in use. */
  couponCodeIds?: string[];
  freightCouponCodeIds?: string[];
  checkCoupon?: CouponCodeVO[];
  checkFreightCoupons?: CouponCodeVO[];
  enableCount?: number;
  enableCoupons?: { commonCoupons: CouponCodeVO[]; stores: CouponGroup[] };
  disableCount?: number;
  disableCoupons?: unknown;
  point?: number;
  showHelp?: boolean;
  storeIds?: Id[];
  tabKey?: number;
}

export interface Chosen {
  coupons: CouponCodeVO[];
  freightCoupons: CouponCodeVO[];
}

const idsOf = (coupons: readonly CouponCodeVO[]) => coupons.flatMap(({ couponCodeId }) => couponCodeId ?? []);
export const isPlatform = ({ couponType }: CouponCodeVO) => couponType === 0;

/** Groups coupons by their stores, in the order in which these first appear. */
export function byStore(coupons: readonly CouponCodeVO[]): CouponGroup[] {
  const groups = new Map<string, CouponGroup>();
  for (const coupon of coupons) {
    const { storeId = -1, storeName } = coupon;
    const group = groups.get(String(storeId)) ?? { storeId, storeName, coupons: [] };
    group.coupons.push(coupon);
    groups.set(String(storeId), group);
  }
  return [...groups.values()];
}

/**
 * The coupon codes that determine the price: those for the freight, of the stores and of the platform. Without a
 * platform coupon, `noPlatform` takes its place.
 */
export function codesOf({ coupons, freightCoupons }: Chosen, noPlatform: '' | null): (string | null)[] {
  const [platform = noPlatform] = idsOf(coupons.filter(isPlatform));
  return [...new Set([...idsOf(freightCoupons), ...idsOf(coupons.filter((one) => !isPlatform(one))), platform])];
}

/** The record of a choice that the server has priced. It keeps the fields that the coupon screens have set `before`. */
export function pageInfoOf(
  { coupons, freightCoupons }: Chosen,
  { couponAvailableCount, freightCouponAvailableCount, ...pricing }: CouponPricing,
  point: number,
  before: CouponPageInfo | undefined,
): CouponPageInfo {
  const checkCoupon = coupons.map((coupon) => ({ ...coupon, chosen: true }));
  return {
    ...pricing,
    couponCodeId: idsOf(coupons.filter(isPlatform))[0] ?? '',
    couponCodeIds: idsOf(coupons.filter((one) => !isPlatform(one))),
    freightCouponCodeIds: idsOf(freightCoupons),
    checkFreightCoupons: freightCoupons,
    checkCoupon,
    enableCount: coupons.length,
    enableCoupons: { commonCoupons: checkCoupon.filter(isPlatform), stores: byStore(checkCoupon) },
    autoFill: before?.autoFill ?? false,
    disableCount: before?.disableCount ?? 0,
    disableCoupons: before?.disableCoupons ?? 0,
    point,
    showHelp: false,
    storeIds: [],
    tabKey: 0,
  };
}

/** The coupon that a store's order uses. */
export const storeCoupon = ({ checkCoupon = [] }: CouponPageInfo, storeId: Id): string | undefined =>
  checkCoupon.find((coupon) => !isPlatform(coupon) && isSameId(coupon.storeId, storeId))?.couponCodeId;
