import type { PageRequest, PageResult } from './common';
import { list, record, value } from './request';
import type { ExpressCompanyVO } from './system';
import type { TradeItemVO, TradeVO } from './trade';

/** "RETURN": goods and money; "REFUND": the money alone. */
export type ReturnType = 'RETURN' | 'REFUND';

export interface RefundCause {
  id: string;
  cause: string;
  sort?: number;
}

interface Address {
  name?: string;
  phone?: string;
  detailAddress?: string;
}

/** A return of goods, or of their money alone. */
export interface ReturnOrderVO {
  id: string;
  /** The order that it belongs to. */
  tid?: string;
  /** The order's number at an outside goods source: the one that people see, and the one that programs use. */
  thirdPlatformOrderId?: string;
  outOrderId?: string;
  /** 1 JD supply, 0 another outside source. */
  thirdPlatformType?: number;
  /** "CUSTOMER": the buyer asked for it himself. */
  platform?: string;
  createTime?: string;
  returnType?: ReturnType;
  returnFlowState?: string;
  /** Why the seller refused the goods or called the return off. */
  rejectReason?: string;
  company?: { storeId?: number; storeName?: string; companyType?: number };
  returnItems?: (TradeItemVO & { cycleReturnNum?: number })[];
  returnGifts?: TradeItemVO[];
  /** Goods that were bought at a special price with the order. */
  returnPreferential?: TradeItemVO[];
  returnTag?: { buyCycleFlag?: boolean };
  tradeVO?: TradeVO;
  returnPrice?: {
    totalPrice?: number;
    actualReturnPrice?: number;
    giftCardPrice?: number;
    fudianCardPrice?: number;
    /** `applyPrice` counts in place of `totalPrice`. */
    applyStatus?: boolean;
    applyPrice?: number;
  };
  returnPoints?: { applyPoints?: number; actualPoints?: number };
  goodsInfoState?: 'NOT_RECEIVED' | 'RECEIVED';
  refundCause?: RefundCause;
  /** The reason in another form: one entry, by its code. */
  returnReason?: Record<string, string>;
  /** One entry, by its number: 1 by a carrier, 2 collected at the door. */
  returnWay?: Record<string, string>;
  /** The address that the goods are sent to. */
  returnAddress?: Address;
  /** The address where the goods are collected. */
  pickConsignee?: Address;
  description?: string;
  images?: string[];
  /** A message of the outside source's seller. */
  thirdSellerAgreeMsg?: string;
  /** Set once the buyer has sent the goods. */
  returnLogistics?: ReturnLogistics;
}

/** A line of an application. `num` is the count that the buyer gives back. */
export interface ReturnApplyLine extends TradeItemVO {
  skuChecked?: boolean;
  /** The count that was bought, if `num` no longer tells it. */
  skuBuyNum?: number;
  /** Points for one piece. */
  skuPoint?: number;
  /** It can't be applied for together with other lines. */
  disabled?: boolean;
  canRefund?: boolean;
  canReturn?: boolean;
  /** How JD takes goods back: 4 at the door, 40 by a carrier. */
  pickupWareType?: number[];
}

/** The return that the buyer is preparing. The server keeps it from one step to the next. */
export interface ReturnSnapshot {
  tid: string;
  returnGift: true;
  /** Goods bought at a special price that must be returned, too. */
  returnPreferentialIds?: string[];
  returnItems: ReturnApplyLine[];
  returnPrice: { totalPrice: number };
  returnPoints: { applyPoints: number };
  returnType: ReturnType;
}

/** The same, with the data that the server adds. */
export interface KnownSnapshot extends Omit<ReturnSnapshot, 'returnPrice'> {
  returnPrice: { totalPrice: number; giftCardPrice?: number };
  returnGifts?: TradeItemVO[];
  returnPreferential?: TradeItemVO[];
  returnTag?: { buyCycleFlag?: boolean };
  /** 0: goods can be sent back by a carrier only. */
  sellPlatformType?: number;
}

export interface ReturnApplyRequest {
  tid: string;
  goodsInfoState?: 'NOT_RECEIVED' | 'RECEIVED';
  refundCause: RefundCause;
  /** Each the JSON of {uid, status, url}. */
  images: string[];
  /** Where JD collects the goods. */
  consigneeId?: string;
  thirdPlatformType?: number;
  returnWay?: Record<string, 0>;
  description: string;
  returnItems: ReturnApplyLine[];
  returnPreferentialIds: string[];
  /** The amount as text, to the cent. */
  returnPrice: { applyStatus: false; applyPrice: 0; totalPrice: string };
}

/** How the goods were sent back. */
export interface ReturnLogistics {
  code?: string;
  company?: string;
  createTime?: string;
  no?: string;
  phone?: string;
}

/** The refund for a return. */
export interface RefundOrderResponse {
  /** 0 online. */
  payType?: number | string;
  /** Two parts with a blank between them. */
  customerAccountName?: string;
  returnPrice?: number;
  actualReturnPrice?: number;
  refundBillTime?: string;
  comment?: string;
  refundBillCode?: string;
  returnPoints?: number;
  actualReturnPoints?: number;
  fudianCardPrice?: number;
  fudianCardItemList?: { activityName?: string; fudianCode?: string; returnPrice?: number }[];
  refuseReason?: string;
}
interface Refunds {
  refundOrderResponseList?: RefundOrderResponse[];
}

interface ReturnPageRequest extends PageRequest {
  returnFlowState?: string;
  /** Only these returns; an empty list means all. */
  rids: readonly string[];
}

export const returnsRequests = {
  'GET /return/returnable/:tid': value(),
  /** The order, with the data that its returns need. */
  'GET /return/trade/:tid': record<TradeVO>(),
  'GET /return/findByTid/:tid': list<ReturnOrderVO>(),
  'POST /return/transfer': value<unknown, ReturnSnapshot>(),
  'GET /return/findTransfer': record<KnownSnapshot>(),
  'GET /refund/cause-list': record<{ refundCauseVOList?: RefundCause[] }>(),
  'GET /return/ways': list<Record<string, string>>(),
  /** Gives the number of the new return. */
  'POST /return/add': value<string, ReturnApplyRequest>(),
  'POST /return/addRefund': value<unknown, object>(),
  'POST /return/page': record<PageResult<ReturnOrderVO>, ReturnPageRequest>('reads'),
  'POST /return/:rid': record<ReturnOrderVO>('reads'),
  'POST /return/cancel/:rid?reason': value(),
  'GET /return/refundOrder/:rid': record<Refunds>(),
  'GET /account/refundOrders/:returnOrderNo': record<Refunds>(),
  'POST /return/deliver/:rid': value<unknown, ReturnLogistics>(),
  'GET /return/returnLogistics/:rid': record<ReturnLogistics>(),
  'POST /boss/expressCompany/bySell': list<ExpressCompanyVO, { sellPlatformType: number }>('reads'),
};
