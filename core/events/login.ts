import type { Coupon } from '../types';

export interface LoginEvents {
  /** Opens the login modal (or closes it); `callBack` runs once after a successful login. */
  'loginModal:toggleVisible': { visible?: boolean; callBack?: () => void; needLogin?: boolean } | undefined;
  /** Somebody has logged in, or the customer is gone. The shell tells the open screens, each when it is in front. */
  'login:changed': { isCustomer: boolean };
  /** The login screen loads again: somebody comes back to it. */
  'login-page:refresh': undefined;
  /** The user centre shows another customer. */
  'user:center:refresh': undefined;
  /** One-click login has become ready, or can't be used any more. */
  initSuccessChange: undefined;
  /** A newly registered account is logged in; true when the registration brought coupons. */
  showRegisterModel: boolean;
  registerCouponVisible: RegisterCoupons;
  /** The same for the coupons of a store that is entered. */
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
