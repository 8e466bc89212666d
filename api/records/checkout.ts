import type { Id, PageResult } from './common';
import type { CouponCodeVO } from './coupons';
import type { RegionRequest } from './customers';
import type { GoodsInfoVO } from './goods';
import { list, record, value } from './request';
import type { StoreVO } from './stores';
import type { PickupSettingVO, TradeItemVO } from './trade';
import type { FreightInfo } from './unconfirmed';

/** A promotion that the buyer uses, with its gifts and special offers. */
export interface TradeMarketing {
  marketingId: number;
  marketingLevelId?: number | null;
  /** The bought goods that take part. */
  skuIds: string[];
  giftSkuIds?: string[];
  /** Goods bought at the promotion's special price. */
  preferentialSkuIds?: string[];
  marketingType?: number;
  marketingDesc?: string;
}

/** One delivery of a periodic purchase. */
export interface CycleDelivery {
  deliveryDate?: string;
}

/** The server's proposal for goods that can be bought periodically. */
export interface CyclePlanResponse {
  tradeBuyCycleVO?: Pick<TradeBuyCycleVO, 'deliveryCycle' | 'deliveryCycleDay'> & {
    /** The lowest number of deliveries. */
    minCycleNum?: number;
    plans?: CycleDelivery[];
    /** The last day for the first delivery. */
    deliveryEndDate?: string;
  };
  storeVO?: Partial<StoreVO>;
  tradeItemVO?: Partial<TradeItemVO>;
}

/** The plan of a periodic purchase. */
export interface TradeBuyCycleVO {
  /** 1 daily, 2 and 4 weekly, 3 and 5 monthly. */
  deliveryCycle?: number;
  /** How many deliveries. */
  deliveryCycleNum?: number;
  /** Days of the week (1 is Monday) or of the month, joined by ",". */
  deliveryCycleDay?: string;
  deliveryPlanS?: CycleDelivery[];
}

/** Goods of an appointment sale or a presale carry the sale's id and its flag. */
interface SaleLine {
  appointmentSaleId?: Id;
  isAppointmentSaleGoods?: boolean;
  bookingSaleId?: Id;
  isBookingSaleGoods?: boolean;
}

/** The goods to buy from the cart. The server makes the purchase snapshot from them. */
export interface TradeConfirmRequest {
  /** Region ids joined by "|", or an address's own id. */
  addressId: string | null;
  areaId: number | null;
  detailAddress: string | null;
  /** Continue also if promotions have changed meanwhile. */
  forceConfirm: boolean;
  tradeItems: ({ skuId: string; num: number; pluginType?: number } & SaleLine)[];
  tradeMarketingList: TradeMarketing[];
}

/** Goods that are bought at once from their detail page. */
export interface ImmediateBuyRequest {
  tradeItemRequests: ({ skuId: string; num: number; marketingId?: Id } & SaleLine)[];
  addressId?: string;
  detailAddress?: string;
  forceConfirm?: boolean;
}

/** One store's part of a purchase. */
export interface TradeConfirmItem {
  supplier: {
    storeId: number;
    supplierId: number;
    storeName: string;
    /** The platform's own store. */
    isSelf: boolean;
    freightTemplateType: number;
  };
  tradeItems: TradeItemVO[];
  gifts?: TradeItemVO[];
  /** Goods bought at a promotion's special price. */
  preferential?: TradeItemVO[];
  tradePrice: { goodsPrice: number; totalTax?: number; deliveryPrice?: number; totalPrice: number };
  /** The reductions by promotions. */
  discountsPrice?: { amount: number; type?: number }[];
  tradeConfirmMarketingList?: TradeMarketing[];
  deliveryType?: number;
  tradeBuyCycleVO?: TradeBuyCycleVO;
}

/** The purchase that the server holds for the buyer between the choice of goods and the order. */
export interface PurchaseSnapshot {
  tradeConfirmItems: TradeConfirmItem[];
  couponCodes: unknown[];
  goodsTotalPrice: number;
  totalTaxPrice: number;
  discountsTotalPrice: number;
  totalPrice: number;
  /** Points that the goods cost beside their price. */
  totalBuyPoint: number;
  totalCommission: number;
  /** A presale. With `isBookingSaleGoods`, only the deposit is paid now. */
  isPresale: boolean;
  isBookingSaleGoods: boolean;
  isAppointmentSaleGoods: boolean;
  /** True: the buyer opens a group; false: he joins one. */
  openGroupon: boolean;
  grouponFreeDelivery: boolean;
  suitMarketingFlag: boolean;
  isBargain: boolean;
  bargainId: Id;
  bargainTotalPrice: number;
  /** A shop-opening gift pack. */
  storeBagsFlag: boolean;
  /** 1: paid with a pick-up card, for which `totalPrice2` is the total. */
  giftCardType: number;
  pickUpCardName: string;
  /** The number of gift cards that could pay. */
  giftCardNum: number;
  totalPrice2: number;
  /** Goods with one of the last two flags need no delivery. */
  orderTagVO: { buyCycleFlag?: boolean; virtualFlag?: boolean; electronicCouponFlag?: boolean };
}

/** The buyer's choices for the order of one store. */
export interface StoreCommitInfo {
  storeId: Id;
  payType: number;
  /** -1 none, 0 ordinary, 1 VAT special. */
  invoiceType: number;
  generalInvoice: { flag?: string | number; title?: string; identification?: string };
  specialInvoice: { id?: Id | null };
  /** The invoice is sent to an address of its own. */
  specialInvoiceAddress: boolean;
  invoiceAddressId?: string;
  invoiceAddressDetail: string;
  invoiceAddressUpdateTime?: string | null;
  invoiceProjectId: string | null;
  invoiceProjectName: string;
  invoiceProjectUpdateTime?: string | null;
  buyerRemark: string;
  /** Addresses of attached pictures, joined by ",". */
  encloses: string;
  /** 1 express. */
  deliverWay: number;
  /** The place where the buyer picks the goods up. */
  pickupSettingId?: number;
  couponCodeId?: string | null;
  freightCouponCodeId?: string | null;
}

/** The amount that a welfare-point card pays for a goods line. The server misspells `skuUsePirce`. */
export interface CardUse {
  skuId: string;
  skuUsePirce: number;
}

/** Turns the purchase snapshot, or the rest of a deposit sale, into orders. */
export interface CommitRequest {
  /** Absent for goods that need no delivery. */
  consigneeId?: string | null;
  consigneeAddress?: string | null;
  longitude?: number | string;
  latitude?: number | string;
  storeCommitInfoList: StoreCommitInfo[];
  /** The platform's coupon. */
  commonCodeId?: string | null;
  points?: number;
  /** Welfare-point cards, and the amounts that they pay. */
  fudianCardCommitList?: { activityCustomerId: Id; fudianCardItemCommitList: readonly CardUse[] }[];
  /** Gift cards, and the amounts that they pay. */
  giftCardTradeCommitVOList?: { userGiftCardId: Id; usePrice?: number }[];
  tailNoticeMobile?: string;
  isBookingSaleGoods?: boolean;
  /** Order also if something has changed since the buyer saw it. */
  forceCommit: boolean | number;
  orderSource: 'APP';
  /** Describes the recommendation that led to the goods. */
  buriedPointParams?: object;
}

/** Fixes how the rest of a deposit sale is paid. */
export interface TailCommitRequest extends CommitRequest {
  tid: string;
  baseStoreId?: Id;
  shopName?: string;
  tradeMarketingList: readonly TradeMarketing[];
}

/** An order that was just made, with the amount to be paid now. */
export interface CommittedTrade {
  tid: string;
  /** Shared by the orders of one purchase. */
  parentTid: string;
  price: number;
  orderTimeOut?: string;
  crossBorderFlag?: boolean;
  isBookingSaleGoods?: boolean;
}

/** The goods that one store would send, to ask for the delivery fee. */
export interface FreightTradeParam {
  supplier: { storeId: number; freightTemplateType?: number };
  consignee: RegionRequest;
  deliverWay: number;
  tradePrice: { totalPrice: number };
  oldTradeItems: TradeItemVO[];
  oldGifts: TradeItemVO[];
  oldPreferential: TradeItemVO[];
  /** The buyer picks the goods up. */
  pickupFlag?: boolean;
}
interface FreightRequest {
  tradeParams: FreightTradeParam[];
  /** Yuan. */
  pointsPrice?: number;
  bargain?: boolean;
  bargainId?: Id;
}
export interface FreightVO {
  storeId: number;
  deliveryPrice: number;
  /** With `collectFlag`, more goods would make the delivery of these free. */
  freightInfo?: (FreightInfo & { skuIdList?: string[] })[];
}

/** Goods lines, in the form that the pricing of coupons and of the rebate takes. */
export interface CouponTradeParam {
  supplier?: { storeId: Id; freightTemplateType?: number };
  oldTradeItems: readonly TradeItemVO[];
  oldPreferential: readonly TradeItemVO[];
}
/** The delivery fee of one store. */
export interface StoreFreight {
  storeId: Id;
  freight: number;
}

export interface CouponPricingRequest {
  couponCodeIds: readonly (string | null | undefined)[];
  points?: number;
  storeFreights?: readonly StoreFreight[];
  tradeParams?: readonly CouponTradeParam[];
}
/** The prices after the chosen coupons. */
export interface CouponPricing {
  checkGoodsInfos?: { goodsInfoId: string; splitPrice: number }[];
  checkPreferentialSku?: { goodsInfoId: string; preferentialMarketingId: Id; splitPrice: number }[];
  /** A distributor's rebate. */
  commission?: number;
  couponTotalPrice?: number;
  freightCouponTotalPrice?: number;
  /** Coupons whose threshold the order no longer reaches. */
  unreachedIds?: string[];
  couponAvailableCount?: number;
  freightCouponAvailableCount?: number;
}
interface CouponListRequest {
  purchasePrice?: number;
  /** 1 usable ones, 0 the others. */
  useStatus: 0 | 1;
  /** 0 for goods, 1 for the freight. */
  couponListType: 0 | 1;
  selectedCouponCodeIds?: readonly (string | null)[] | null;
  storeFreights?: readonly StoreFreight[];
  bookingSaleFlag?: boolean;
  tid?: string;
}

export interface PickupListRequest {
  storeId: Id;
  enableStatus: 1;
  receivingLatitude?: number | string;
  receivingLongitude?: number | string;
}

/** A gift promotion's levels and its gifts. */
export interface FullGiftVO {
  /** 4: the thresholds are amounts. */
  marketingSubType?: number;
  levelList?: FullGiftLevelVO[];
  giftList?: GoodsInfoVO[];
}
export interface FullGiftLevelVO {
  marketingId: Id;
  giftLevelId: Id;
  /** 0 all of them, 1 one of them. */
  giftType?: number;
  fullAmount?: number;
  fullCount?: number;
  fullGiftDetailList?: FullGiftDetailVO[];
}
export interface FullGiftDetailVO {
  marketingId: Id;
  giftLevelId: Id;
  giftDetailId: Id;
  productId: string;
  productNum: number;
}
interface FullGiftRequest {
  tradeItems: { skuId: string; num: number; storeId?: Id }[];
  tradeMarketingDTO: { marketingId: Id; marketingLevelId?: Id; skuIds: string[]; giftSkuIds: string[] };
  storeId?: Id;
}

/** A welfare-point card that the buyer holds. */
export interface FudianActivityCustomerVO {
  activityCustomerId: Id;
  activityId?: Id;
  activityName?: string;
  ruleId?: Id;
  /** 1: a card for special purposes, which pays for all goods or for none. */
  activityType?: number;
  activityTimeBegin?: string;
  activityTimeEnd?: string;
  activityAmount?: number;
  usedAmount?: number;
  expiredAmount?: number;
  /** The remaining amount. */
  waitAmount?: number;
  balance?: number;
  /** The company that gave it. */
  organizationName?: string;
  /** The kind of `scopeIds`: 0 or 3 SKUs, 1 categories, 2 stores. With 0 the card is for all goods. */
  ruleType?: number;
  scopeIds?: Id[];
}
interface FudianCardsRequest {
  /** 1: usable cards. */
  cardStatus: number;
  pageNum: number;
  pageSize: number;
  goodsInfoIds?: readonly string[];
  storeIds?: readonly Id[];
  goodsCateIds?: readonly Id[];
  accessType?: number;
  /** 1: at the checkout. */
  place?: number;
}

/** Refuses a purchase because one of its promotions has ended. The buyer can order without it. */
export const PROMOTION_ENDED = 'K999999';
/** Refuse a purchase because goods are sold out, withdrawn, or not for this buyer. */
export const NOT_FOR_SALE = ['K050026', 'K050027'];

export const checkoutRequests = {
  'POST /trade/verifyPurchase': value<unknown, { addressId: string }>('reads'),
  'POST /trade/getCommission': record<
    { commission?: number },
    { pointsPrice: number; tradeParams: CouponTradeParam[] }
  >('reads'),
  'POST /coupon-code/auto-select-coupons-for-confirm': record<
    { selectCoupons?: CouponCodeVO[]; selectFreightCoupons?: CouponCodeVO[] },
    { customCouponCodeIds: readonly string[]; purchasePrice: number; storeFreights?: readonly StoreFreight[] }
  >('reads'),
  'POST /coupon-code/checkout-coupons': record<CouponPricing, CouponPricingRequest>('reads'),
  'POST /trade/purchase/coupons/list': record<{ couponCodeList?: CouponCodeVO[] }, CouponListRequest>('reads'),
  'GET /customer/getPointsAvailable': record<{ pointsAvailable?: number }>(),
  'GET /gift/:marketingId/0': record<FullGiftVO>(),
  'PUT /trade/full-gift/confirm': value<unknown, FullGiftRequest>(),
  'POST /pickup/list': record<{ pickupSettingVOList?: PickupSettingVO[] }, PickupListRequest>('reads'),
  /** Whether each store, by its id, lets buyers pick their goods up. */
  'POST /pickup/batchQueryState': record<Record<string, boolean>, { storeIds: readonly Id[] }>('reads'),
  'GET /sysconfig/paysetting/get-offline-pay-setting': record<{ status?: number }>(),
  'POST /fudianactivitycustomer/page': record<
    {
      fudianActivityCustomerVOPage?: PageResult<FudianActivityCustomerVO>;
      /** The yuan that all cards together can pay now. */
      waitAmount?: number;
      /** The numbers of cards that are usable, used up, and expired. */
      waitNum?: number;
      usedNum?: number;
      expiredNum?: number;
    },
    FudianCardsRequest
  >('reads'),
  /** Completes orders that have nothing left to pay. */
  'POST /pay/default': value<unknown, { tradeIds: readonly string[] }>(),
  'PUT /optimization/trade/confirm': value<unknown, TradeConfirmRequest>(),
  'POST /optimization/trade/immediate-buy': value<unknown, ImmediateBuyRequest>(),
  'GET /optimization/trade/purchase': record<PurchaseSnapshot>(),
  'POST /optimization/trade/commit': list<CommittedTrade, CommitRequest>(),
  'POST /trade/commit/final': list<CommittedTrade, TailCommitRequest>(),
  'GET /optimization/trade/cycle/deliveryPlan/:skuId': record<CyclePlanResponse>(),
  'POST /flashsale/flashSaleGoodsCommit': list<CommittedTrade, CommitRequest>(),
  'GET /pay/gateway/isopen/APP': value<number>(),
  'POST /trade/getFreight/new': list<FreightVO, FreightRequest>('reads'),
};
