import type { Id, MicroServicePage } from './common';
import { extra, list, record, value } from './request';

/** A delivery address. */
export interface DeliveryAddressVO {
  deliveryAddressId: string;
  consigneeName?: string;
  consigneeNumber?: string;
  provinceId?: Id;
  cityId?: Id;
  areaId?: Id;
  streetId?: Id;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  streetName?: string;
  deliveryAddress?: string;
  houseNum?: string;
  /** 1: the buyer's default address. The server misspells the name. */
  isDefaltAddress?: number;
  /** The address lacks something. */
  needComplete?: boolean;
  latitude?: number | string;
  longitude?: number | string;
  updateTime?: string;
}

/** An address that the server has not stored yet. */
export type AddressDraft = Omit<DeliveryAddressVO, 'deliveryAddressId'>;

/** The buyer, as the user centre shows him. */
export interface CustomerCenterInfo {
  customerName?: string;
  customerNameSign?: string;
  /** The nickname. */
  contactName?: string;
  /** The mobile number with which the buyer logs in. */
  customerAccount?: string;
  headImg?: string;
  pointsAvailable?: number;
  growthValue?: number;
  /** The level's badge and name. */
  rankBadgeImg?: string;
  customerLevelName?: string;
  /** "enterprise-customer" marks an employee of a member enterprise. */
  customerLabelList?: string[];
  /** JSON of a list of pictures. */
  enterpriseCustomerLogo?: string;
  enterpriseCustomerName?: string;
}

/** The buyer's profile. A change sends the whole record. */
export interface CustomerBase {
  customerId?: string;
  customerAccount?: string;
  customerName?: string;
  /** The nickname. */
  contactName?: string;
  /** 0 女, 1 男, 2 保密. */
  gender?: number;
  birthDay?: string;
  provinceId?: Id;
  cityId?: Id;
  areaId?: Id;
  streetId?: Id;
  customerAddress?: string;
  idNumber?: string;
  headImg?: string;
}

/** The reward for a complete profile. */
export interface ProfileReward {
  growthFlag?: boolean;
  growthValue?: number;
  pointFlag?: boolean;
  point?: number;
}

/** The buyer's balance, in yuan. */
export interface CustomerFundsStatisticsResponse {
  accountBalanceTotal?: number;
  /** Waiting to be credited. */
  blockedBalanceTotal?: number;
  alreadyDrawAmount?: number;
  /** The amount that may be withdrawn now. */
  withdrawAmountTotal?: number;
  ledgerWithdrawAmount?: number;
  ledgerAlreadyDrawAmount?: number;
}
export interface CustomerFundsDetailVO {
  customerFundsDetailId: string;
  businessId?: string;
  createTime?: string;
  fundsType?: number;
  subType?: number;
  receiptPaymentAmount?: number;
  accountBalance?: number;
}
export type MicroServicePageCustomerFundsDetailVO = MicroServicePage<CustomerFundsDetailVO>;

/** An invoice title: the person or the company that invoices are made out to. */
export interface CustomerInvoiceVO {
  customerInvoiceId?: number | null;
  customerId?: string;
  customerName?: string;
  /** 0 for value-added tax, 1 a person's, 2 a company's. */
  invoiceStyle?: number;
  companyName?: string;
  taxpayerNumber?: string;
  companyPhone?: string;
  companyAddress?: string;
  bankNo?: string;
  bankName?: string;
  businessLicenseImg?: string;
  taxpayerIdentificationImg?: string;
  /** 1: approved. */
  checkState?: number | null;
  rejectReason?: string;
  invalidFlag?: string;
}
export interface CustomerInvoicesResponse {
  customerInvoiceVOList?: CustomerInvoiceVO[];
}
/** The kinds of invoices that a store and the buyer's VAT qualification allow. */
export interface CustomerInvoiceByCustomerIdResponse {
  customerInvoiceResponse?: CustomerInvoiceVO;
  /** Both are about VAT special invoices. */
  flag?: boolean | number;
  configFlag?: boolean;
  /** Ordinary invoices are allowed. */
  paperInvoice?: boolean;
}
/** `supportInvoice` 1: the store issues invoices. */
export interface InvoiceSwitchVO {
  companyInfoId: Id;
  supportInvoice?: number;
}
export interface InvoiceProjectListVO {
  projectId: string;
  projectName?: string;
  projectUpdateTime?: string;
}

export interface LinkedAccountFlagsQueryResponse {
  /** A WeChat account is linked. */
  wxFlag?: boolean;
  nickname?: string;
  headimgurl?: string;
}

/** The server's region codes. */
export interface RegionRequest {
  provinceId?: Id;
  cityId?: Id;
  areaId?: Id;
  streetId?: Id;
}

/** An SMS code, and the number that it was sent to. */
interface TypedCode {
  customerAccount: string;
  verifyCode: string;
}

/** `payErrorTime`: wrong pay passwords in a row; at 3 it is locked for a while. */
export interface LoginCustomerInfo {
  payErrorTime?: number;
  payLockTime?: string;
}

export const customersRequests = {
  'GET /customer/addressinfo': record<DeliveryAddressVO>(),
  'POST /customer/address': record<DeliveryAddressVO, AddressDraft>(),
  'PUT /customer/addressInfo': record<DeliveryAddressVO, DeliveryAddressVO>(),
  'GET /customer/invoice/:style': record<CustomerInvoicesResponse>(),
  'GET /customer/invoice': record<CustomerInvoicesResponse>(),
  'GET /customer/check-token': value(),
  'GET /customer/customerBase': record<CustomerBase>(),
  'PUT /customer/customerBase': value<unknown, CustomerBase>(),
  'POST /customer/editHeadImg': value<unknown, { headImg?: string }>(),
  'GET /customer/getGrowthValueAndPoint': extra(record<ProfileReward>()),
  'GET /customer/customerCenter': record<CustomerCenterInfo>(),
  'GET /customer/customerInfoById/:customerId': value(),
  'GET /customer/customerMobile': record<{ customerAccount: string }>(),
  /** Sends an SMS code to the number with which the buyer logs in. */
  'POST /customer/customerVerified/:account': value(),
  'GET /customer/getLoginCustomerInfo': record<LoginCustomerInfo>(),
  /** Sends an SMS code to the new number. */
  'POST /customer/newCustomerVerified/:account': value(),
  /** Changes the number. */
  'POST /customer/newMobileCode': value<unknown, { oldVerifyCode: string } & TypedCode>(),
  /** Proves the old number, before the change. */
  'POST /customer/oldMobileCode': value<string, TypedCode>(),
  'GET /customer/addressList?req': list<DeliveryAddressVO>(),
  'GET /customer/address/:addressId': record<DeliveryAddressVO>(),
  'DELETE /customer/addressInfo/:addressId': value(),
  'POST /customer/defaultAddress/:deliveryAddressId': value(),
  'POST /customer/invoice': value<unknown, CustomerInvoiceVO>(),
  'PUT /customer/invoice': value<unknown, CustomerInvoiceVO>(),
  'GET /customer/invoiceInfo': value(),
  'GET /customer/invoiceInfo/:companyInfoId': record<CustomerInvoiceByCustomerIdResponse>(),
  'GET /customer/invoiceInfo/id/:customerInvoiceId': record<CustomerInvoiceVO>(),
  'DELETE /customer/invoices/:customerInvoiceId': value<unknown, number>(),
  'POST /customer/invoices': value<unknown, object>('reads'),
  'POST /account/invoice/switch': list<InvoiceSwitchVO, { companyInfoIds: Id[] }>('reads'),
  'GET /account/invoiceProjects/:companyInfoId': list<InvoiceProjectListVO>(),
};
