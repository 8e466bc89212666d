import type { PageRequest, PageResult } from './common';
import type { GrouponInstanceVO } from './promotions';
import { bare, extra, list, record, value } from './request';

/** The stage that an order has reached. */
export type FlowState =
  /** Awaits the seller's review. */
  | 'INIT'
  /** Its group is still forming. */
  | 'GROUPON'
  /** Approved: awaits payment, then delivery. */
  | 'AUDIT'
  | 'WAIT_PAY_EARNEST'
  | 'WAIT_PAY_TAIL'
  | 'DELIVERED_PART'
  | 'DELIVERED'
  /** The buyer has received it. */
  | 'CONFIRMED'
  | 'COMPLETED'
  | 'VOID';
export type PayState = 'NOT_PAID' | 'UNCONFIRMED' | 'PAID' | 'PAID_EARNEST';
export type DeliverStatus = 'NOT_YET_SHIPPED' | 'PART_SHIPPED' | 'SHIPPED' | 'FAIL';

export interface TradeState {
  flowState: FlowState;
  payState: PayState;
  deliverStatus: DeliverStatus;
  /** When the order was placed: `createdAt` reads it. */
  createTime?: string;
  /** When the rest of a deposit sale can be paid. */
  tailStartTime?: string;
  tailEndTime?: string;
  /** Why the order is void. */
  obsoleteReason?: string;
}

/** Goods of an order or of a purchase: bought, given with it, or bought at a special price with it. */
export interface TradeItemVO {
  skuId: string;
  skuName: string;
  pic?: string;
  specDetails?: string;
  unit?: string;
  num: number;
  /** Yuan for one piece. */
  price: number;
  /** Shown in place of `price` where goods were bargained for. */
  originalPrice?: number;
  bargainPrice?: number;
  /** For one piece at the buyer's level; it counts against the thresholds of promotions. */
  levelPrice?: number;
  /** Points that one piece costs beside its price. */
  buyPoint?: number;
  /** For goods that cost points alone. */
  pointsGoodsId?: string;
  /** The line's share of what is paid for the order. */
  splitPrice?: number;
  /** Points paid for the line; in orders of the points mall for one piece. */
  points?: number;
  /** The amount that welfare-point cards have paid for it. */
  fudianCardPrice?: number;
  /** The amount that gift cards have paid for it. */
  giftCardPrice?: number;
  /** The line's share of the rest of a deposit sale. */
  tailPrice?: number;
  cateId?: number;
  storeId?: number;
  /** The promotion that gave a gift, or sold goods at a special price. */
  marketingId?: number;
  /** Promotions that the line takes part in. */
  marketingIds?: number[];
  marketingLevelIds?: number[];
  isFlashSaleGoods?: boolean;
  isAppointmentSaleGoods?: boolean;
  isBookingSaleGoods?: boolean;
  canReturnNum?: number;
  /** Why the line can't be returned. */
  noReturnReason?: string;
  /** The ids of its returns. */
  rids?: string[];
  pluginType?: number;
  /** 0 an outside goods source, 1 JD supply; absent for the mall's own goods. */
  thirdPlatformType?: number;
  thirdPlatformSubOrderId?: string;
  /** Its order at the outside source can still be cancelled. */
  cancelFlag?: boolean;
  providerSkuId?: string;
  /** The supplier that ships the goods, if the store doesn't. Such goods can't be picked up. */
  providerId?: string;
  /** 2: can't be paid with welfare points. */
  fudianLimit?: number;
  /** Deliveries of a periodic purchase. */
  buyCycleNum?: number;
  startSaleNum?: number;
  /** 2: distributors earn a commission on the goods. */
  distributionGoodsAudit?: number;
  /** A distributor's commission for the whole line, in yuan. */
  distributionCommission?: number;
  extendedAttributes?: { crossGoodsRateInfo?: { tradeTypeName?: string } };
}

export interface TradePrice {
  /** The amount that the buyer pays for the whole order; 0 when nothing is left to pay. */
  totalPrice: number;
  goodsPrice?: number;
  /** Freight. */
  deliveryPrice?: number;
  discountsPrice?: number;
  /** The deposit, and the amount that it counts for. */
  earnestPrice?: number;
  swellPrice?: number;
  /** The rest of a deposit sale. */
  tailPrice?: number;
  /** The amounts that coupons, gift cards and welfare-point cards pay. */
  couponPrice?: number;
  giftCardPrice?: number;
  fudianCardPrice?: number;
  points?: number;
  /** The amount that the points pay. */
  pointsPrice?: number;
  bargainPrice?: number;
}

/** Goods in a parcel. They have either field names of their own or those of an order's goods. */
export interface ShippingItemVO {
  skuId: string;
  itemName?: string;
  itemNum?: number;
  skuName?: string;
  num?: number;
  pic?: string;
  specDetails?: string;
  unit?: string;
}

/** A parcel. */
export interface TradeDeliverVO {
  deliverId: string;
  /** The order, or the part of it, that the parcel belongs to. */
  tradeId?: string;
  deliverTime?: string;
  thirdPlatformType?: number;
  logistics?: {
    logisticCompanyName?: string;
    logisticStandardCode?: string;
    logisticNo?: string;
    /** The consignee's number. */
    phone?: string;
    outOrderId?: string;
  };
  shippingItems?: ShippingItemVO[];
  /** Goods bought at a special price along with the order. */
  preferentialItemList?: ShippingItemVO[];
  giftItemList?: ShippingItemVO[];
  /** The person who gets the parcel. */
  consignee?: { phone?: string };
}

export interface PickupSettingVO {
  id?: number;
  storeId?: number;
  storeName?: string;
  /** Pictures, as the text of a list in JSON. */
  imageUrl?: string;
  name?: string;
  phone?: string;
  areaCode?: string;
  provinceName?: string;
  cityName?: string;
  areaName?: string;
  streetName?: string;
  pickupAddress?: string;
  /** Opening hours. */
  remark?: string;
  /** Metres. */
  distance?: number;
  longitude?: number;
  latitude?: number;
}

/** The invoice that the buyer has asked for with an order. */
export interface TradeInvoiceVO {
  /** 0 ordinary, 1 VAT special. */
  type?: number;
  projectName?: string;
  /** The address that the invoice is sent to. */
  contacts?: string;
  phone?: string;
  address?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  /** `flag` 0: made out to a person, 1: to a company. */
  generalInvoice?: { title?: string; flag?: number; identification?: string };
  specialInvoice?: {
    companyName?: string;
    identification?: string;
    phoneNo?: string;
    address?: string;
    account?: string;
    bank?: string;
  };
}

/** One delivery of a periodic purchase. */
export interface CycleDeliveryVO {
  /** "2027-01-08". */
  deliveryDate?: string;
  /** 0 to come, 1 delivered, 2 postponed, 3 moved. */
  cycleDeliveryState?: number;
}

/** An order of one store. */
export interface TradeVO {
  id: string;
  /** Shared by the orders of one purchase. */
  parentId?: string;
  tradeState: TradeState;
  paymentOrder?: 'PAY_FIRST' | 'NO_LIMIT';
  payWay?: string;
  /** The deadline for its payment. */
  orderTimeOut?: string;
  tradeItems: TradeItemVO[];
  gifts?: TradeItemVO[];
  preferential?: TradeItemVO[];
  tradePrice: TradePrice;
  supplier?: {
    storeId: number;
    storeName?: string;
    supplierId?: number;
    /** 2: a store nearby that delivers itself. */
    storeType?: number;
    isSelf?: boolean;
    contactMobile?: string;
  };
  consignee?: {
    id?: string;
    name?: string;
    phone?: string;
    detailAddress?: string;
    longitude?: number;
    latitude?: number;
  };
  /** `payTypeId` "0" online, "1" offline. */
  payInfo?: { payTypeId?: string; desc?: string };
  /** "POINTS_ORDER": bought with points alone. */
  orderType?: string;
  invoice?: TradeInvoiceVO;
  buyerRemark?: string;
  sellerRemark?: string;
  /** Addresses of attached pictures, joined by ",". */
  encloses?: string;
  deliverWay?: number;
  pickupFlag?: boolean;
  pickSettingInfo?: PickupSettingVO;
  /** The parts that a pick-up order was split into: those whose id begins with "P" are sent, the others picked up. */
  tradeVOList?: TradeVO[];
  orderTag?: { virtualFlag?: boolean; electronicCouponFlag?: boolean; buyCycleFlag?: boolean };
  returnTag?: { buyCycleFlag?: boolean };
  tradeBuyCycle?: {
    deliveryPlanS?: CycleDeliveryVO[];
    deliveryCycleNum?: number;
  };
  tradeDelivers?: TradeDeliverVO[];
  tradeMarketings?: {
    marketingId: number;
    marketingType?: number;
    subType?: number;
    skuIds?: string[];
    giftLevel?: { fullAmount?: number; fullCount?: number };
    preferentialLevelVOS?: { preferentialLevelId?: number; fullAmount?: number; fullCount?: number }[];
  }[];
  electronicCards?: { cardNumber?: string; cardPassword?: string; cardPromoCode?: string }[];
  /** `writeOffStatus` 1: the code has been used. */
  writeOffInfo?: { writeOffCode?: string; writeOffStatus?: number };
  sellPlatformType?: number;
  crossBorderFlag?: boolean;
  splitOrderFlag?: boolean;
  canReturnFlag?: boolean;
  /** A return is under way. */
  isReturn?: boolean;
  /** 1 waits for its group, 2 the group is complete, 3 it failed. */
  tradeGroupon?: { grouponOrderStatus?: number; grouponNo?: string; leader?: boolean };
  /** The group, once the order has been paid. */
  grouponInstance?: GrouponInstanceVO;
  buyerHasModifiedConsignee?: boolean;
  thirdPlatformTypes?: number[];
  isBookingSaleGoods?: boolean;
  /** 1: a deposit, then the rest. */
  bookingType?: number;
  tailNoticeMobile?: string;
  bargain?: unknown;
}

/** An order awaiting payment, with its deadline. */
export type AwaitingOrder = Pick<TradeVO, 'id'> & Partial<TradeVO>;

/** Asks for a page of a list of orders. Without a state, orders of all states are listed. */
export interface TradePageRequest extends PageRequest {
  flowState?: string;
  payState?: string;
  /** Matched with the names of the goods. */
  keywords?: string;
  /** 1 virtual goods, 2 coupons, an empty text all. */
  goodsType?: number | '';
  /** Only orders that were bought in groups. */
  grouponFlag?: boolean;
}

/** An order's parcels, with the states that show whether everything has arrived. */
export interface DeliverRecords extends Partial<Pick<TradeState, 'deliverStatus'>> {
  tradeDeliver?: TradeDeliverVO[];
  status?: FlowState;
  pickupFlag?: boolean;
  /** Part of an order that is picked up is sent. */
  ordersFlag?: boolean;
}

/** An event on a parcel's way. */
export interface TrackingVO {
  context?: string;
  time?: string;
}
interface Waybill {
  /** The carrier's standard code. */
  companyCode?: string;
  deliveryNo?: string;
}

export const tradeRequests = {
  'POST /trade/pageOptimize': record<PageResult<TradeVO>, TradePageRequest>('reads'),
  /** 0: lists show the goods of an order by their pictures, otherwise one below the other. */
  'GET /config/orderListShowType': extra(record<{ status?: number }>()),
  'GET /orderConfig/simplify': extra(record<{ buyerModifyConsigneeFlag?: boolean }>()),
  'GET /trade/cancel/:tid': value('changes'),
  /** Whether a SKU is delivered periodically. */
  'GET /goods/isBuyCycle/:skuId': value<boolean>(),
  'GET /trade/countdown/0': record<{ tradeVOList?: AwaitingOrder[] }>(),
  /** Ends the payment reminders for these orders. */
  'POST /trade/countdown/close': value(),
  'GET /trade/:tid': record<TradeVO>(),
  'PUT /trade/modifyConsigneeByBuyer': value<unknown, { tid: string; deliveryAddressId: string }>(),
  'GET /trade/deliverRecord/:tid': record<DeliverRecords>(),
  /** Confirms that everything has arrived. */
  'GET /trade/receive/:tid': value('changes'),
  'POST /trade/deliveryInfos': bare(list<TrackingVO, Waybill & { phone?: string }>('reads')),
  /** `trailUrl`: the carrier's own page, with a map. */
  'POST /trade/deliveryInfoMapTrack': bare(
    record<{ data?: TrackingVO[]; trailUrl?: string }, Waybill & { tradeId?: string }>('reads'),
  ),
  /** The tracking of parcels that an outside source has sent. */
  'POST /logisticsLog/channel/deliveryInfos': record<
    { logisticsDetailList?: TrackingVO[] },
    { bizUid?: string | null; orderId?: string; thirdPlatformType?: number | string }
  >('reads'),
  'GET /trade/buyCyclePlan/:tid': list<CycleDeliveryVO>(),
  'GET /trade/deliverRecord/:tid/:type': value(),
  'GET /points/trade/deliverRecord/:tid/:type': value(),
  'GET /trade/invoice/:tid/:type': record<TradeInvoiceVO>(),
  'GET /trade/shipments/:tid/:deliverId/:type': record<TradeDeliverVO>(),
};
