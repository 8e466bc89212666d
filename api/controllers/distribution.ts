import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';
import type { Id } from '../records/common';
import type { DistributorRequest, PerformanceByDayRequest, RankingRequest } from '../records/distribution';

/** Reselling goods for a commission. */
export const distribution = {
  distributionController: {
    loginIsDistributor: () => contextOf(ask('GET /distribute/check/loginIsDistributor')),
    checkStatus: () => contextOf(ask('GET /distribute/check/status')),
    queryDistributorInfoByCustomerId: () => contextOf(ask('GET /distribute/distributor-info')),
    getDistributorStatus: () => contextOf(ask('GET /distribute/getDistributorStatus')),
    queryOpenFlag: () => contextOf(ask('GET /distribute/queryOpenFlag')),
    getPerformanceByInviteedId: () => contextOf(ask('GET /distribute/sales/performance')),
    getSetting: (request?: { inviteeId?: string }) => contextOf(ask('POST /distribute/setting', { body: request })),
    getSettingAndInvitor: () => contextOf(ask('GET /distribute/setting-invitor')),
    storeBags: () => contextOf(ask('POST /distribute/storeBags')),
    verifyStoreBagsSku: (skuId: Id) => contextOf(ask('GET /distribute/verify/storeBags/sku/:skuId', { skuId })),
    getUnLoginSettingAndInvitor: () => contextOf(ask('GET /distribute/unLogin-setting')),
  },
  distributionSettingController: {
    findOne: () => contextOf(ask('GET /distribution-setting')),
  },
  distributorLevelController: {
    getByCustomerId: () => contextOf(ask('GET /distributor/level/getByCustomerId')),
  },
  distributorGoodsController: {
    add: (request: BodyOf<'POST /distributor-goods/add'>) =>
      contextOf(ask('POST /distributor-goods/add', { body: request })),
    count: () => contextOf(ask('GET /distributor-goods/count')),
    deleteF: (request: BodyOf<'POST /distributor-goods/delete'>) =>
      contextOf(ask('POST /distributor-goods/delete', { body: request })),
    modifySequence: (request: BodyOf<'POST /distributor-goods/modify-sequence'>) =>
      contextOf(ask('POST /distributor-goods/modify-sequence', { body: request })),
  },
  distributionPerformanceController: {
    queryByDay: (request?: PerformanceByDayRequest) =>
      contextOf(ask('POST /distribution/performance/day', { body: request })),
    queryByLast6Months: (request?: DistributorRequest) =>
      contextOf(ask('POST /distribution/performance/month', { body: request })),
    summaryPerformanceCurrentMonth: () => contextOf(ask('POST /distribution/performance/summary/month')),
    summaryPerformanceCurrentMonthUsingHEAD: () => contextOf(ask('HEAD /distribution/performance/summary/month')),
    summaryPerformanceCurrentMonthByGet: () => contextOf(ask('GET /distribution/performance/summary/month')),
    summaryPerformanceCurrentMonthByPut: () => contextOf(ask('PUT /distribution/performance/summary/month')),
    summaryPerformanceCurrentMonth_: () => contextOf(ask('DELETE /distribution/performance/summary/month')),
    summaryPerformanceCurrentMonthUsingOPTIONS: () => contextOf(ask('OPTIONS /distribution/performance/summary/month')),
    summaryPerformanceCurrentMonthUsingPATCH: () => contextOf(ask('PATCH /distribution/performance/summary/month')),
    queryYesterday: (request?: DistributorRequest) =>
      contextOf(ask('POST /distribution/performance/yesterday', { body: request })),
  },
  distributionCustomerRankingController: {
    getRanking: (request: RankingRequest) => contextOf(ask('POST /distributeRanking/sales/ranking', { body: request })),
  },
  distributionMiniProgramCodeController: {
    getSkuQrCode: (redisKey: string) =>
      contextOf(ask('GET /distribution/miniProgram-code/decodeParam/:redisKey', { redisKey })),
    distributionMiniProgramQrCode: (request?: object) =>
      contextOf(ask('POST /distribution/miniProgram-code/distributionMiniProgramQrCode', { body: request })),
  },
  distributionGoodsMatterController: {
    /** Reports that a material was shared. In spite of its name, it deletes nothing. */
    deleteList: (request: { id: string }) =>
      contextOf(ask('POST /distribution/goods-matter/matter-recommend-num', { body: request })),
    page: (request?: object) => contextOf(ask('POST /distribution/goods-matter/page', { body: request })),
    pageNew: (request?: object) => contextOf(ask('POST /distribution/goods-matter/page/new', { body: request })),
  },
};
