/*
 * Types the exchange with the server about rating bought goods and stores, and maps each request's
 * method and path to the types of its answer and body. Pending goods and pending stores arrive in
 * separate pages, while one submission can carry ratings for both. Finished evaluations come back
 * as single records, as pages, or as a short list with counts. Likes are kept apart and point to
 * their evaluation by its id.
 */
import type { Id, MicroServicePage, PageRequest } from './common';
import { extra, record, value } from './request';
import type { StoreVO } from './stores';
import type { TradeItemVO } from './trade';

/**
 * Finds an evaluation by its own id. `OrderLineRequest` finds one by the order line instead, and
 * both lookups answer with a `GoodsEvaluateVO`.
 */
export interface EvaluateIdRequest {
  evaluateId: string;
}

/** One line of an order. */
export interface OrderLineRequest {
  /** Absent where only the store is rated. */
  skuId?: string;
  storeId?: Id;
  tid?: string;
}

/**
 * Used in both directions: in the evaluations that are read and in the pictures sent with a new
 * one. Every field is optional, so check `artworkUrl` before showing a picture.
 */
export interface GoodsEvaluateImageVO {
  imageId?: Id;
  evaluateId?: string;
  imageName?: string;
  artworkUrl?: string;
}

/**
 * The three parts are independently optional. The store part and the goods part each hold their
 * own `orderNo`, and the types don't tie the two together, so a caller that sends both has to fill
 * in both.
 */
export interface GoodsEvaluateAddRequest {
  /** One record, in spite of its name. */
  storeEvaluateAddRequestList?: {
    /**
     * A score may be null as well as absent, so a test for `undefined` alone doesn't show that a
     * rating was given.
     */
    goodsScore?: number | null;
    serverScore?: number | null;
    logisticsScore?: number | null;
    orderNo?: string;
  };
  goodsEvaluateAddRequest?: {
    evaluateScore?: number | null;
    evaluateContent?: string;
    isAnonymous?: number;
    goodsInfoId?: string;
    orderNo?: string;
  };
  goodsEvaluateImageAddRequest?: GoodsEvaluateImageVO[];
}

/** A buyer's evaluation of goods. */
export interface GoodsEvaluateVO {
  evaluateId?: string;
  evaluateScore?: number;
  evaluateContent?: string;
  /**
   * Two optional lists have the same element type. The types don't say which one an answer fills,
   * so don't drop either without checking its readers.
   */
  goodsEvaluateImageVOS?: GoodsEvaluateImageVO[];
  evaluateImageList?: GoodsEvaluateImageVO[];
  evaluateTime?: string;
  /** The store's reply. */
  evaluateAnswer?: string;
  evaluateAnswerTime?: string;
  /** The present user likes it. */
  isPraise?: number;
  /** The number of users who like it. */
  goodNum?: number;
  /** 0: the buyer's name may be shown. */
  isAnonymous?: number;
  customerName?: string;
  headimgurl?: string;
  customerLabelList?: readonly string[];
  /** The spec of the SKU that was bought. */
  specDetails?: string;
  goodsInfoId?: string;
  goodsInfoName?: string;
  goodsImg?: string;
  buyTime?: string;
  storeId?: Id;
  orderNo?: string;
}

/** The parts of an order's line that still need an evaluation. */
export interface GoodsAndStoreResponse {
  /** False while the store still needs a rating. */
  storeTobe?: boolean | number;
  storeVO?: StoreVO;
  tid?: string;
  /**
   * Holds a few fields of one order line, not a whole order, and each of them may be absent.
   */
  tradeVO?: Partial<Pick<TradeItemVO, 'skuId' | 'skuName' | 'pic' | 'specDetails'>>;
}

export interface GoodsTobeEvaluateVO {
  goodsInfoId: string;
  goodsId?: string;
  goodsInfoName?: string;
  goodsImg?: string;
  goodsSpecDetail?: string;
  /**
   * A plain number here, whereas the evaluation types above use `Id`.
   */
  storeId?: number;
  storeName?: string;
  orderNo?: string;
  buyTime?: string;
  evaluateStatus?: number;
  evaluateImgStatus?: number;
  autoGoodsEvaluateDate?: string;
}
export interface GoodsTobeEvaluatePageResponse {
  goodsTobeEvaluateVOPage?: MicroServicePage<GoodsTobeEvaluateVO>;
}

/**
 * A row names a store and an order but no SKU, which fits an `OrderLineRequest` without `skuId`.
 */
export interface StoreTobeEvaluateVO {
  storeId: number;
  storeName?: string;
  storeLogo?: string;
  orderNo?: string;
  goodsNum?: number;
  buyTime?: string;
  autoStoreEvaluateDate?: string;
}
export interface StoreTobeEvaluatePageResponse {
  storeTobeEvaluateVOPage?: MicroServicePage<StoreTobeEvaluateVO>;
}

/** The first evaluations of a SKU's goods, with their counts. */
export interface TopEvaluations {
  goodsEvaluateCountResponse?: {
    /** The server misspells the name. */
    evaluateConut?: number;
    praise?: number;
    goodsId?: string;
  };
  /**
   * A plain list without paging, nested one level down. Both levels are optional, so guard each
   * before reading the evaluations.
   */
  listResponse?: { goodsEvaluateVOList?: GoodsEvaluateVO[] };
}

/** Asks for the evaluations of goods. */
export interface EvaluationsRequest extends PageRequest {
  goodsId: string;
  /**
   * The literal type makes the compiler reject a request that omits the field or sends another
   * value than 1.
   */
  isShow: 1;
}
export interface EvaluationsPage {
  goodsEvaluateVOPage?: MicroServicePage<GoodsEvaluateVO>;
}

/**
 * The same request adds a like or withdraws an earlier one. Sending it twice can therefore undo
 * the first, so don't repeat it blindly; take the new state from the answer.
 */
export interface PraiseRequest {
  goodsEvaluateId: string;
}
export interface CustomerGoodsEvaluatePraiseVO {
  /**
   * The id of the like itself, not of the evaluation that it belongs to.
   */
  id?: string;
  goodsEvaluateId?: string;
}
export interface CustomerGoodsEvaluatePraiseResponse {
  /** Absent when an earlier like was withdrawn. */
  customerGoodsEvaluatePraiseVO?: CustomerGoodsEvaluatePraiseVO | null;
}
export interface CustomerGoodsEvaluatePraisePageResponse {
  customerGoodsEvaluatePraiseVOPage?: MicroServicePage<CustomerGoodsEvaluatePraiseVO>;
}

/**
 * POST requests that only fetch data are marked 'reads'; those that add or edit carry no mark, so
 * keep this distinction for new entries. Where the body type is `object`, the compiler doesn't
 * check field names, and an `unknown` answer must be narrowed before use.
 */
export const evaluationsRequests = {
  'GET /goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:skuId': extra(record<TopEvaluations>()),
  'POST /goodsEvaluate/add': value<unknown, GoodsEvaluateAddRequest>(),
  'POST /goodsEvaluate/edit': value<unknown, object>(),
  'POST /goodsEvaluate/getCustomerGoodsEvaluate': record<GoodsEvaluateVO, EvaluateIdRequest>('reads'),
  'POST /goodsEvaluate/getEvaluate': record<GoodsEvaluateVO, OrderLineRequest>('reads'),
  'POST /goodsEvaluate/getGoodsAndStore': record<GoodsAndStoreResponse, OrderLineRequest>('reads'),
  'POST /goodsEvaluate/getGoodsEvaluateImg': value<unknown, object>('reads'),
  'GET /goodsEvaluate/getGoodsEvaluateNum': value<number>(),
  'GET /goodsEvaluate/getStoreGoodsEvaluateNum/:goodsId': value<number>(),
  /** The buyer's own evaluations. */
  'POST /goodsEvaluate/page': record<EvaluationsPage, object>('reads'),
  'POST /goodsEvaluate/spuGoodsEvaluatePage': value<unknown, object>('reads'),
  'POST /goodsEvaluate/spuGoodsEvaluatePageLogin': value<unknown, object>('reads'),
  'GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum': value<number>(),
  'POST /goodsTobeEvaluate/pageGoodsTobeEvaluate': record<GoodsTobeEvaluatePageResponse, object>('reads'),
  'GET /storeTobeEvaluate/getStoreTobeEvaluateNum': value<number>(),
  'POST /storeTobeEvaluate/pageStoreTobeEvaluate': record<StoreTobeEvaluatePageResponse, object>('reads'),
  'POST /goodsDetailEvaluate/evaluatePage': record<EvaluationsPage, EvaluationsRequest>('reads'),
  'POST /goodsDetailEvaluate/evaluatePageLogin': record<EvaluationsPage, EvaluationsRequest>('reads'),
  'GET /goodsDetailEvaluate/top3EvaluateAndPraise/:goodsId': record<TopEvaluations>(),
  'POST /customergoodsevaluatepraise/add': record<CustomerGoodsEvaluatePraiseResponse, PraiseRequest>(),
  'DELETE /customergoodsevaluatepraise/delete-by-id-list': value<unknown, object>(),
  'PUT /customergoodsevaluatepraise/modify': record<CustomerGoodsEvaluatePraiseResponse, object>(),
  'POST /customergoodsevaluatepraise/page': record<CustomerGoodsEvaluatePraisePageResponse, object>('reads'),
  'GET /customergoodsevaluatepraise/:id': record<CustomerGoodsEvaluatePraiseResponse>(),
  'DELETE /customergoodsevaluatepraise/:id': value(),
};
