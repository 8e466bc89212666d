import type { Id } from './common';
import type { RegionRequest } from './customers';
import { list, record, value } from './request';
import type { TradeItemVO } from './trade';

/** A promotion that the buyer takes, with what it gives and offers. */
export interface TradeMarketing {
  marketingId: number;
  marketingLevelId?: number | null;
  /** The bought goods that take part. */
  skuIds: string[];
  giftSkuIds?: string[];
  /** Goods bought at the promotion's special price. */
  preferentialSkuIds?: string[];
}

/** Goods bought in an appointment sale or a presale carry its id and its mark. */
interface SaleLine {
  appointmentSaleId?: Id;
  isAppointmentSaleGoods?: boolean;
  bookingSaleId?: Id;
  isBookingSaleGoods?: boolean;
}

/** What the cart buys: the server makes the purchase snapshot from it. */
export interface TradeConfirmRequest {
  /** Region ids joined by "|", or an address's own id. */
  addressId: string | null;
  areaId: number | null;
  detailAddress: string | null;
  /** Also when promotions have changed meanwhile. */
  forceConfirm: boolean;
  tradeItems: ({ skuId: string; num: number; pluginType?: number } & SaleLine)[];
  tradeMarketingList: TradeMarketing[];
}

/** What is bought at once from the goods detail. */
export interface ImmediateBuyRequest {
  tradeItemRequests: ({ skuId: string; num: number; marketingId?: Id } & SaleLine)[];
  addressId?: string;
  detailAddress?: string;
  forceConfirm?: boolean;
}

/** What one store sells in a purchase. */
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
  /** What the promotions take off. */
  discountsPrice?: { amount: number; type?: number }[];
  tradeConfirmMarketingList?: TradeMarketing[];
  deliveryType?: number;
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
  /** The goods need no delivery. */
  isVirtualGoods: boolean;
  /** Of a presale; with `isBookingSaleGoods` only the deposit is paid now. */
  isPresale: boolean;
  isBookingSaleGoods: boolean;
  isAppointmentSaleGoods: boolean;
  /** The buyer opens (true) or joins a group. */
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
  totalPrice2: number;
  orderTagVO: { buyCycleFlag?: boolean; virtualFlag?: boolean };
}

/** What the buyer chose for one store's order. */
export interface StoreCommitInfo {
  storeId: number;
  payType: number;
  /** -1 none, 0 ordinary, 1 VAT special. */
  invoiceType: number;
  generalInvoice: { flag?: string; title?: string; identification?: string };
  specialInvoice: { id?: Id };
  specialInvoiceAddress: boolean;
  invoiceAddressId?: string;
  invoiceAddressDetail: string;
  invoiceAddressUpdateTime?: string;
  invoiceProjectId: string;
  invoiceProjectName: string;
  invoiceProjectUpdateTime?: string;
  buyerRemark: string;
  encloses: string;
  /** 1 express. */
  deliverWay: number;
  couponCodeId?: string;
  freightCouponCodeId?: string;
}

/** Turns the purchase snapshot into orders. */
export interface CommitRequest {
  /** Absent for goods that need no delivery. */
  consigneeId?: string;
  storeCommitInfoList: StoreCommitInfo[];
  /** The platform's coupon. */
  commonCodeId?: string;
  points?: number;
  fudianCardItemCommitList?: object[];
  tailNoticeMobile?: string;
  /** Also when something has changed since the buyer saw it. */
  forceCommit: boolean;
}

/** An order that was just made, with what is to be paid now. */
export interface CommittedTrade {
  tid: string;
  /** Shared by the orders of one purchase. */
  parentTid: string;
  price: number;
  orderTimeOut?: string;
  crossBorderFlag?: boolean;
  isBookingSaleGoods?: boolean;
}

/** What one store would send, to be told what that costs. */
export interface FreightTradeParam {
  supplier: { storeId: number; freightTemplateType?: number };
  consignee: RegionRequest;
  deliverWay: number;
  tradePrice: { totalPrice: number };
  oldTradeItems: TradeItemVO[];
  oldGifts: TradeItemVO[];
  oldPreferential: TradeItemVO[];
  /** Picked up by the buyer. */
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
  /** With `collectFlag` more goods would make the delivery of these free. */
  freightInfo?: { collectFlag?: boolean; skuIdList?: string[]; freightDescribe?: string }[];
}

export const checkoutRequests = {
  'PUT /optimization/trade/confirm': value<unknown, TradeConfirmRequest>(),
  'POST /optimization/trade/immediate-buy': value<unknown, ImmediateBuyRequest>(),
  'GET /optimization/trade/purchase': record<PurchaseSnapshot>(),
  'POST /optimization/trade/commit': list<CommittedTrade, CommitRequest>(),
  'POST /trade/getFreight/new': list<FreightVO, FreightRequest>('reads'),
};
