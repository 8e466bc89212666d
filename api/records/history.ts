import type { PageResult } from './common';
import { record } from './request';
import type { TradePageRequest, TradePrice } from './trade';

/** Goods of an order from the mall's earlier days. */
export interface NpOrderGoodsVO {
  skuId: string;
  pic?: string;
  orderGoodsInfoName?: string;
  specDetails?: string;
  goodsInfoPrice?: number;
  /** Points that a piece cost beside its price. */
  buyPoint?: number;
  goodsInfoNum?: number;
  isGift?: boolean;
  /** Bought at a special price along with the order. */
  isPreferential?: boolean;
}

/** An order from the mall's earlier days. It can only be looked at. */
export interface NpOrderVO {
  orderId: string;
  /** The order's number as people see it. */
  orderCode?: string;
  /** 0 to 24. */
  orderStatus?: number;
  orderPrice?: number;
  payTime?: string;
  /** Absent if nothing was delivered. */
  shoppingAddrId?: string;
  shippingPerson?: string;
  shippingPhone?: string;
  shippingProvince?: string;
  shippingCity?: string;
  shippingCounty?: string;
  shippingAddress?: string;
  npOrderGoodsVOList?: NpOrderGoodsVO[];
  isBookingSaleGoods?: boolean;
  tradePrice?: Partial<TradePrice>;
}

export const historyRequests = {
  'POST /nporder/page': record<{ npOrderVOPage: PageResult<NpOrderVO> }, TradePageRequest>('reads'),
  'GET /nporder/:oId': record<{ npOrderVO: NpOrderVO }>(),
};
