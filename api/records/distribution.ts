import { record, value } from './request';
/** A customer who resells goods for a commission. */
export interface DistributionCustomerVO {
  distributionId?: string;
  customerName?: string;
  headImg?: string;
  distributorLevelName?: string;
  /** 1: is a distributor. */
  distributorFlag?: number;
  /** 1: has been disabled. */
  forbiddenFlag?: number;
  forbiddenReason?: string;
}
export interface DistributorInfoResponse {
  distributionCustomerVO?: DistributionCustomerVO;
}

/** How the mall lets customers resell. */
export interface DistributionSettingSimVO {
  openFlag?: number;
  shopName?: string;
  shopShareImg?: string;
  shopOpenFlag?: number;
  applyFlag?: number;
  /** 0 by buying a gift pack, 1 by inviting friends. */
  applyType?: number;
  inviteOpenFlag?: number;
  inviteEnterImg?: string;
  buyRecruitEnterImg?: string;
  inviteRecruitEnterImg?: string;
  /** Rich text. */
  distributorLevelDesc?: string;
  /** Rich text. */
  performanceDesc?: string;
}
export interface DistributionSimSettingResponse {
  /** Who invited the buyer. */
  distributionCustomerSimVO?: Pick<DistributionCustomerVO, 'customerName' | 'headImg'>;
  distributionSettingSimVO?: DistributionSettingSimVO;
}
export interface DistributorLevelByCustomerIdResponse {
  distributorLevelVO?: object;
}

/** What was sold in a time, and what it earned, in yuan. */
export interface Performance {
  customerId?: string;
  distributionId?: string;
  saleAmount?: number;
  commission?: number;
}
interface Performances<Time> {
  dataList?: (Performance & Time)[];
  totalSaleAmount?: number;
  totalCommission?: number;
}
export type DistributionPerformanceByDayQueryResponse = Performances<{ targetDate?: string }>;
export type DistributionPerformanceByLast6MonthsQueryResponse = Performances<{ targetMonth?: string }>;
/** The current month comes first. */
export interface DistributionPerformanceSummaryQueryResponse {
  dataList?: Performance[];
}
export interface DistributionPerformanceYesterdayQueryResponse {
  performanceByDayVO?: Performance & { targetDate?: string };
}
export interface DistributorRequest {
  distributionId?: string;
}
export interface PerformanceByDayRequest extends DistributorRequest {
  /** "0" the last 7 days, "1" the last 30, "2" one month. */
  dateCycleEnum?: string;
  month?: number | null;
  year?: number | null;
}

export interface RankingRequest {
  type: 'inviteCount' | 'inviteAvailableCount' | 'saleAmount' | 'commission';
}
export interface RankingVO {
  id?: string;
  customerId?: string;
  name?: string;
  img?: string;
  ranking?: string;
  inviteCount?: number;
  inviteAvailableCount?: number;
  saleAmount?: number;
  commission?: number;
}
export interface DistributionCustomerRankingResponse {
  rankingVOList?: RankingVO[];
  /** The buyer's own place. */
  distributionCustomerRankingVO?: RankingVO;
}

export interface DistributorGoodsInfoCountsResponse {
  counts?: number;
}
export interface DistributorGoodsInfoDeleteResponse {
  result?: number;
}

export const distributionRequests = {
  'GET /distribute/check/loginIsDistributor': value(),
  'GET /distribute/check/status': value(),
  'GET /distribute/distributor-info': record<DistributorInfoResponse>(),
  'GET /distribute/getDistributorStatus': value(),
  'GET /distribute/queryOpenFlag': value(),
  'GET /distribute/sales/performance': value(),
  'POST /distribute/setting': record<DistributionSimSettingResponse, { inviteeId?: string }>('reads'),
  'GET /distribute/setting-invitor': record<DistributionSimSettingResponse>(),
  'POST /distribute/storeBags': value('reads'),
  'GET /distribute/verify/storeBags/sku/:skuId': value(),
  'GET /distribute/unLogin-setting': record<DistributionSimSettingResponse>(),
  'GET /distribution-setting': record<DistributionSimSettingResponse>(),
  'GET /distributor/level/getByCustomerId': record<DistributorLevelByCustomerIdResponse>(),
  'POST /distributor-goods/add': value<unknown, object>(),
  'GET /distributor-goods/count': record<DistributorGoodsInfoCountsResponse>(),
  'POST /distributor-goods/delete': record<DistributorGoodsInfoDeleteResponse, object>(),
  'POST /distributor-goods/modify-sequence': value<unknown, object>(),
  'POST /distribution/performance/day': record<DistributionPerformanceByDayQueryResponse, PerformanceByDayRequest>(
    'reads',
  ),
  'POST /distribution/performance/month': record<DistributionPerformanceByLast6MonthsQueryResponse, DistributorRequest>(
    'reads',
  ),
  'POST /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>('reads'),
  'HEAD /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'GET /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'PUT /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'DELETE /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'OPTIONS /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'PATCH /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'POST /distribution/performance/yesterday': record<DistributionPerformanceYesterdayQueryResponse, DistributorRequest>(
    'reads',
  ),
  'POST /distributeRanking/sales/ranking': record<DistributionCustomerRankingResponse, RankingRequest>('reads'),
  'GET /distribution/miniProgram-code/decodeParam/:redisKey': value(),
  'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': value<string, object>('reads'),
  'POST /distribution/goods-matter/matter-recommend-num': value<unknown, { id: string }>(),
  'POST /distribution/goods-matter/page': value<unknown, object>('reads'),
  'POST /distribution/goods-matter/page/new': value<unknown, object>('reads'),
};
