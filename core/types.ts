import type { PermissionType } from '../platform/permissionTypes';

/** Records that `core/`, `platform/` and the screens share. */

/** A permission that a feature needs, and what to say when the user refuses it. */
export interface PermissionNeed {
  permission: PermissionType;
  refused: string;
}

export interface AppUpgrade {
  latestVersion?: string;
  upgradeDesc?: string;
  forceUpdateFlag?: number;
  androidAddress?: string;
  appAddress?: string;
}

/** A coupon as the login and registration answers present it. */
export interface Coupon {
  couponId?: string;
  couponName?: string;
  couponDesc?: string;
  couponType?: number;
  denomination?: number;
  fullBuyType?: number;
  fullBuyPrice?: number;
  rangeDayType?: number;
  startTime?: string;
  endTime?: string;
  effectiveDays?: number;
  scopeType?: number;
  platformFlag?: number;
  storeId?: number | string;
  totalCount?: number;
}

/** The login record kept on the device; absent while nobody is logged in. */
export interface LoginResponse {
  token?: string;
  customerId?: string;
  accountName?: string;
  /** 0 awaiting review, 1 approved, 2 refused. */
  checkState?: number | string;
  /** 1 under review, 2 approved, 3 refused; 0 for a person. */
  enterpriseCheckState?: number | string;
  isLoginFlag?: boolean;
  /** 1: the customer has asked to close the account. */
  logOutStatus?: number;
  newFlag?: boolean;
  customerDetail?: { customerName?: string; contactPhone?: string; employeeId?: string };
  couponResponse?: { couponList?: Coupon[]; title?: string; desc?: string; isMainModel?: boolean };
}
