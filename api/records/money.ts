import type { CustomerFundsStatisticsResponse, MicroServicePageCustomerFundsDetailVO } from './customers';
import { record, value } from './request';
/** What the app pays with, by the server's names. */
export type PayChannel = 'WX_APP' | 'ALI_APP' | 'LAKALA_ALI' | 'UNION_CLOUD_APP' | 'BALANCE' | 'CREDIT';

export interface IntegrationPayRequest {
  /** A trade, else the parent trade; or a repayment of credit. */
  id: string;
  payChannelType: PayChannel;
  /** The chosen channel item. */
  channelItemId?: number;
  terminal?: number;
  openid?: string;
  lakalaChannelItem?: number;
  /** The digest of the pay password, never the password. */
  payPassword?: string;
}

/** One way to pay that a gateway offers. */
export interface PayChannelItemVO {
  id?: number | null;
  name?: string | null;
  channel?: string | null;
  code?: string | null;
  terminal?: 0 | 1 | 2 | null;
  /** 1: can be paid with. */
  isOpen?: 0 | 1 | null;
  createTime?: string | null;
  gateway?: PayGatewayVO | null;
}

export interface PayGatewayVO {
  id?: number;
  name?: number;
  type?: boolean;
  /** 1: can be paid with. */
  isOpen?: 0 | 1;
  createTime?: string;
  payChannelItemList?: PayChannelItemVO[];
  config?: object | null;
}

export const moneyRequests = {
  'POST /balancePayPassword': value<unknown, object>(),
  'POST /checkCustomerPayPwd': value<unknown, object>(),
  'POST /isPayPwdValid': value('reads'),
  'POST /payPasswordByForgot': value<unknown, object>(),
  'POST /validatePayPassword': value<unknown, object>(),
  'GET /account/offlineValidAccounts': value(),
  'POST /customer/account': value<unknown, object>(),
  'PUT /customer/account': value<unknown, object>(),
  'DELETE /customer/account/:accountId': value(),
  'GET /customer/account/:customerAccountId': value(),
  'GET /customer/accountList': value(),
  'POST /customer/funds/page': record<MicroServicePageCustomerFundsDetailVO, object>('reads'),
  'GET /customer/funds/statistics': record<CustomerFundsStatisticsResponse>(),
  'POST /draw/cash/addCustomerDrawCash': value<unknown, object>(),
  'GET /draw/cash/cancel/:dcId': value('changes'),
  'GET /draw/cash/countDrawCashSumByCustId': value(),
  'GET /draw/cash/detail/:dcId': value(),
  'POST /draw/cash/page': value<unknown, object>('reads'),
};
