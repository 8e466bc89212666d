import { ask, contextOf } from '../ask';
import type { Id, PageRequest } from '../records/common';
import type { PointsExchangeRequest, PointsTradeCommitRequest } from '../records/membership';

/** Points, growth, levels and the daily sign-in. */
export const membership = {
  pointsTradeController: {
    commit: (request: PointsTradeCommitRequest) => contextOf(ask('POST /pointsTrade/commit', { body: request })),
    exchange: (request: PointsExchangeRequest) => contextOf(ask('POST /pointsTrade/exchange', { body: request })),
    getExchangeItem: (request: PointsExchangeRequest) =>
      contextOf(ask('POST /pointsTrade/getExchangeItem', { body: request })),
  },
  pointsMallController: {
    getCateList: () => contextOf(ask('GET /pointsMall/cateList')),
    getById: (pointsCouponId: Id) => contextOf(ask('GET /pointsMall/coupon/:pointsCouponId', { pointsCouponId })),
    findCustomerInfo: () => contextOf(ask('GET /pointsMall/customerInfo')),
    fetchPointsCoupon: (pointsCouponId: Id, request: { payPassword: string }) =>
      contextOf(ask('POST /pointsMall/fetchPointsCoupon/:pointsCouponId', { pointsCouponId, body: request })),
    hotExchange: (request?: PageRequest) => contextOf(ask('POST /pointsMall/hotExchange', { body: request })),
    page: (request?: object) => contextOf(ask('POST /pointsMall/page', { body: request })),
    pageCanExchange: (request?: object) => contextOf(ask('POST /pointsMall/pageCanExchange', { body: request })),
    pageCanExchangeCoupon: (request?: object) =>
      contextOf(ask('POST /pointsMall/pageCanExchangeCoupon', { body: request })),
    pageCoupon: (request?: object) => contextOf(ask('POST /pointsMall/pageCoupon', { body: request })),
  },
  systemPointsConfigController: {
    query: () => contextOf(ask('GET /pointsConfig')),
    isGoodsEvaluate: () => contextOf(ask('GET /systemGoodsEvaluateConfig/isGoodsEvaluate')),
    queryRemark: () => contextOf(ask('GET /pointsConfig/queryWithDb')),
  },
  customerPointsController: {
    queryWillExpirePoints: () => contextOf(ask('GET /customer/points/expire')),
    page: (request?: object) => contextOf(ask('POST /customer/points/page', { body: request })),
    share: () => contextOf(ask('POST /customer/points/share')),
  },
  growthValueController: {
    isGrowthValueOpen: () => contextOf(ask('GET /growthValue/isOpen')),
  },
  customerGrowthValueController: {
    queryGrowthValueIntroduction: () => contextOf(ask('GET /customer/growthValue/introduction')),
    queryGrowthValue: (request?: object) => contextOf(ask('POST /customer/queryToGrowthValue', { body: request })),
  },
  customerLevelRightsListController: {
    queryCustomerLevelRightsList: () => contextOf(ask('GET /customer/level/rightsList')),
  },
  customerLevelRightsController: {
    getCustomerLevelRightsInfos: () => contextOf(ask('GET /customer/level/rights')),
  },
  customerSignRecordController: {
    add: (signTerminal: Id) => contextOf(ask('GET /customer/signrecord/add/:signTerminal', { signTerminal })),
    deleteByIdList_: (request?: object) =>
      contextOf(ask('DELETE /customer/signrecord/delete-by-id-list', { body: request })),
    exportData: (encrypted: string) => contextOf(ask('GET /customer/signrecord/export/:encrypted', { encrypted })),
    getCustomerInfo: () => contextOf(ask('GET /customer/signrecord/getUserInfo')),
    getList: (request?: object) => contextOf(ask('POST /customer/signrecord/list', { body: request })),
    getListByThisMonth: () => contextOf(ask('GET /customer/signrecord/listByMonth')),
    deleteById_: (signRecordId: Id) => contextOf(ask('DELETE /customer/signrecord/:signRecordId', { signRecordId })),
  },
};
