import type { Id } from './common';
import type { RegionRequest } from './customers';
import type { GiftsResponse } from './promotions';
import { list, record, value } from './request';

export interface CartRequest {
  address?: RegionRequest & { lat?: number | string; lng?: number | string; detailAddress?: string };
  /** A visitor's lines, which are only on the device. */
  goodsInfoList?: { goodsInfoId: string; buyCount: number }[];
}

/** The cart with all that the server works out for it. */
export type CartInfo = Record<string, unknown>;

/** One SKU with the count that is to be in the cart, or to be added to it. */
export interface CartCountRequest {
  goodsInfoId: string;
  goodsNum: number;
  /** Yuan: what a piece cost when it was put into the cart. */
  firstPurchasePrice?: number;
  /** Of a store nearby. */
  storeId?: Id;
  verifyStock?: boolean;
}
export interface CartDeleteRequest {
  goodsInfoIds: readonly string[];
  storeId?: Id;
}
export interface CartLine {
  goodsInfoId: string;
  buyCount: number;
}
export interface CartBatchRequest {
  goodsInfos: readonly (CartLine & { firstPurchasePrice?: number })[];
  firstPurchasePrice?: number | null;
}
/** What is in the cart, in figures. */
export interface CartAmounts {
  goodsInfos?: CartLine[];
}
interface SelectionRequest {
  key: string;
  values: readonly string[];
}

export const cartRequests = {
  'POST /site/batchAddNew': value<unknown, CartBatchRequest>(),
  'GET /site/goodsMarketing': value(),
  'POST /site/purchase?req': value<unknown, CartCountRequest>(),
  'POST /site/batchAdd?req': value<unknown, CartBatchRequest>(),
  'POST /site/purchases': record<CartAmounts, object>('reads'),
  'POST /site/purchases/goodsInfo': record<CartAmounts, object>('reads'),
  'GET /site/countGoods?req': value<number>(),
  'GET /site/goodsInfo/selection/:key': list<string>(),
  'POST /site/goodsInfo/selection?req': value<unknown, SelectionRequest>(),
  'DELETE /site/goodsInfo/selection?req': value<unknown, SelectionRequest>(),
  'POST /site/:marketingId/calcMarketingByMarketingIdFront': value<unknown, object>('reads'),
  'POST /site/front/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'POST /site/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'POST /o2o/site/front/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'POST /o2o/site/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'PUT /site/purchase?req': value<unknown, CartCountRequest>(),
  'DELETE /site/purchase?req': value<unknown, CartDeleteRequest>(),
  'GET /gift/:marketingId': record<GiftsResponse>(),
  'PUT /site/goodsMarketing/:goodsInfoId/:marketingId?req': value(),
  'PUT /o2o/site/goodsMarketing/:goodsInfoId/:marketingId/:storeId': value(),
  'GET /site/:marketingId/calcMarketingByMarketingId?req': value(),
};
