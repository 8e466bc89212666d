import type { Id, MicroServicePage } from './common';

/** A place that goods are delivered to. */
export interface DeliveryAddressVO {
  deliveryAddressId: string;
  consigneeName?: string;
  consigneeNumber?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  streetId?: number;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  streetName?: string;
  deliveryAddress?: string;
  houseNum?: string;
  /** The server spells it so. 1: the buyer's default. */
  isDefaltAddress?: number;
  /** The address lacks something. */
  needComplete?: boolean | number;
  latitude?: number | string;
  longitude?: number | string;
  updateTime?: string;
}

/** The buyer as the user centre shows them. */
export interface CustomerCenterInfo {
  customerName?: string;
  customerNameSign?: string;
  headImg?: string;
  pointsAvailable?: number;
}

export interface CountInviteCustomerResponse {
  inviteNum?: number;
  validInviteNum?: number;
  myCustomerNum?: number;
}

/** The buyer's balance, in yuan. */
export interface CustomerFundsStatisticsResponse {
  accountBalanceTotal?: number;
  /** Waiting to be credited. */
  blockedBalanceTotal?: number;
  alreadyDrawAmount?: number;
  /** What may be withdrawn now. */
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

/** What an invoice is made out to. */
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

/** The server's codes of places. */
export interface RegionRequest {
  provinceId?: Id;
  cityId?: Id;
  areaId?: Id;
  streetId?: Id;
}
