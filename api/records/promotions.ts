import type { PurchaseSnapshot } from './checkout';
import type { Id, PageRequest, PageResult } from './common';
import type { CouponInfoVO } from './coupons';
import type { DetailedSku, GoodsInfoVO, GoodsVO, SkuDetail } from './goods';
import { extra, record, value } from './request';

export interface GoodsInfoIdRequest {
  goodsInfoId: string;
}

/** One step of a promotion's rule. */
export interface MarketingLevel {
  /** The threshold, in yuan or in pieces. For a fixed price: the price of `choiceCount` pieces. */
  fullAmount?: number | null;
  fullCount?: number | null;
  /** Yuan off. */
  reduction?: number;
  /** The part of the price that is still paid (0.85). For the `number`-th piece: in tenths (折), 0 if it is free. */
  discount?: number;
  number?: number;
  choiceCount?: number;
}
/** A promotion of the mall or of a store. Only the levels of its own kind are set. */
export interface MarketingVO {
  marketingId?: Id;
  marketingType?: number;
  /** The kind of its rule. The even ones below 6, and 10, count yuan; the others count pieces. */
  subType?: number;
  beginTime?: string;
  endTime?: string;
  storeName?: string;
  fullReductionLevelList?: MarketingLevel[];
  fullDiscountLevelList?: MarketingLevel[];
  buyoutPriceLevelList?: MarketingLevel[];
  halfPriceSecondPieceLevel?: MarketingLevel[];
  fullGiftLevelList?: GiftLevel[];
  fullReturnLevelList?: FullCouponLevel[];
  returnList?: CouponInfoVO[];
  preferentialLevelList?: PreferentialLevel[];
  /** The goods that it covers. */
  marketingScopeList?: { scopeId: string }[];
}

/** How far a cart is from a promotion's next benefit. */
export interface MarketingCalcResult {
  marketingType?: number;
  /** Yuan or pieces until the next benefit; 0 once there is one. */
  lack?: number;
  discount?: number;
  totalCount?: number;
  totalAmount?: number;
  goodsInfoList?: { goodsInfoId?: string; buyCount?: number }[];
  giftGoodsInfoResponse?: { goodsInfos?: DetailedSku[] };
  preferentialGoodsInfoResponse?: { goodsInfos?: DetailedSku[] };
  preferentialLevelList?: PreferentialLevel[];
}
/** A visitor's cart, with the promotions that he chose. */
export interface GuestCalcRequest {
  goodsInfoDTOList: readonly object[];
  goodsInfoIds: readonly string[];
  goodsMarketingDTOList: readonly { goodsInfoId: string; marketingId: number }[];
}

/** A rule that makes delivery free, and the goods that count for it. */
export interface FreightCollectRequest {
  freightTemplateId: Id;
  freightTemplateType: number | string;
  providerStoreId: Id;
  freeId: Id;
  notShowProvideFlag: boolean;
  storeId: Id;
  goodsType: 0;
  /** Either the goods of the cart, or those of a purchase, with their counts. */
  goodsInfoIds?: readonly string[];
  freightGoodsInfoVOList?: readonly { goodsInfoId: string; num: number }[];
}
/** How far the goods are from free delivery. */
export interface FreightCollectInfo {
  /** 0 delivery is free, 1 something is missing, 2 there is too much. */
  freightFlag?: number;
  conditionUnit?: string;
  conditionLack?: number;
  /** The missing yuan, if the rule asks for pieces and for an amount. */
  conditionLackTow?: number;
  totalNum?: number;
  totalAmount?: number;
}

/** A package of goods that are sold together. */
export interface MarketingSuit {
  marketingSuitsGoodsInfoDetailVO?: {
    marketingId: Id;
    marketingName?: string;
    mainImage?: string;
    /** The price of the whole package, and the most that it saves, in yuan. */
    suitsPrice?: number;
    suitsNoNeedPrice?: number;
  };
  /** The server writes `goodInfoId` here, without the "s" of `goodsInfoId`. */
  suitsRelationGoodsInfoVOList?: { goodInfoId: string }[];
}
export interface SuitsResponse {
  marketingMoreGoodsInfoResponseList?: MarketingSuit[];
}

/** The threshold that an order has to reach, in yuan or in pieces. */
interface Threshold {
  fullAmount?: number | null;
  fullCount?: number | null;
}
export interface GiftLevel extends Threshold {
  giftLevelId?: Id;
  /** 0: all of the gifts; otherwise the buyer chooses one. */
  giftType?: number;
  fullGiftDetailList?: { productId: string; productNum?: number }[];
}
/** The gifts of a promotion, by level. */
export interface GiftsResponse {
  levelList?: GiftLevel[] | null;
  giftList?: DetailedSku[] | null;
}

export interface PreferentialLevel extends Threshold {
  preferentialLevelId?: Id;
  /** 0: all of the goods; otherwise the buyer chooses one. */
  preferentialType?: number;
  preferentialDetailList?: { goodsInfoId: string; preferentialAmount?: number }[];
}
/** The goods that are offered at a special price beside other goods, by level. */
export interface PreferentialResponse {
  preferentialLevelList?: PreferentialLevel[] | null;
  goodsInfoVOList?: DetailedSku[] | null;
}

export interface FullCouponLevel {
  giftLevelId?: Id;
  marketingId?: Id;
  fullAmount?: number;
  fullReturnDetailList?: { couponId: string }[];
}

export interface FlashSaleCateListResponse {
  flashSaleCateVOList?: { cateId: Id; cateName?: string }[];
}
export interface FlashSaleSettingResponse {
  /** The banners as JSON; absent when there are none. */
  imgJSON?: string;
}
export interface FlashSaleSceneListResponse {
  /** `status` is a text to show. */
  flashSaleActivityVOList?: { activityDate: string; activityTime: string; status?: number | string }[];
  /** The scene that is running or comes next. */
  recentDate?: string;
  recentTime?: string;
}
export interface FlashSaleInfoRequest {
  flashSaleGoodsId: Id;
}
/** A buyer's rush for goods of a flash sale, with the count that he wants. */
export interface FlashSaleRush {
  flashSaleGoodsId: Id;
  goodsInfoId?: string;
  flashSaleGoodsNum?: number;
}
export interface FlashSaleInfoResponse {
  price?: number;
  specText?: string;
  /** 1: delivery is free. */
  postage?: number;
  goods?: Pick<GoodsVO, 'goodsImg' | 'goodsName'>;
  goodsInfo?: Pick<GoodsInfoVO, 'goodsInfoId' | 'goodsInfoName' | 'pluginType'>;
}
export interface PromotionGoodsRequest extends PageRequest {
  /** 0 on sale now, 1 still to come. */
  promotionStatus?: number;
}
export interface FlashSaleGoodsRequest extends PageRequest {
  activityDate?: string;
  activityTime?: string;
  cateId?: Id;
}
export interface FlashSaleGoodsVO {
  id?: Id;
  goodsInfoId?: string;
  stock?: number;
  minNum?: number;
  maxNum?: number;
  salesVolume?: number;
  price?: number;
  flashSaleGoodsId?: Id;
  /** When the flash sale begins; it lasts two hours. */
  activityFullTime?: Time;
  endTime?: Time;
}
/** Goods of a flash sale in a list, with the data of the goods. */
export interface ListedRush extends FlashSaleGoodsVO {
  id: Id;
  startTime?: Time;
  specText?: string;
  goodsInfo?: GoodsInfoVO;
  goods?: Pick<GoodsVO, 'goodsImg'>;
}
export interface FlashSaleGoodsPageResponse {
  flashSaleGoodsVOPage?: PageResult<ListedRush>;
}
export interface FlashSaleInProgressResponse {
  flashSaleGoodsVOS?: FlashSaleGoodsVO[];
  serverTime?: string;
}

export interface GrouponSettingPageResponse {
  grouponSettingVO?: {
    id?: string;
    /** The centre's advertisements as JSON. */
    advert?: string;
    /** Rich text. */
    rule?: string;
    goodsAuditFlag?: number;
  };
}
export interface GrouponCateListResponse {
  /** `defaultCate` 1: the category that is shown first. */
  grouponCateVOList?: { grouponCateId: string; grouponCateName?: string; defaultCate?: number }[];
}

/** An offer to buy goods at a lower price in a group. */
export interface GrouponActivityVO {
  grouponActivityId?: string;
  /** Persons in a complete group. */
  grouponNum?: number;
  alreadyGrouponNum?: number;
  startTime?: string;
  endTime?: string;
  goodsId?: string;
  goodsName?: string;
  storeId?: Id;
  storeName?: string;
  grouponCateId?: string;
}

/** `grouponStatus`: whether a group still waits for members. */
export const GrouponStatus = { WAITING: 1, COMPLETE: 2, FAILED: 3 } as const;

/** One group of buyers. */
export interface GrouponInstanceVO {
  grouponNo?: string;
  grouponActivityId?: string;
  /** The buyer who opened it. */
  customerId?: string;
  grouponNum?: number;
  joinNum?: number;
  grouponStatus?: number;
  createTime?: string;
  endTime?: string;
  completeTime?: string;
}
export interface GrouponInstanceWithCustomerInfoVO extends GrouponInstanceVO {
  customerName?: string;
  headimgurl?: string;
}
export interface GrouponInstancePageWithCustomerInfoResponse {
  grouponInstanceVOS?: PageResult<GrouponInstanceWithCustomerInfoVO>;
}
export interface GrouponInstanceByActivityIdResponse {
  customerName?: string;
  grouponInstance?: GrouponInstanceVO;
}
export interface GrouponActivityRequest extends PageRequest {
  grouponActivityId?: string;
  grouponStatus?: number;
}
export interface GrouponOrderStatusGetByOrderIdResponse {
  status?: number;
}

export interface GrouponDetailVO {
  /** The SKU that the group buys. */
  goodInfoId?: string;
  grouponActivity?: GrouponActivityVO;
  /** The server's code of what the present user may do with the group, or with the offer. */
  grouponDetailOptStatus?: number;
  customerVOList?: { headimgurl?: string }[];
  /** The group that the present user is in. */
  tradeGroupon?: { grouponNo?: string };
}
/** A group or an offer, with all data of its goods. */
export interface GrouponDetail extends SkuDetail {
  grouponDetails?: GrouponDetailVO;
  grouponInstanceList?: GrouponInstanceWithCustomerInfoVO[];
}

/** Opens a group, or joins the one with this `grouponNo`. */
export interface GrouponBuyRequest {
  goodsInfoId: string;
  openGroupon: boolean;
  grouponNo?: string | null;
  customerId?: string;
  buyCount?: number;
}

export interface GrouponCenterRequest extends PageRequest {
  grouponCateId?: string;
  goodsName?: string;
  sticky?: boolean;
}
export interface GrouponCenterVO {
  goodsId: string;
  goodsInfoId: string;
  goodsImg?: string;
  goodsName?: string;
  grouponActivityId?: string;
  grouponNum?: number;
  alreadyGrouponNum?: number;
  grouponPrice?: number;
  marketPrice?: number;
}
export interface GrouponCenterListResponse {
  grouponCenterVOList?: PageResult<GrouponCenterVO>;
}

/** A time as the server sends it. */
export type Time = string | number | null;

/** An appointment sale: buyers make an appointment first, and buy later. */
export interface AppointmentSaleVO {
  id?: Id;
  /** 1: buyers without an appointment may buy, too. */
  appointmentType?: number;
  appointmentSaleGood?: { id?: Id; goodsInfoId?: string };
  deliverTime?: Time;
  appointmentStartTime?: Time;
  appointmentEndTime?: Time;
  snapUpStartTime?: Time;
  snapUpEndTime?: Time;
}

/** A customer's appointment to buy goods. */
export interface AppointmentRecordVO {
  id: Id;
  goodsInfo?: DetailedSku;
  appointmentSaleInfo?: AppointmentSaleVO;
}
export interface AppointmentPageResponse {
  appointmentRecordPage?: PageResult<AppointmentRecordVO>;
}

/** Goods that are paid before they are available: in full (`bookingType` 0), or with a deposit first (1). */
export interface BookingSaleVO {
  id?: Id;
  bookingType?: number;
  /** `bookingCount`: the number of pieces on sale. `handSelPrice`: the deposit for one piece. */
  bookingSaleGoods?: { id?: Id; bookingCount?: number; handSelPrice?: number };
  tailStartTime?: Time;
  tailEndTime?: Time;
  deliverTime?: Time;
  bookingStartTime?: Time;
  bookingEndTime?: Time;
  handSelStartTime?: Time;
  handSelEndTime?: Time;
}

export const promotionsRequests = {
  'GET /snapupbase/:goodsId/isInProgress': extra(record<FlashSaleInProgressResponse>()),
  'GET /bookingsale/:skuId/isInProgress': extra(record<{ bookingSaleVO?: BookingSaleVO }>()),
  'GET /marketing/:marketingId': record<MarketingVO>(),
  /** 1: it has not begun, 2: there is no such promotion. */
  'GET /marketing/check/:marketingId': record<{ activityValidity: number }>(),
  'POST /freight/purchaseInfo': record<{ skuIdList: string[] }, FreightCollectRequest>('reads'),
  'POST /freight/collectPageInfo': record<FreightCollectInfo, FreightCollectRequest>('reads'),
  'POST /marketing/getGoodsInfoShowSuitGoodsDetail': value<unknown, object>('reads'),
  'POST /marketing/getMoreSuitsInfo': extra(record<SuitsResponse, GoodsInfoIdRequest>('reads')),
  'POST /marketing/login/getMoreSuitsInfo': extra(
    record<SuitsResponse, GoodsInfoIdRequest & { storeId?: Id }>('reads'),
  ),
  'GET /gift/unLogin/:marketingId': record<GiftsResponse>(),
  'GET /marketing/preferential/:marketingId': record<PreferentialResponse>(),
  'GET /marketing/preferential/unLogin/:marketingId': record<PreferentialResponse>(),
  'GET /flashsale/cateList': extra(record<FlashSaleCateListResponse>()),
  'GET /flashsale/get-setting': extra(record<FlashSaleSettingResponse>()),
  'GET /flashsale/get-promotion-setting': extra(record<FlashSaleSettingResponse>()),
  'POST /flashsale/promotion/goodsList': record<FlashSaleGoodsPageResponse, PromotionGoodsRequest>('reads'),
  'POST /flashsale/delFlashSaleGoodsQualifications': value<unknown, FlashSaleRush>(),
  /** Absent until it is the buyer's turn. */
  'POST /flashsale/getFlashSaleGoodsQualifications': value<{ flashSaleGoodsId?: Id }, FlashSaleRush>('reads'),
  'POST /flashsale/getFlashSaleInfo': record<FlashSaleInfoResponse, FlashSaleInfoRequest>('reads'),
  'POST /flashsale/goodsList': record<FlashSaleGoodsPageResponse, FlashSaleGoodsRequest>('reads'),
  'POST /flashsale/rushToBuyFlashSaleGoods': record<Partial<PurchaseSnapshot>, FlashSaleRush>(),
  'GET /flashsale/sceneList': record<FlashSaleSceneListResponse>(),
  'POST /flashsale/updateFlashSaleGoodsOrderNum': value<unknown, object>(),
  'GET /flashsalebase/:goodsId/isInProgress': extra(record<FlashSaleInProgressResponse>()),
  'GET /groupon/setting/info': record<GrouponSettingPageResponse>(),
  'POST /groupon/order/check/:orderId': extra(record<GrouponOrderStatusGetByOrderIdResponse>('reads')),
  'POST /groupon/order/query/activity/:grouponNo': record<GrouponActivityVO>('reads'),
  'GET /groupon/grouponInstanceInfo/:grouponNo': record<GrouponInstanceWithCustomerInfoVO>(),
  'POST /groupon/instance/page': record<GrouponInstancePageWithCustomerInfoResponse, GrouponActivityRequest>('reads'),
  'GET /groupon/invite/add/group/:grouponNo': value<string>(),
  'POST /groupon/latest/instance': extra(record<GrouponInstanceByActivityIdResponse, GrouponActivityRequest>('reads')),
  /** Refuses buyers who can't open or join the group. */
  'POST /groupon/vaildateGrouponStatusForOpenOrJoin': value<unknown, GrouponBuyRequest>('reads'),
  'POST /optimization/trade/groupon-buy': value<unknown, GrouponBuyRequest>(),
  'GET /goods/groupon/goods-detail/spu/:skuId': record<GrouponDetail>(),
  'GET /goods/unLogin/groupon/goods-detail/spu/:skuId': record<GrouponDetail>(),
  'POST /groupon/center/list': record<GrouponCenterListResponse, GrouponCenterRequest>('reads'),
  'GET /groupon/cate/list': extra(record<GrouponCateListResponse>()),
  'GET /test/grouponInstanceInfo/:grouponNo': record<GrouponInstanceVO>(),
  'GET /testmq/grouponInstanceInfo/:grouponNo': record<GrouponInstanceVO>(),
  'POST /appointmentsale/appointmentSalePage': record<AppointmentPageResponse, PageRequest>('reads'),
  'POST /appointmentsale/getAppointmentSaleGoodsQualifications': value<unknown, object>('reads'),
  'POST /appointmentsale/getAppointmentSaleInfo': value<unknown, object>('reads'),
  'POST /appointmentsale/rushToAppointmentGoods': value<unknown, object>(),
  'POST /appointmentsale/rushToAppointmentSaleGoods': value<
    unknown,
    { appointmentSaleId?: Id; skuId?: string; addressId: string }
  >(),
  'GET /appointmentsale/:skuId/isInProgress': extra(record<{ appointmentSaleVO?: AppointmentSaleVO }>()),
  'GET /appointmentsale/:skuId/isSubscriptionFlag': record<{ subscriptionFlag?: boolean }>(),
};
