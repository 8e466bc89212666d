import type { Id, MicroServicePage, PageRequest } from './common';
import { record, value } from './request';

export interface DrawRequest {
  activityId: Id;
}
export interface DrawDetailResponse {
  drawDetail?: object;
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
export interface DrawRecordResponse {
  drawRecordVO?: object;
}

export interface ConfigByTypeResponse {
  config?: { context?: string; status?: number };
}
export interface BargainPageRequest extends PageRequest {
  storeId?: Id;
}
/** Goods that friends can help to make cheaper. */
export interface BargainGoodsVO {
  bargainGoodsId: Id;
}
export interface BargainVO {
  bargainId: Id;
}
export type BargainGoodsPage = MicroServicePage<BargainGoodsVO>;
export type BargainPage = MicroServicePage<BargainVO>;
export interface BargainJoinRequest {
  bargainId: Id;
  customerId: string;
}
export interface BargainJoinResponse {
  /** What the friend's help took off. */
  bargainAmount?: number;
}

export const gamesRequests = {
  'POST /drawactivity/detailForWeb': record<DrawDetailResponse, DrawRequest>('reads'),
  'POST /drawactivity/list': value<unknown, object>('reads'),
  'POST /drawactivity/lotteryDraw': record<DrawResultResponse, DrawRequest>(),
  'POST /drawactivity/unLogin/detailForWeb': record<DrawDetailResponse, DrawRequest>('reads'),
  'GET /pointsMall/customerInfo': record<{ pointsAvailable?: number }>(),
  'POST /drawrecord/getRedeemPrizeList': value<unknown, object>('reads'),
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
