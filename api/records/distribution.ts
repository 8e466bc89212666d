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
