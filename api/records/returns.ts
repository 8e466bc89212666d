import { list, record, value } from './request';
import type { TradeItemVO, TradeVO } from './trade';

/** A return of goods, or of their money alone. */
export interface ReturnOrderVO {
  id: string;
  returnFlowState?: string;
  /** `applyPrice` counts in place of `totalPrice` when `applyStatus` says so. */
  returnPrice?: { totalPrice?: number; applyStatus?: boolean; applyPrice?: number };
}

/** What the buyer is about to give back; the server keeps it from one step to the next. */
export interface ReturnSnapshot {
  tid: string;
  returnGift: true;
  returnItems: (TradeItemVO & { skuChecked?: boolean })[];
  returnPrice: { totalPrice: number };
  returnPoints: { applyPoints: number };
  /** Goods and money, or the money alone. */
  returnType: 'RETURN' | 'REFUND';
}

export const returnsRequests = {
  'POST /return/add': value<unknown, object>(),
  'POST /return/addRefund': value<unknown, object>(),
  'POST /return/transfer': value<unknown, ReturnSnapshot>(),
  'GET /return/returnable/:tid': value(),
  /** The order as its returns see it. */
  'GET /return/trade/:tid': record<TradeVO>(),
  'GET /return/findByTid/:tid': list<ReturnOrderVO>(),
  'GET /return/findTransfer': record<ReturnSnapshot>(),
  'GET /account/refundOrders/:returnOrderNo': value(),
};
