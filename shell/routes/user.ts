import type { AppUpgrade } from '~/core/types';
import type { RouteTable } from '../navigation/table';

/** The user centre as a tab or as a card, whichever is in use. */
export type UserCentre = 'UserCenter' | 'UserCenterWithoutBottom';

declare module '~/core/routes' {
  interface RouteParams {
    UserCenter: object;
    UserCenterWithoutBottom: object;
    UserInfo: object;
    UserInfoNickEdit: { customerName?: string };
    UserInfoAddressEdit: { customerAddress?: string };
    UserInfoAvatar: object;
    CustomerRealNameInfo: object;
    UserSafe: object;
    /** Without `fromSetting` the way back opens the login modal. */
    UserPassword: { fromSetting?: boolean };
    UserPasswordSubmit: object;
    UserPhone: object;
    UserPhoneSubmit: object;
    /** `forget`: the old pay password is forgotten. */
    PayPassword: { forget?: boolean };
    PayPasswordNext: { forget?: boolean };
    Settings: object;
    Version: { upgradeInfo?: AppUpgrade & { oldVersion?: string; dotShow?: boolean } };
    AboutUs: object;
    UserAccountCancellation: object;
    CancellationAgreement: object;
    /** `account` is masked. */
    CancellationCheck: { account: string };
    /** The reasons, as the JSON text of the server's check. */
    CancellationFailed: { param: string };
    CancellationReason: object;
    CancellationSuccess: object;
    UserReceiveAddress: {
      prevRouteName?: 'ReturnSecondVop';
      /** The screen that gets the chosen address. The list notes it for a browser's reload. */
      opener?: string;
      /** Opened from the user centre: the addresses are edited, not chosen. */
      whereFrom?: UserCentre;
    };
    /** A new address without an id, or with -1. */
    UserAddressEditShop: { addressId?: string | -1 };
    /** `UserAddressEditShop` without a map. */
    UserAddressEdit: { addressId?: string };
    SelectCity: { fromRoute?: 'SelectAddressMap' };
    SearchShippingAddress: object;
    SelectShippingAddress: object;
  }
}

export const userRoutes = {
  UserCenter: () => import('~/apps/user-center'),
  UserCenterWithoutBottom: () => import('~/apps/user-center'),
  UserInfo: () => import('~/apps/user-info'),
  UserInfoNickEdit: () => import('~/apps/user-info-nick-edit'),
  UserInfoAddressEdit: () => import('~/apps/user-info-address-edit'),
  UserInfoAvatar: () => import('~/apps/user-info-avatar'),
  CustomerRealNameInfo: () => import('~/apps/real-name-authentication'),
  UserSafe: () => import('~/apps/user-safe'),
  UserPassword: () => import('~/apps/user-password'),
  UserPasswordSubmit: () => import('~/apps/user-password-submit'),
  UserPhone: () => import('~/apps/user-phone'),
  UserPhoneSubmit: () => import('~/apps/user-phone-submit'),
  PayPassword: () => import('~/apps/pay-password'),
  PayPasswordNext: () => import('~/apps/pay-password-next'),
  Settings: () => import('~/apps/settings'),
  Version: () => import('~/apps/settings/version'),
  AboutUs: () => import('~/apps/about-us'),
  UserAccountCancellation: () => import('~/apps/user-account-cancellation'),
  CancellationAgreement: () => import('~/apps/user-account-cancellation/agreement'),
  CancellationCheck: () => import('~/apps/user-account-cancellation/check'),
  CancellationFailed: () => import('~/apps/user-account-cancellation/failed'),
  CancellationReason: () => import('~/apps/user-account-cancellation/reason'),
  CancellationSuccess: () => import('~/apps/user-account-cancellation/success'),
  UserReceiveAddress: () => import('~/apps/receive-address'),
  UserAddressEditShop: () => import('~/apps/receive-address-edit-shop'),
  UserAddressEdit: () => import('~/apps/receive-address-edit'),
  SelectCity: () => import('~/apps/select-city'),
  SearchShippingAddress: () => import('~/apps/search_shipping_address'),
  SelectShippingAddress: () => import('~/apps/select-shipping-address'),
} satisfies RouteTable;
