import { theme } from '~/core/theme';
import { mul } from '~/core/util/decimal';

/** The fields of a coupon that its card needs. */
export interface CouponFace {
  /** 0: valid everywhere, 1: valid in one store, 2: for freight. */
  couponType?: number;
  couponMarketingType?: number;
  /** Yuan; for a discount coupon the share that the buyer still pays: 0.85 for 15 % off. */
  denomination?: number | string | null;
  /** For freight coupons: 1 is free shipping. */
  couponDiscountMode?: number;
  /** The most yuan that a discount coupon takes off. */
  maxDiscountLimit?: number | null;
}

/** Values of `couponType`: the issuer, or a coupon for freight. */
export const CouponType = { PLATFORM: 0, STORE: 1, FREIGHT: 2 } as const;
export const CouponMarketingType = { AMOUNT: 0, DISCOUNT: 1, FREIGHT: 2 } as const;

/** The keys are `couponType` and `couponMarketingType`. */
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

/** The value of a coupon: yuan, a discount (8.5折) or free shipping. */
export function faceValue({ denomination, couponDiscountMode, ...coupon }: CouponFace): FaceValue | null {
  const { AMOUNT, DISCOUNT, FREIGHT } = CouponMarketingType;
  // Coupons for new members and for points lack this field; they are amounts.
  const { couponMarketingType = AMOUNT } = coupon;
  if (couponMarketingType === DISCOUNT) {
    const [figure = '', fraction] = String(mul(denomination, 10)).split('.');
    return Number(denomination) ? { figure, fraction: fraction && `.${fraction}`, unit: '折' } : null;
  }
  if (couponMarketingType === FREIGHT && couponDiscountMode === 1) return { figure: '免邮' };
  if (couponMarketingType !== AMOUNT && couponMarketingType !== FREIGHT) return null;
  return { sign: '¥', figure: String(denomination ?? '') };
}
