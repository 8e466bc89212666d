import { ask, contextOf } from '../ask';
import type { Id } from '../records/common';
import type { ReturnApplyRequest, ReturnSnapshot } from '../records/returns';

/** Orders: buying, deliveries, returns. */
export const trade = {
  tradeBaseController: {
    tradeDeliverRecord: (tid: Id, type: Id) => contextOf(ask('GET /trade/deliverRecord/:tid/:type', { tid, type })),
    tradeDeliverRecordByPoint: (tid: Id, type: Id) =>
      contextOf(ask('GET /points/trade/deliverRecord/:tid/:type', { tid, type })),
    invoice: (tid: Id, type: Id) => contextOf(ask('GET /trade/invoice/:tid/:type', { tid, type })),
    shippItemsByLogisticsNo: (deliverId: Id, tid: Id, type: Id) =>
      contextOf(ask('GET /trade/shipments/:tid/:deliverId/:type', { tid, deliverId, type })),
    getPurchaseItems: () => contextOf(ask('GET /optimization/trade/purchase')),
    suitBuy: (request: { marketingId: Id }) => ask('POST /optimization/trade/suit-buy', { body: request }),
    bargainBuy: (bargainId: Id) => ask('POST /optimization/trade/bargain-buy', { body: { bargainId } }),
  },
  returnOrderController: {
    create: (request: ReturnApplyRequest) => contextOf(ask('POST /return/add', { body: request })),
    createRefund: (request?: object) => contextOf(ask('POST /return/addRefund', { body: request })),
    transfer: (request: ReturnSnapshot) => contextOf(ask('POST /return/transfer', { body: request })),
    isReturnable: (tid: Id) => contextOf(ask('GET /return/returnable/:tid', { tid })),
    transferByUser: () => contextOf(ask('GET /return/findTransfer')),
  },
  refundOrderController: {
    queryRefundByReturnOrderNo: (returnOrderNo: Id) =>
      contextOf(ask('GET /account/refundOrders/:returnOrderNo', { returnOrderNo })),
  },
};
