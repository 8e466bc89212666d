import type { Coupon } from '../types';

export interface LoginEvents {
  /** Opens the login modal (or closes it); `callBack` runs once after a successful login. */
  'loginModal:toggleVisible': { visible?: boolean; callBack?: () => void; needLogin?: boolean } | undefined;
  /**
   * A customer has logged in or out, or his login has expired. The shell tells each open screen when it is in front.
   */
  'login:changed': { isCustomer: boolean };
  /** The user has closed the login modal without a login: he goes on as a visitor. */
  'login:declined': undefined;
  /** The user returns to the login screen, which loads again. */
  'login-page:refresh': undefined;
  /** The user centre loads again after a login. */
  'user:center:refresh': undefined;
  /** One-click login has become ready, or can't be used any more. */
  initSuccessChange: undefined;
  /** A newly registered account is logged in; true when the registration brought coupons. */
  showRegisterModel: boolean;
  registerCouponVisible: RegisterCoupons;
  /** Shows the coupons that a store gives to a buyer who enters it. */
  enterStoreCouponVisible: RegisterCoupons;
}

export interface RegisterCoupons {
  visible: boolean;
  couponList: Coupon[];
  title?: string;
  desc?: string;
  isShowButton?: boolean;
  isStoreModel: boolean;
  isMainModel: boolean;
}
