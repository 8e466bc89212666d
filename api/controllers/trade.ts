import { path } from '../../core/request/path';
import { context, copy, get, post, whole } from '../operation';
import type { Id } from '../records/common';
import type { SuitBuyRequest } from '../records/trade';
import { unconfirmed } from '../unconfirmed';

/** Orders: buying, deliveries, returns. */
export const trade = {
  tradeBaseController: {
    tradeDeliverRecord: get((tid: Id, type: Id) => path`/trade/deliverRecord/${tid}/${type}`, context<unknown>),
    tradeDeliverRecordByPoint: get(
      (tid: Id, type: Id) => path`/points/trade/deliverRecord/${tid}/${type}`,
      context<unknown>,
    ),
    invoice: get((tid: Id, type: Id) => path`/trade/invoice/${tid}/${type}`, context<unknown>),
    shippItemsByLogisticsNo: get(
      (deliverId: Id, tid: Id, type: Id) => path`/trade/shipments/${tid}/${deliverId}/${type}`,
      context<unknown>,
    ),
    getPurchaseItems: get('/optimization/trade/purchase', context<unknown>),
    suitBuy: post(unconfirmed.suitBuy, copy<SuitBuyRequest>, whole<unknown>),
    bargainBuy: post(unconfirmed.bargainBuy, (bargainId: Id) => ({ bargainId }), whole<unknown>),
  },
  returnOrderController: {
    create: post('/return/add', copy<object>, context<unknown>),
    createRefund: post('/return/addRefund', copy<object>, context<unknown>),
    transfer: post('/return/transfer', copy<object>, context<unknown>),
    isReturnable: get((tid: Id) => path`/return/returnable/${tid}`, context<unknown>),
    transferByUser: get('/return/findTransfer', context<unknown>),
  },
  refundOrderController: {
    queryRefundByReturnOrderNo: get(
      (returnOrderNo: Id) => path`/account/refundOrders/${returnOrderNo}`,
      context<unknown>,
    ),
  },
};
