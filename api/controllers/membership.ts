import { path } from '../../core/request/path';
import { context, copy, deleteF, get, post } from '../operation';
import type { Id, PageRequest } from '../records/common';
import type {
  BossGoodsEvaluateResponse,
  CustomerLevelWithRightsByCustomerIdResponse,
  CustomerPointsDetailPageResponse,
  CustomerPointsExpireResponse,
  PointsGoodsCateListResponse,
  PointsGoodsPageResponse,
  PointsTradeCommitResultVO,
  PointsTradeConfirmResponse,
  SystemGrowthValueOpenResponse,
  SystemPointsConfigQueryResponse,
} from '../records/membership';

/** Points, growth, levels and the daily sign-in. */
export const membership = {
  pointsTradeController: {
    commit: post('/pointsTrade/commit', copy<object>, context<PointsTradeCommitResultVO>),
    exchange: post('/pointsTrade/exchange', copy<object>, context<unknown>),
    getExchangeItem: post('/pointsTrade/getExchangeItem', copy<object>, context<PointsTradeConfirmResponse>),
  },
  pointsMallController: {
    getCateList: get('/pointsMall/cateList', context<PointsGoodsCateListResponse>),
    getById: get((pointsCouponId: Id) => path`/pointsMall/coupon/${pointsCouponId}`, context<unknown>),
    findCustomerInfo: get('/pointsMall/customerInfo', context<{ pointsAvailable?: number }>),
    fetchPointsCoupon: post(
      (pointsCouponId: Id) => path`/pointsMall/fetchPointsCoupon/${pointsCouponId}`,
      {},
      context<unknown>,
    ),
    hotExchange: post('/pointsMall/hotExchange', copy<PageRequest>, context<PointsGoodsPageResponse>),
    page: post('/pointsMall/page', copy<object>, context<PointsGoodsPageResponse>),
    pageCanExchange: post('/pointsMall/pageCanExchange', copy<object>, context<PointsGoodsPageResponse>),
    pageCanExchangeCoupon: post('/pointsMall/pageCanExchangeCoupon', copy<object>, context<unknown>),
    pageCoupon: post('/pointsMall/pageCoupon', copy<object>, context<unknown>),
  },
  systemPointsConfigController: {
    query: get('/pointsConfig', context<SystemPointsConfigQueryResponse>),
    isGoodsEvaluate: get('/systemGoodsEvaluateConfig/isGoodsEvaluate', context<BossGoodsEvaluateResponse>),
    queryRemark: get('/pointsConfig/queryWithDb', context<SystemPointsConfigQueryResponse>),
  },
  customerPointsController: {
    queryWillExpirePoints: get('/customer/points/expire', context<CustomerPointsExpireResponse>),
    page: post('/customer/points/page', copy<object>, context<CustomerPointsDetailPageResponse>),
    share: post('/customer/points/share', {}, context<unknown>),
  },
  growthValueController: {
    isGrowthValueOpen: get('/growthValue/isOpen', context<SystemGrowthValueOpenResponse>),
  },
  customerGrowthValueController: {
    queryGrowthValueIntroduction: get('/customer/growthValue/introduction', context<unknown>),
    queryGrowthValue: post('/customer/queryToGrowthValue', copy<object>, context<unknown>),
  },
  customerLevelRightsListController: {
    queryCustomerLevelRightsList: get('/customer/level/rightsList', context<unknown>),
  },
  customerLevelRightsController: {
    getCustomerLevelRightsInfos: get('/customer/level/rights', context<CustomerLevelWithRightsByCustomerIdResponse>),
  },
  customerSignRecordController: {
    add: get((signTerminal: Id) => path`/customer/signrecord/add/${signTerminal}`, context<unknown>),
    deleteByIdList_: deleteF('/customer/signrecord/delete-by-id-list', copy<object>, context<unknown>),
    exportData: get((encrypted: string) => path`/customer/signrecord/export/${encrypted}`, context<unknown>),
    getCustomerInfo: get('/customer/signrecord/getUserInfo', context<unknown>),
    getList: post('/customer/signrecord/list', copy<object>, context<unknown>),
    getListByThisMonth: get('/customer/signrecord/listByMonth', context<unknown>),
    deleteById_: deleteF((signRecordId: Id) => path`/customer/signrecord/${signRecordId}`, {}, context<unknown>),
  },
};
