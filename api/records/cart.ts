import type { RegionRequest } from './customers';
import type { GiftsResponse } from './promotions';
import { record, value } from './request';

export interface CartRequest {
  address?: RegionRequest & { lat?: number | string; lng?: number | string; detailAddress?: string };
  /** A visitor's lines, which are only on the device. */
  goodsInfoList?: { goodsInfoId: string; buyCount: number }[];
}

/** The cart with all that the server works out for it. */
export type CartInfo = Record<string, unknown>;

export interface CartCountRequest {
  goodsInfoId: string;
  goodsNum: number;
  /** Yuan: what a piece cost when it was put into the cart. */
  firstPurchasePrice: number;
  verifyStock?: boolean;
}
export interface CartDeleteRequest {
  goodsInfoIds: string[];
}

export const cartRequests = {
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
  'GET /platformaddress/province': value(),
  'GET /platformaddress/city/:addrId': value(),
  'GET /platformaddress/district/:addrId': value(),
  'GET /platformaddress/street/:addrId': value(),
  'POST /platformaddress/listByIds': value<unknown, object>('reads'),
  'GET /platformaddress/listLimitCity': value(),
  'POST /platformaddress/verifyAddress': value<unknown, object>('reads'),
  'GET /platformaddress/initAddressJson': value(),
};
