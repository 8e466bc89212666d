import type { LoginResponse } from '../../../core/types';

/** What an enterprise tells about itself. */
export interface EnterpriseInfo {
  enterpriseId?: string;
  enterpriseName?: string;
  socialCreditCode?: string;
  /** A code of the company-nature picker; empty while none is chosen. */
  businessNatureType?: number | '';
  businessIndustryType?: number | '';
  /** Address of the licence's picture. */
  businessLicenseUrl?: string;
  inviteCode?: string;
}

/** What a person fills in to complete an account. */
export interface PersonDetail {
  customerId?: string;
  customerName?: string;
  provinceId?: number | string;
  cityId?: number | string;
  areaId?: number | string;
  streetId?: number | string;
  customerAddress?: string;
  contactName?: string;
  contactPhone?: string;
}

/** What the server answers to a login, a registration and a completion. */
export interface LoginRecord extends LoginResponse {
  /** Why an enterprise was refused. */
  enterpriseCheckReason?: string;
  enterpriseInfoVO?: EnterpriseInfo;
  /** The code with which the account was registered. */
  inviteCode?: string;
}

/** Whether new accounts give an invite code: `openFlag` 1 asks for it, `registerLimitType` 1 demands it. */
export interface RegisterLimitSetting {
  registerLimitType?: number;
  openFlag?: number;
}

/** A WeChat user who is known to the mall logs in; a new one binds a phone number first. */
export interface WeChatLogin {
  loginFlag?: boolean;
  login?: LoginRecord;
  info?: { id: string };
}

export interface LoginPageConfig {
  /** JSON of a list of pictures, each with its `url`; so is `pcMainBanner`. */
  pcLogo?: string;
  pcBanner?: string;
  pcMainBanner?: string;
  /** The registration agreement, as HTML. */
  registerContent?: string;
}
