import { path } from '../../core/request/path';
import { context, copy, deleteF, get, post, put, whole } from '../operation';
import type { Id } from '../records/common';
import type {
  CustomerGoodsEvaluatePraisePageResponse,
  CustomerGoodsEvaluatePraiseResponse,
  EvaluateIdRequest,
  GoodsAndStoreResponse,
  GoodsEvaluateAddRequest,
  GoodsEvaluateVO,
  GoodsTobeEvaluatePageResponse,
  OrderLineRequest,
  PraiseRequest,
  StoreTobeEvaluatePageResponse,
  TopEvaluations,
} from '../records/evaluations';

export const top3EvaluateAndPraiseBySkuId = get(
  (skuId: Id) => path`/goodsDetailEvaluate/top3EvaluateAndPraiseBySkuId/${skuId}`,
  context<TopEvaluations>,
);

/** What buyers say about goods and stores. */
export const evaluations = {
  goodsEvaluateController: {
    addGoodsEvaluate: post('/goodsEvaluate/add', copy<GoodsEvaluateAddRequest>, whole<unknown>),
    editGoodsEvaluate: post('/goodsEvaluate/edit', copy<object>, context<unknown>),
    getCustomerGoodsEvaluate: post(
      '/goodsEvaluate/getCustomerGoodsEvaluate',
      copy<EvaluateIdRequest>,
      context<GoodsEvaluateVO>,
    ),
    evaluateInfo: post('/goodsEvaluate/getEvaluate', copy<OrderLineRequest>, context<GoodsEvaluateVO>),
    getGoodsAndStore: post('/goodsEvaluate/getGoodsAndStore', copy<OrderLineRequest>, context<GoodsAndStoreResponse>),
    getGoodsEvaluateImg: post('/goodsEvaluate/getGoodsEvaluateImg', copy<object>, context<unknown>),
    getGoodsEvaluateNum: get('/goodsEvaluate/getGoodsEvaluateNum', context<number>),
    getStoreGoodsEvaluateNum: get(
      (goodsId: Id) => path`/goodsEvaluate/getStoreGoodsEvaluateNum/${goodsId}`,
      context<number>,
    ),
    page: post('/goodsEvaluate/page', copy<object>, context<unknown>),
    spuGoodsEvaluatePage: post('/goodsEvaluate/spuGoodsEvaluatePage', copy<object>, context<unknown>),
    spuGoodsEvaluatePageLogin: post('/goodsEvaluate/spuGoodsEvaluatePageLogin', copy<object>, context<unknown>),
  },
  goodsTobeEvaluateController: {
    getGoodsTobeEvaluateNum: get('/goodsTobeEvaluate/getGoodsTobeEvaluateNum', context<number>),
    pageGoodsTobeEvaluate: post(
      '/goodsTobeEvaluate/pageGoodsTobeEvaluate',
      copy<object>,
      context<GoodsTobeEvaluatePageResponse>,
    ),
  },
  storeTobeEvaluateController: {
    getStoreTobeEvaluateNum: get('/storeTobeEvaluate/getStoreTobeEvaluateNum', context<number>),
    pageStoreTobeEvaluate: post(
      '/storeTobeEvaluate/pageStoreTobeEvaluate',
      copy<object>,
      context<StoreTobeEvaluatePageResponse>,
    ),
  },
  evaluateController: {
    evaluatePage: post('/goodsDetailEvaluate/evaluatePage', copy<object>, context<unknown>),
    top3EvaluateAndPraiseBySkuId,
    evaluatePageLogin: post('/goodsDetailEvaluate/evaluatePageLogin', copy<object>, context<unknown>),
    top3EvaluateAndPraise: get(
      (goodsId: Id) => path`/goodsDetailEvaluate/top3EvaluateAndPraise/${goodsId}`,
      context<TopEvaluations>,
    ),
  },
  customerGoodsEvaluatePraiseController: {
    /** A second like withdraws the first; only the whole answer tells that from a failure. */
    add: post('/customergoodsevaluatepraise/add', copy<PraiseRequest>, whole<CustomerGoodsEvaluatePraiseResponse>),
    deleteByIdList_: deleteF('/customergoodsevaluatepraise/delete-by-id-list', copy<object>, context<unknown>),
    modify: put('/customergoodsevaluatepraise/modify', copy<object>, context<CustomerGoodsEvaluatePraiseResponse>),
    page: post('/customergoodsevaluatepraise/page', copy<object>, context<CustomerGoodsEvaluatePraisePageResponse>),
    getById: get((id: Id) => path`/customergoodsevaluatepraise/${id}`, context<CustomerGoodsEvaluatePraiseResponse>),
    deleteById_: deleteF((id: Id) => path`/customergoodsevaluatepraise/${id}`, {}, context<unknown>),
  },
};
