import type { Id } from './common';
import type { RegionRequest } from './customers';
import type { GoodsInfoVO, GoodsIntervalPriceVO } from './goods';
import type { GiftsResponse, GuestCalcRequest, MarketingCalcResult } from './promotions';
import { list, record, value } from './request';
import type { StoreVO } from './stores';

export interface CartRequest {
  address?: RegionRequest & { lat?: number | string; lng?: number | string; detailAddress?: string };
  /** The lines of a visitor's cart, which only the device stores. */
  goodsInfoList?: { goodsInfoId: string; buyCount: number }[];
}

/** A SKU in the cart. */
export interface CartGoodsVO extends GoodsInfoVO {
  storeId: Id;
  buyCount: number;
  /** 0 on sale, 1 out of stock, 2 no longer sold, 3 not sold to this buyer, 4 not available at the address. */
  goodsStatus?: number;
  /** 1: retail. Other goods may have a different price for each count. */
  saleType?: number;
  intervalPriceList?: GoodsIntervalPriceVO[];
  /** 0: only sold at an activity's price. */
  isBuyForOriginalPrice?: number;
  /** 1: periodic deliveries are possible. */
  isBuyCycle?: number;
  goodsWeight?: number;
  goodsCubage?: number;
}

/** A gift, and how many pieces of it a promotion's level gives. */
export interface GiftDetailVO {
  giftDetailId: Id;
  giftLevelId?: Id;
  productNum?: number;
  goodsInfo?: GoodsInfoVO & { goodsStatus?: number };
}

/** Goods that a promotion's level offers at a special price. */
export interface PreferentialDetailVO {
  goodsInfoId: string;
  preferentialAmount?: number;
  goodsInfoVO?: GoodsInfoVO & { goodsStatus?: number };
}

/** One level of a promotion: its threshold and its benefit. Each kind of promotion has fields of its own. */
export interface MarketingLevelVO {
  marketingId?: Id;
  /** In yuan. For a fixed price: the price of the pieces together. */
  fullAmount?: number;
  /** Pieces. */
  fullCount?: number;
  reductionLevelId?: Id;
  /** Yuan off. */
  reduction?: number;
  discountLevelId?: Id;
  /** 0.8: 20 % off. For the cheaper second piece: 5 is half the price, 0 is free. */
  discount?: number;
  /** The level's id, for a fixed price and for the cheaper second piece. */
  id?: Id;
  /** Every `number`-th piece is cheaper. */
  number?: number;
  /** The number of pieces that share one price. */
  choiceCount?: number;
  giftLevelId?: Id;
  /** 0: all gifts, 1: one of them. */
  giftType?: number;
  fullGiftDetailList?: GiftDetailVO[];
  preferentialLevelId?: Id;
  /** 0: all goods, 1: one of them. */
  preferentialType?: number;
  preferentialDetailList?: PreferentialDetailVO[];
}

/** A store's delivery fees for some of its goods. */
export interface FreightRuleVO {
  goodsInfoId?: string[];
  /** 0 by pieces, 1 by weight, 2 by volume. */
  valuationType?: number;
  freightStartNum?: number;
  freightStartPrice?: number;
  freightPlusNum?: number;
  freightPlusPrice?: number;
  /** From so many yuan on, delivery is free; absent: never. The field's name on the server is still to be confirmed. */
  freeAmount?: number;
}

/** The cart, with everything that the server computes for it. */
export interface CartInfo {
  stores: (StoreVO & { goodsInfoIds?: string[] })[];
  goodsInfos: CartGoodsVO[];
  /** The promotion of each line. Entries with the id "-1" describe exchange purchases instead. */
  goodsMarketings: { id?: Id; goodsInfoId: string; marketingId: Id }[];
  marketingDetail: { [marketingId: string]: MarketingLevelVO[] };
  freightCartVOS: { storeId: Id; cateVOList?: FreightRuleVO[] }[];
}

/** One SKU with the count that is to be in the cart, or to be added to it. */
export interface CartCountRequest {
  goodsInfoId: string;
  goodsNum: number;
  /** The price of a piece in yuan when it was put into the cart. */
  firstPurchasePrice?: number;
  /** Only for a store nearby. */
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
  goodsInfos: readonly (CartLine & { firstPurchasePrice?: number; price?: number })[];
  firstPurchasePrice?: number | null;
  /** The store where all of it was bought. */
  storeId?: Id;
}
/** The goods in the cart, with their counts. */
export interface CartAmounts {
  goodsInfos?: CartLine[];
}
interface SelectionRequest {
  key: string;
  values: readonly string[];
}

export const cartRequests = {
  'POST /site/batchAddNew': value<unknown, CartBatchRequest>(),
  'POST /site/purchase?req': value<unknown, CartCountRequest>(),
  'POST /site/batchAdd?req': value<unknown, CartBatchRequest>(),
  'POST /site/purchases': record<CartAmounts, object>('reads'),
  'POST /site/purchases/goodsInfo': record<CartAmounts, object>('reads'),
  'GET /site/countGoods?req': value<number>(),
  'GET /site/goodsInfo/selection/:key': list<string>(),
  'POST /site/goodsInfo/selection?req': value<unknown, SelectionRequest>(),
  'DELETE /site/goodsInfo/selection?req': value<unknown, SelectionRequest>(),
  'POST /site/:marketingId/calcMarketingByMarketingIdFront': record<MarketingCalcResult, GuestCalcRequest>('reads'),
  'POST /site/front/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'POST /site/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'POST /o2o/site/front/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'POST /o2o/site/cartInfo?req': record<CartInfo, CartRequest>('reads'),
  'PUT /site/purchase?req': value<unknown, CartCountRequest>(),
  'DELETE /site/purchase?req': value<unknown, CartDeleteRequest>(),
  'GET /gift/:marketingId': record<GiftsResponse>(),
  'PUT /site/goodsMarketing/:goodsInfoId/:marketingId?req': value(),
  'PUT /o2o/site/goodsMarketing/:goodsInfoId/:marketingId/:storeId': value(),
  'GET /site/:marketingId/calcMarketingByMarketingId?req': record<MarketingCalcResult>(),
};
