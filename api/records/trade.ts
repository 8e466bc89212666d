import { record, value } from './request';
/** The package whose goods are bought together. */
export interface SuitBuyRequest {
  marketingId: number | string;
}

/** An order awaiting payment, with its deadline. */
export interface AwaitingOrder {
  id: string;
  orderTimeOut?: string;
  tradeItems?: { pic?: string }[];
  tradePrice?: { discountsPrice?: number; pointsPrice?: number };
}

export const tradeRequests = {
  'GET /trade/countdown/0': record<{ tradeVOList?: AwaitingOrder[] }>(),
  /** The buyer does not want to be reminded of these orders again. */
  'POST /trade/countdown/close': value(),
  'PUT /trade/modifyConsigneeByBuyer': value<unknown, { tid: string; deliveryAddressId: string }>(),
  'GET /trade/deliverRecord/:tid/:type': value(),
  'GET /points/trade/deliverRecord/:tid/:type': value(),
  'GET /trade/invoice/:tid/:type': value(),
  'GET /trade/shipments/:tid/:deliverId/:type': value(),
  'GET /optimization/trade/purchase': value(),
  'POST /return/add': value<unknown, object>(),
  'POST /return/addRefund': value<unknown, object>(),
  'POST /return/transfer': value<unknown, object>(),
  'GET /return/returnable/:tid': value(),
  'GET /return/findTransfer': value(),
  'GET /account/refundOrders/:returnOrderNo': value(),
};
