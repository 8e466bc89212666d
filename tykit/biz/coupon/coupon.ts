import { theme } from '~/core/theme';
import { mul } from '~/core/util/decimal';

/** What a coupon card reads of its coupon. */
export interface CouponFace {
  /** 0 good everywhere, 1 in one store, 2 for the freight. */
  couponType?: number;
  couponMarketingType?: number;
  /** Yuan; of a discount coupon the part that is still paid: 0.85 for 15 % off. */
  denomination?: number | string | null;
  /** Of a freight coupon: 1 for free shipping. */
  couponDiscountMode?: number;
  /** The most yuan that a discount coupon takes off. */
  maxDiscountLimit?: number | null;
}

/** `couponType`: who a coupon is from, or that it pays freight. */
export const CouponType = { PLATFORM: 0, STORE: 1, FREIGHT: 2 } as const;
export const CouponMarketingType = { AMOUNT: 0, DISCOUNT: 1, FREIGHT: 2 } as const;

/** By `couponType` and `couponMarketingType`. */
const gradients: Record<string, [string, string]> = {
  '00': ['#FFA229', '#FE5500'],
  '10': ['#FF7070', '#FF0A4B'],
  '11': ['#FFD119', '#FFA200'],
  '12': ['#5CB8FF', '#3D7EFF'],
};

/** The colours of a coupon's type tag, from left to right. */
export const getCouponIconLinear = ({ couponType, couponMarketingType }: CouponFace): [string, string] =>
  gradients[`${couponType}${couponMarketingType}`] ?? theme.getLinearColor();

interface FaceValue {
  sign?: string;
  figure: string;
  fraction?: string;
  unit?: string;
}

/** What a coupon is worth: yuan, a discount (8.5折) or free shipping. */
export function faceValue({ denomination, couponDiscountMode, ...coupon }: CouponFace): FaceValue | null {
  const { AMOUNT, DISCOUNT, FREIGHT } = CouponMarketingType;
  // Coupons for new members and for points don't name their kind: they are amounts.
  const { couponMarketingType = AMOUNT } = coupon;
  if (couponMarketingType === DISCOUNT) {
    const [figure = '', fraction] = String(mul(denomination, 10)).split('.');
    return Number(denomination) ? { figure, fraction: fraction && `.${fraction}`, unit: '折' } : null;
  }
  if (couponMarketingType === FREIGHT && couponDiscountMode === 1) return { figure: '免邮' };
  if (couponMarketingType !== AMOUNT && couponMarketingType !== FREIGHT) return null;
  return { sign: '¥', figure: String(denomination ?? '') };
}
