import type { Id, MicroServicePage, PageRequest, PageResult } from './common';
import type { MarketingLabelVO } from './discovery';
import type { DetailedSku, GoodsVO } from './goods';
import { extra, record, value } from './request';

export interface DrawRequest {
  activityId: Id;
}
/** A cell of a draw's board. Without an `id` it is a cell without a prize; without an `activityId` it is empty. */
export interface PrizeVO {
  id?: Id;
  activityId?: Id;
  prizeName?: string;
  prizeUrl?: string;
}
export interface DrawDetailVO {
  id?: Id;
  activityName?: string;
  startTime?: string;
  endTime?: string;
  /** The period in which the draws are counted: 0 a day, 1 a week, 2 a month, 3 the whole activity. */
  drawTimesType?: number;
  leftDrawCount?: number;
  /** In the order of the board. */
  prizeVOList?: PrizeVO[];
  /** The rules, as HTML. */
  activityContent?: string;
  /** Shown when nothing was won, and when no draws are left. */
  notAwardTip?: string;
  maxAwardTip?: string;
  /** 1: paused. */
  pauseFlag?: number;
  /** 0: a board of nine cells, otherwise a wheel. */
  formType?: number;
  /** 1: each draw costs points. */
  drawType?: number;
  consumePoints?: number;
}
export interface DrawDetailResponse {
  drawDetail?: DrawDetailVO;
}
export interface DrawResultResponse {
  drawResult?: {
    prizeId?: Id;
    /** Draws that are left. */
    lessDrawCount?: number;
  };
}

export interface RedeemPrizeRequest {
  id: Id;
  consigneeName?: string;
  consigneeNumber?: string;
  deliveryAddress?: string;
}

/** `prizeType`: the prize is goods, which are sent to the winner. */
export const PRIZE_IS_GOODS = 2;

/** A prize that a customer has won. */
export interface DrawRecordVO {
  id?: Id;
  activityName?: string;
  prizeName?: string;
  prizeUrl?: string;
  /** 0 points, 1 a coupon, 2 goods, 3 a custom prize. */
  prizeType?: number;
  drawTime?: string;
  /** 1: claimed. */
  redeemPrizeStatus?: number;
  redeemPrizeTime?: string;
  /** 1: sent. */
  deliverStatus?: number;
  logisticsCompany?: string;
  logisticsCode?: string;
  logisticsNo?: string;
  deliveryTimeOfString?: string;
  consigneeName?: string;
  consigneeNumber?: string;
  detailAddress?: string;
  /** The description of a custom prize, as HTML. */
  customize?: string;
}
export interface DrawRecordResponse {
  drawRecordVO?: DrawRecordVO;
}

export interface ConfigByTypeResponse {
  config?: { context?: string; status?: number };
}
export interface BargainPageRequest extends PageRequest {
  storeId?: Id;
}
/** A SKU, with some fields of its goods. */
export type BargainedSku = DetailedSku & Pick<GoodsVO, 'cateId' | 'brandId' | 'saleType' | 'companyInfoId'>;
/** Goods whose price friends can help to lower. */
export interface BargainGoodsVO {
  bargainGoodsId: Id;
  /** The most that can be cut off the price. */
  bargainPrice?: number;
  /** The price before any cut. */
  marketPrice?: number;
  leaveStock?: number;
  /** 0: over. */
  goodsStatus?: number;
  beginTime?: string;
  endTime?: string;
  stoped?: boolean;
  goodsInfoId?: string;
  goodsInfoVO?: BargainedSku;
  goods?: Pick<GoodsVO, 'goodsSubtitle'>;
  images?: { artworkUrl?: string }[];
  marketingLabels?: (MarketingLabelVO & { linkId?: Id })[];
  specText?: string;
  /** Delivery is free. */
  freightFreeFlag?: boolean;
  /** The buyer's own bargain for these goods. */
  bargainVO?: BargainVO;
}
/** One friend's help, and the amount that it has cut off. */
export interface BargainJoinVO {
  joinCustomerId?: Id;
  headImg?: string;
  customerName?: string;
  barginGoodsRandomWords?: string;
  bargainAmount?: number;
}
export interface BargainVO {
  bargainId: Id;
  bargainGoodsId?: Id;
  /** The customer who started the bargain. */
  customerId?: Id;
  customerAccount?: string;
  goodsInfoVO?: BargainedSku;
  bargainGoodsVO?: BargainGoodsVO;
  marketPrice?: number;
  bargainedAmount?: number;
  joinNum?: number;
  targetJoinNum?: number;
  beginTime?: string;
  endTime?: string;
  /** Set once it has been ordered. */
  orderId?: Id;
  /** 0 under way, 1 succeeded, 2 ended, 3 ordered. */
  bargainStatus?: number;
  bargainJoinVOs?: BargainJoinVO[];
}
export type BargainGoodsPage = MicroServicePage<BargainGoodsVO>;
export type BargainPage = MicroServicePage<BargainVO>;
export interface BargainJoinRequest {
  bargainId: Id;
  customerId: string;
}
export interface BargainJoinResponse {
  /** The amount that the friend's help has cut off. */
  bargainAmount?: number;
}

export const gamesRequests = {
  'POST /drawactivity/detailForWeb': record<DrawDetailResponse, DrawRequest>('reads'),
  'POST /drawactivity/list': record<{ drawActivityVOList?: DrawDetailVO[] }, object>('reads'),
  'POST /drawactivity/lotteryDraw': record<DrawResultResponse, DrawRequest>(),
  'POST /drawactivity/unLogin/detailForWeb': record<DrawDetailResponse, DrawRequest>('reads'),
  'GET /pointsMall/customerInfo': extra(record<{ pointsAvailable?: number }>()),
  'POST /drawrecord/getRedeemPrizeList': record<
    { drawRecordVOPage?: PageResult<DrawRecordVO> },
    PageRequest & { activityId?: Id }
  >('reads'),
  'POST /drawrecord/redeemPrize': record<DrawRecordResponse, RedeemPrizeRequest>(),
  'GET /drawrecord/:id': record<DrawRecordResponse>(),
  'POST /config/unlogin/findByConfigType': record<ConfigByTypeResponse, { configType: string }>('reads'),
  'GET /bargaingoods/:id': record<BargainGoodsVO>(),
  'GET /bargaingoods/unlogin/:id': record<BargainGoodsVO>(),
  'POST /bargainactivity/my': value<unknown, object>('reads'),
  'POST /bargaingoods/page': record<BargainGoodsPage, BargainPageRequest>('reads'),
  'POST /bargaingoods/unlogin/page': record<BargainGoodsPage, BargainPageRequest>('reads'),
  'POST /bargain/join': record<BargainJoinResponse, BargainJoinRequest>(),
  'POST /bargainjoinrecord/list': value<unknown, object>('reads'),
  'POST /bargainjoinrecord/page': value<unknown, object>('reads'),
  'POST /bargain/originate': record<BargainVO, Pick<BargainGoodsVO, 'bargainGoodsId'>>(),
  'GET /config/getBargainQrCode/:bargainId/:plugin': value<string>(),
  'GET /bargain/:bargainId': record<BargainVO>(),
  'POST /bargain/page': record<BargainPage, object>('reads'),
};
