import { path } from '../../core/request/path';
import { context, copy, deleteF, get, head, options, patch, post, put } from '../operation';
import type { Id } from '../records/common';
import type {
  DistributionCustomerRankingResponse,
  DistributionPerformanceByDayQueryResponse,
  DistributionPerformanceByLast6MonthsQueryResponse,
  DistributionPerformanceSummaryQueryResponse,
  DistributionPerformanceYesterdayQueryResponse,
  DistributionSimSettingResponse,
  DistributorGoodsInfoCountsResponse,
  DistributorGoodsInfoDeleteResponse,
  DistributorInfoResponse,
  DistributorLevelByCustomerIdResponse,
  DistributorRequest,
  PerformanceByDayRequest,
  RankingRequest,
} from '../records/distribution';

const MONTH = '/distribution/performance/summary/month';
const month = context<DistributionPerformanceSummaryQueryResponse>;

/** Reselling goods for a commission. */
export const distribution = {
  distributionController: {
    loginIsDistributor: get('/distribute/check/loginIsDistributor', context<unknown>),
    checkStatus: get('/distribute/check/status', context<unknown>),
    queryDistributorInfoByCustomerId: get('/distribute/distributor-info', context<DistributorInfoResponse>),
    getDistributorStatus: get('/distribute/getDistributorStatus', context<unknown>),
    queryOpenFlag: get('/distribute/queryOpenFlag', context<unknown>),
    getPerformanceByInviteedId: get('/distribute/sales/performance', context<unknown>),
    getSetting: post('/distribute/setting', copy<{ inviteeId?: string }>, context<DistributionSimSettingResponse>),
    getSettingAndInvitor: get('/distribute/setting-invitor', context<DistributionSimSettingResponse>),
    storeBags: post('/distribute/storeBags', {}, context<unknown>),
    verifyStoreBagsSku: get((skuId: Id) => path`/distribute/verify/storeBags/sku/${skuId}`, context<unknown>),
    getUnLoginSettingAndInvitor: get('/distribute/unLogin-setting', context<DistributionSimSettingResponse>),
  },
  distributionSettingController: {
    findOne: get('/distribution-setting', context<DistributionSimSettingResponse>),
  },
  distributorLevelController: {
    getByCustomerId: get('/distributor/level/getByCustomerId', context<DistributorLevelByCustomerIdResponse>),
  },
  distributorGoodsController: {
    add: post('/distributor-goods/add', copy<object>, context<unknown>),
    count: get('/distributor-goods/count', context<DistributorGoodsInfoCountsResponse>),
    deleteF: post('/distributor-goods/delete', copy<object>, context<DistributorGoodsInfoDeleteResponse>),
    modifySequence: post('/distributor-goods/modify-sequence', copy<object>, context<unknown>),
  },
  distributionPerformanceController: {
    queryByDay: post(
      '/distribution/performance/day',
      copy<PerformanceByDayRequest>,
      context<DistributionPerformanceByDayQueryResponse>,
    ),
    queryByLast6Months: post(
      '/distribution/performance/month',
      copy<DistributorRequest>,
      context<DistributionPerformanceByLast6MonthsQueryResponse>,
    ),
    summaryPerformanceCurrentMonth: post(MONTH, {}, month),
    summaryPerformanceCurrentMonthUsingHEAD: head(MONTH, month),
    summaryPerformanceCurrentMonthByGet: get(MONTH, month),
    summaryPerformanceCurrentMonthByPut: put(MONTH, {}, month),
    summaryPerformanceCurrentMonth_: deleteF(MONTH, {}, month),
    summaryPerformanceCurrentMonthUsingOPTIONS: options(MONTH, {}, month),
    summaryPerformanceCurrentMonthUsingPATCH: patch(MONTH, month),
    queryYesterday: post(
      '/distribution/performance/yesterday',
      copy<DistributorRequest>,
      context<DistributionPerformanceYesterdayQueryResponse>,
    ),
  },
  distributionCustomerRankingController: {
    getRanking: post(
      '/distributeRanking/sales/ranking',
      copy<RankingRequest>,
      context<DistributionCustomerRankingResponse>,
    ),
  },
  distributionMiniProgramCodeController: {
    getSkuQrCode: get(
      (redisKey: string) => path`/distribution/miniProgram-code/decodeParam/${redisKey}`,
      context<unknown>,
    ),
    distributionMiniProgramQrCode: post(
      '/distribution/miniProgram-code/distributionMiniProgramQrCode',
      copy<object>,
      context<unknown>,
    ),
  },
  distributionGoodsMatterController: {
    /** Counts that a material was shared; it deletes nothing. */
    deleteList: post('/distribution/goods-matter/matter-recommend-num', copy<{ id: string }>, context<unknown>),
    page: post('/distribution/goods-matter/page', copy<object>, context<unknown>),
    pageNew: post('/distribution/goods-matter/page/new', copy<object>, context<unknown>),
  },
};
