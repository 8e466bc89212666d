import { ask, contextOf } from '../ask';
import type { Id } from '../records/common';
import type {
  EvaluateIdRequest,
  EvaluationsRequest,
  GoodsEvaluateAddRequest,
  OrderLineRequest,
  PraiseRequest,
} from '../records/evaluations';

export const top3EvaluateAndPraiseBySkuId = (skuId: Id) =>
  contextOf(ask('GET /goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/:skuId', { skuId }));

/** Buyers' evaluations of goods and stores. */
export const evaluations = {
  goodsEvaluateController: {
    addGoodsEvaluate: (request?: GoodsEvaluateAddRequest) => ask('POST /goodsEvaluate/add', { body: request }),
    editGoodsEvaluate: (request?: object) => contextOf(ask('POST /goodsEvaluate/edit', { body: request })),
    getCustomerGoodsEvaluate: (request: EvaluateIdRequest) =>
      contextOf(ask('POST /goodsEvaluate/getCustomerGoodsEvaluate', { body: request })),
    evaluateInfo: (request: OrderLineRequest) => contextOf(ask('POST /goodsEvaluate/getEvaluate', { body: request })),
    getGoodsAndStore: (request: OrderLineRequest) =>
      contextOf(ask('POST /goodsEvaluate/getGoodsAndStore', { body: request })),
    getGoodsEvaluateImg: (request?: object) =>
      contextOf(ask('POST /goodsEvaluate/getGoodsEvaluateImg', { body: request })),
    getGoodsEvaluateNum: () => contextOf(ask('GET /goodsEvaluate/getGoodsEvaluateNum')),
    getStoreGoodsEvaluateNum: (goodsId: Id) =>
      contextOf(ask('GET /goodsEvaluate/getStoreGoodsEvaluateNum/:goodsId', { goodsId })),
    page: (request?: object) => contextOf(ask('POST /goodsEvaluate/page', { body: request })),
    spuGoodsEvaluatePage: (request?: object) =>
      contextOf(ask('POST /goodsEvaluate/spuGoodsEvaluatePage', { body: request })),
    spuGoodsEvaluatePageLogin: (request?: object) =>
      contextOf(ask('POST /goodsEvaluate/spuGoodsEvaluatePageLogin', { body: request })),
  },
  goodsTobeEvaluateController: {
    getGoodsTobeEvaluateNum: () => contextOf(ask('GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum')),
    pageGoodsTobeEvaluate: (request?: object) =>
      contextOf(ask('POST /goodsTobeEvaluate/pageGoodsTobeEvaluate', { body: request })),
  },
  storeTobeEvaluateController: {
    getStoreTobeEvaluateNum: () => contextOf(ask('GET /storeTobeEvaluate/getStoreTobeEvaluateNum')),
    pageStoreTobeEvaluate: (request?: object) =>
      contextOf(ask('POST /storeTobeEvaluate/pageStoreTobeEvaluate', { body: request })),
  },
  evaluateController: {
    evaluatePage: (request: EvaluationsRequest) =>
      contextOf(ask('POST /goodsDetailEvaluate/evaluatePage', { body: request })),
    top3EvaluateAndPraiseBySkuId,
    evaluatePageLogin: (request: EvaluationsRequest) =>
      contextOf(ask('POST /goodsDetailEvaluate/evaluatePageLogin', { body: request })),
    top3EvaluateAndPraise: (goodsId: Id) =>
      contextOf(ask('GET /goodsDetailEvaluate/top3EvaluateAndPraise/:goodsId', { goodsId })),
  },
  customerGoodsEvaluatePraiseController: {
    /** A second like withdraws the first one. Only the whole answer distinguishes that from a failure. */
    add: (request: PraiseRequest) => ask('POST /customergoodsevaluatepraise/add', { body: request }),
    deleteByIdList_: (request?: object) =>
      contextOf(ask('DELETE /customergoodsevaluatepraise/delete-by-id-list', { body: request })),
    modify: (request?: object) => contextOf(ask('PUT /customergoodsevaluatepraise/modify', { body: request })),
    page: (request?: object) => contextOf(ask('POST /customergoodsevaluatepraise/page', { body: request })),
    getById: (id: Id) => contextOf(ask('GET /customergoodsevaluatepraise/:id', { id })),
    deleteById_: (id: Id) => contextOf(ask('DELETE /customergoodsevaluatepraise/:id', { id })),
  },
};
