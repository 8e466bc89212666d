import type { Id, MicroServicePage, PageRequest } from './common';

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
