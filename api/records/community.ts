import type { GoodsInfoVO } from './goods';
import { record } from './request';

/** A neighbour who buys for others. */
export interface CommunityLeaderVO {
  /** 0 awaiting review, 3 withdrawn. */
  checkStatus?: number;
  disableReason?: string;
  /** 1: may help to sell activities. */
  assistFlag?: number;
  balanceTotal?: number;
  followNum?: number;
  inviteNum?: number;
  headImg?: string;
  leaderName?: string;
}

/** Counts, and amounts in yuan. */
export interface CommunityLeaderStatisticsVO {
  assistOrderNum?: number;
  assistOrderTotal?: number;
  commissionReceivedPickup?: number;
  commissionReceivedAssist?: number;
  pickupServiceOrderNum?: number;
  pickupServiceOrderTotal?: number;
}

export interface CommunityActivityVO {
  activityId?: string;
  esGoodsInfoVOList?: GoodsInfoVO[];
  /** The activity's terms for each SKU. */
  skuList?: { skuId: string; price?: number; estimateCommission?: number; activityStock?: number }[];
}
export interface CommunityActivityResponse {
  communityActivity?: CommunityActivityVO;
}

export const communityRequests = {
  'GET /communityLeader/detail': record<CommunityLeaderVO>(),
};
