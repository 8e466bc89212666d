import type { LoginResponse } from '~/core/types';
import { record, value } from './request';

/** The data that an enterprise gives about itself. */
export interface EnterpriseInfo {
  enterpriseId?: string;
  enterpriseName?: string;
  socialCreditCode?: string;
  /** A code of the company-nature picker; empty while none is chosen. */
  businessNatureType?: number;
  businessIndustryType?: number;
  /** A code of the employee-count picker. */
  businessEmployeeNum?: number;
  /** Address of the licence's picture. */
  businessLicenseUrl?: string;
  inviteCode?: string;
}

/** The data that a person enters to complete an account. */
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
  birthDay?: string;
  /** 0 女, 1 男, 2 保密. */
  gender?: number;
}

/** The answer to a login, a registration and the completion of an account. */
export interface LoginRecord extends LoginResponse {
  customerDetail?: PersonDetail & { rejectReason?: string };
  /** Why an enterprise was refused. */
  enterpriseCheckReason?: string;
  enterpriseInfoVO?: EnterpriseInfo;
  /** The code with which the account was registered. */
  inviteCode?: string;
}

/** Whether new accounts need an invite code: `openFlag` 1 asks for one, `registerLimitType` 1 demands it. */
export interface RegisterLimitSetting {
  registerLimitType?: number;
  openFlag?: number;
}

/** The login data of a new account. The password is a digest. */
export interface Registrant {
  customerAccount: string;
  customerPassword: string;
  verifyCode: string;
}
type Registration = Registrant & { inviteCode: string };
/** The first step creates the account; the second adds the company's data. */
type EnterpriseRegistration = Registrant & EnterpriseInfo & { customerId?: string; firstRegisterFlag: boolean };

export interface PrivacyPolicy {
  privacyPolicyId?: string | number;
  /** Both are HTML: a summary, and the whole text. */
  privacyPolicyPop?: string;
  privacyPolicy?: string;
}

/** Asks for the SMS code that a new password needs. `isForgetPassword`: the customer doesn't know the old one. */
interface CodeRequest {
  customerAccount: string;
  isForgetPassword: boolean;
}
/** Sets a new password (a digest), after an SMS code has proved the account's number. */
interface PasswordChange {
  customerId: string;
  verifyCode: string;
  isForgetPassword: boolean;
}

/** Reasons why an account can't be closed yet. Further fields that the server adds are reasons, too. */
export interface ClosingObstacles {
  /** Orders and returns that are not finished. */
  count?: number;
  pointCount?: number;
  hasBalance?: boolean;
  hasCreditArrears?: boolean;
  payMemberActive?: boolean;
}

export const accountRequests = {
  /** Both values are sent encoded. */
  'POST /login': record<LoginRecord, { customerAccount: string; customerPassword: string }>(),
  /** Gives a fresh token. */
  'GET /login': value<string>(),
  'GET /logout': value('changes'),
  'POST /login/verification': record<LoginRecord, { customerAccount: string; verificationCode: string }>(),
  /** Sends an SMS code. */
  'POST /login/verification/:phone': value(),
  /** Logs in with the number of the device's SIM card, which the carrier tells the server for this code. */
  'POST /alioneClickLogin/getMobile': record<LoginRecord, { accessCode: string }>(),

  'POST /getRegisterLimitType': record<RegisterLimitSetting>('reads'),
  /** Sends an SMS code. */
  'POST /checkSmsByRegister/web/modal/:phone': value(),
  'POST /register': record<LoginRecord, Registration>(),
  'POST /register/modal': record<LoginRecord, Registration>(),
  'POST /perfect': record<LoginRecord, PersonDetail>(),
  'POST /registerEnterprise': record<LoginRecord, EnterpriseRegistration>(),
  'POST /prefectEnterpriseInfo': record<LoginRecord, EnterpriseRegistration>(),
  /** The coupons of a new member, who sees them once. */
  'POST /registerCoupon': record<NonNullable<LoginResponse['couponResponse']>>(),

  /** The server answers only the customer whose id this is. */
  'GET /enterprise/customer/:customerId': record<LoginRecord>(),
  'GET /enterpriseInfo': record<{ enterpriseInfoVO: EnterpriseInfo }>(),
  'PUT /enterpriseInfo': value<unknown, EnterpriseInfo>(),

  /** The login password: sends an SMS code, checks it (the answer is the customer's id), sets the new one. */
  'POST /checkSmsByForgot': value<unknown, CodeRequest>(),
  'POST /validateSmsByForgot': value<string, CodeRequest & { verifyCode: string }>(),
  'POST /passwordByForgot': value<unknown, PasswordChange & { customerPassword: string }>(),
  /** The same for the pay password. */
  'POST /app/verify/code': value<unknown, CodeRequest>(),
  'POST /app/validate/code': value<string, CodeRequest & { verifyCode: string }>(),
  'POST /app/pay/pwd': value<unknown, PasswordChange & { customerPayPassword: string }>(),

  /** Closing the account: the obstacles, the reasons to choose from, the application, and its withdrawal. */
  'GET /logout/validateTradeAndAccount': record<ClosingObstacles>(),
  'GET /logout/reason-list': record<{ cancellationReasonVOList: { id: string; reason: string }[] }>(),
  'POST /logout/confirm': value<unknown, { cancellationReasonId: string; cancellationReason: string }>(),
  'GET /logout/cancel': value('changes'),

  'GET /privacypolicy/queryPrivacyPolicy/0': record<PrivacyPolicy>(),
};
