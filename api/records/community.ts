import type { Id, PageRequest, PageResult } from './common';
import type { GoodsLabelVO } from './discovery';
import type { GoodsInfoVO } from './goods';
import { record, value } from './request';
import type { TradePageRequest, TradeVO } from './trade';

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
  /** May be a mobile number. */
  leaderName?: string;
}

/** Goods of an activity. The last three fields are its terms, which the app copies from the `skuList`. */
export interface CommunityGoods extends GoodsInfoVO {
  goodsLabelList?: readonly GoodsLabelVO[];
  activityPrice?: number;
  estimateCommission?: number;
  activityStock?: number;
}

export interface CommunityActivityVO {
  activityId: string;
  activityName?: string;
  description?: string;
  /** 0 under way, 1 over, 2 still to come. */
  activityStatus?: number;
  startTime?: string;
  endTime?: string;
  /** How the goods are delivered: 0 picked up from the leader, 1 by express. */
  logisticsTypes?: number[];
  storeName?: string;
  storeLogo?: string;
  /** JSON of a list of pictures, {`artworkUrl`}. */
  images?: string;
  /** JSON of one film, {`artworkUrl`}. */
  videoUrl?: string;
  /** HTML. */
  details?: string;
  /** Points that are paid beside the price. */
  buyPoint?: number;
  esGoodsInfoVOList?: CommunityGoods[];
  /** The terms for each SKU: the price of a piece and the leader's commission, both in yuan, and the stock. */
  skuList?: { skuId: string; price?: number; estimateCommission?: number; activityStock?: number }[];
}
interface CommunityActivityPage {
  communityActivityPage?: PageResult<CommunityActivityVO>;
}

/** Asks for the orders of one activity, or of all. `keywords` match the names of goods and residents. */
interface CommunityTradePageRequest extends TradePageRequest {
  communityActivityId?: string;
}

export const communityRequests = {
  'GET /communityLeader/detail': record<CommunityLeaderVO>(),
  /** `tabType` is the `activityStatus`. */
  'POST /leader/communityActivity/page': record<
    CommunityActivityPage,
    PageRequest & { tabType: number; activityName?: string }
  >('reads'),
  /** Activities that the leader helps to sell: 0 present ones, 1 ended ones. */
  'POST /communityAssistRecord/page': record<CommunityActivityPage, PageRequest & { tabType: number }>('reads'),
  /** The picture of the QR code through which neighbours buy. */
  'POST /community/miniProgramQrCode': value<string, { activityId: Id }>('reads'),
  /** Orders that residents have placed through the leader. */
  'POST /community/trade/page': record<PageResult<TradeVO>, CommunityTradePageRequest>('reads'),
  /** The order with this pick-up code. */
  'GET /community/trade/pickup/details/:code': record<TradeVO>(),
  /** Marks the order's goods as handed out. */
  'POST /community/trade/write/off/order': value<unknown, { tid: string } | { writeOffCode: string }>(),
};
