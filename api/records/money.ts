import type { Id } from './common';
import type { CustomerFundsStatisticsResponse, MicroServicePageCustomerFundsDetailVO } from './customers';
import { extra, list, page, record, value } from './request';
import type { TradeState } from './trade';

/** One way to pay that a gateway offers. */
export interface PayChannelItemVO {
  id?: number | null;
  name?: string | null;
  channel?: string | null;
  code?: string | null;
  terminal?: 0 | 1 | 2 | null;
  /** 1: open for payments. */
  isOpen?: 0 | 1 | null;
  createTime?: string | null;
  gateway?: PayGatewayVO | null;
}

export interface PayGatewayVO {
  id?: number;
  name?: number | string;
  type?: boolean | number;
  /** 1: open for payments. */
  isOpen?: 0 | 1;
  createTime?: string;
  payChannelItemList?: PayChannelItemVO[];
  config?: object | null;
}

/** The cashier's bill for one order. */
export interface CashierTrade {
  tid?: string;
  parentTid?: string;
  /** The amount that is due now, in yuan. */
  price?: number | string;
  orderTimeOut?: string;
  tradeState?: TradeState;
  crossBorderFlag?: boolean;
}

export interface PayItemsRequest {
  crossBorderFlag?: boolean;
  /** Pays through the channels themselves, not through the gateway that splits payments among stores. */
  directPaymentFlag: boolean;
  tid?: string;
  isDeposit?: boolean;
}

/** A payment for an order, made or still due. */
export interface PayOrderVO {
  tid?: string;
  payOrderId?: string;
  /** 0 paid, 1 unpaid, 2 awaiting confirmation. */
  payOrderStatus?: number;
  /** 0 online, 1 offline. */
  payType?: number | string;
  payOrderPoints?: number;
  payOrderPrice?: number;
  totalPrice?: number | string;
  receiveTime?: string;
  fudianCardPrice?: number;
  fudianCardItemList?: { activityName?: string; fudianCode?: string; price?: number }[];
  comment?: string;
  receivableNo?: string;
  flowState?: string;
  encloses?: string;
  storeName?: string;
  isSelf?: boolean;
}
/** An advert's pictures, as the text of a list in JSON. */
interface PayAdvertisementVO {
  advertisementImg?: string;
}
/** The result of a payment: the record of one order, or those of a whole purchase. */
export interface PayOrdersResponse extends PayOrderVO {
  payOrders?: PayOrderVO[];
  goodsIdList?: string[];
  /** The buyer has got coupons for the payment. */
  sendCouponFlag?: boolean;
  cancelTime?: string;
  payAdvertisementVO?: PayAdvertisementVO;
  payAdvertisementVOS?: PayAdvertisementVO[];
}

/** A bank account of the platform, for transfers. */
export interface OfflineAccountVO {
  accountId: string;
  bankName?: string;
  accountName?: string;
  bankNo?: string;
}
/** A transfer that the buyer reports. */
export interface OfflinePayment {
  tid: string;
  accountId: string;
  accountNm: string;
  /** The day of the payment, in three forms. */
  time: string;
  createTime: string;
  formatTime: string;
  remark: string;
  /** Addresses of pictures of the voucher, joined by ",". */
  encloses: string;
}

/** An application to withdraw money from the balance. */
export interface CustomerDrawCashVO {
  drawCashId: Id;
  drawCashNo?: string;
  applyTime?: string;
  /** 0: to the WeChat wallet. */
  drawCashChannel?: number;
  drawCashAccountName?: string;
  drawCashSum?: number;
  drawCashRemark?: string;
  /** 0 awaiting audit, 1 rejected, 2 passed. */
  auditStatus?: number;
  /** After a passed audit: 2 paid out. */
  drawCashStatus?: number;
  /** 1: the customer has cancelled it. */
  customerOperateStatus?: number;
  rejectReason?: string;
}
interface DrawCashRequest {
  drawCashAccountName: string;
  drawCashSum: number | string;
  drawCashRemark: string;
  /** WeChat's code for the user who gets the money. */
  code: string;
  drawCashSource: number;
  payPassword: string;
}

export const moneyRequests = {
  'GET /trade/show/:tid': record<CashierTrade>(),
  'POST /pay/items/APP': list<PayChannelItemVO, PayItemsRequest>('reads'),
  'POST /pay/creditCheck/:amount': value('reads'),
  /** "1": paid. */
  'GET /pay/aliPay/check/:tid/:state': extra(value<string | number>()),
  'POST /get/temporaryCode': value<string>(),
  'GET /paymember/:recordId': record<{
    payingMemberRecordTempVO?: { recordId?: string; payAmount?: number };
  }>(),
  'GET /trade/payOrder/:tid': record<PayOrdersResponse>(),
  'GET /trade/payOrders/:parentTid': record<PayOrdersResponse>(),
  'GET /trade/default/pay/:tid': value('changes'),
  'POST /balancePayPassword': value<unknown, object>(),
  'POST /checkCustomerPayPwd': value<unknown, { payPassword: string }>(),
  'POST /isPayPwdValid': value('reads'),
  'POST /payPasswordByForgot': value<unknown, object>(),
  'POST /validatePayPassword': value<unknown, object>(),
  'GET /account/offlineValidAccounts': list<OfflineAccountVO>(),
  'POST /trade/pay/offline': value<unknown, OfflinePayment>(),
  'POST /customer/funds/page': record<MicroServicePageCustomerFundsDetailVO, object>('reads'),
  'GET /customer/funds/statistics': record<CustomerFundsStatisticsResponse>(),
  'POST /draw/cash/addCustomerDrawCash': record<{ customerDrawCashVO?: CustomerDrawCashVO }, DrawCashRequest>(),
  'GET /draw/cash/cancel/:dcId': value('changes'),
  'GET /draw/cash/countDrawCashSumByCustId': value<number>(),
  'GET /draw/cash/detail/:dcId': record<{ customerDrawCashVO?: CustomerDrawCashVO }>(),
  'POST /draw/cash/page': page<CustomerDrawCashVO, object>('reads'),
};
