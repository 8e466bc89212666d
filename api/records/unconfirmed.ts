import type { Id, PageRequest, PageResult } from './common';
import type { CommunityActivityVO } from './community';
import type { CouponInfoVO } from './coupons';
import type { RegionRequest } from './customers';
import type { FullCouponLevel, GrouponDetail } from './promotions';
import { extra, list, record, value } from './request';

/**
 * Requests that the server's developers still have to confirm: the app assumes them after similar ones. The page
 * `docs/server-questions.md`, which is written for those developers, lists them too: change both together. Confirmed
 * requests move to the table of their area.
 */
export const unconfirmedRequests = {
  // Needed to order and to pay.
  /** Every online payment: of orders, of memberships, of credit. The answer's `context` goes to the app that pays. */
  'POST /pay/integrationPay': value<unknown, IntegrationPayRequest>(),
  'POST /optimization/trade/suit-buy': value<unknown, { marketingId: Id }>(),
  'POST /optimization/trade/bargain-buy': value<unknown, { bargainId: Id }>(),
  /** `num` comes with each delivery. */
  'POST /optimization/trade/cycle-buy': value<unknown, CyclePlanRequest & { num: number; marketingId?: Id }>(),

  // Needed by a page.
  /** The page of a group, for invited buyers: answered as GET /goods/groupon/goods-detail/spu/:skuId is. */
  'GET /goods/groupon/detail/:grouponNo': record<GrouponDetail>(),
  'GET /leader/communityActivity/:activityId': record<{ communityActivity?: CommunityActivityVO }>(),
  'GET /customer/communityActivity/:activityId': record<{ communityActivity?: CommunityActivityVO }>(),
  'POST /communityActivity/trade/page': extra(record<PageResult<CommunityMemberOrder>, MemberOrdersRequest>('reads')),
  'GET /communityLeader/statistics': record<CommunityLeaderStatisticsVO>(),
  'POST /leader/communityActivity/notifyPickup/:activityId': value(),
  'POST /community/trade/deliver/:tid': value(),
  /** The days that follow from the first one. */
  'POST /buyCycle/create/plan': record<{ plans?: CycleDay[] }, CyclePlanRequest>('reads'),
  'GET /marketing/fullCoupon/:marketingId': record<FullCouponResponse>(),
  'DELETE /site/clearLoseGoods?req': value<unknown, RegionRequest>(),
  'POST /aliimage/barcode': record<SeenGoods, { barcode: string; format: string }>('reads'),

  // These only add to a page.
  'GET /goods/goodsProperty/:goodsId': extra(record<GoodsProperties>()),
  'POST /goods/freightInfo': extra(record<FreightInfo, FreightQuestion>('reads')),
  'GET /iep/setting': extra(record<EnterpriseSetting>()),
  /** When an outside source delivers to the address. */
  'POST /goods/vop/promise': extra(record<{ promiseTips?: string }, OutsideDelivery>('reads')),
  /** The page with the reviews of an outside source. */
  'POST /goods/vop/appraise': extra(value<string, { skuId: string; hiddenH5Nav: boolean }>('reads')),
  /** The rules of appointment sales, then those of presales, as HTML. */
  'GET /appointmentsale/rules': list<{ content?: string }>(),
  'GET /flashsale/isOriginalPrice': extra(record<AfterSale>()),
  'GET /snapup/isOriginalPrice': extra(record<AfterSale>()),
  /** The parcels that are on their way to the buyer. His own page shows them at its top. */
  'GET /logisticsLog/list': record<{ logisticsList?: LogisticsLog[] }>(),
  'POST /communityAssistRecord/add': extra(value<unknown, { activityId: string }>()),
};

/** What the app pays with. */
type PayChannel = 'WX_APP' | 'ALI_APP' | 'LAKALA_ALI' | 'UNION_CLOUD_APP' | 'BALANCE' | 'CREDIT';
export interface IntegrationPayRequest {
  /** The number of an order, or the common one of all orders of a purchase; or of a membership, or of a repayment of credit. */
  id: string;
  payChannelType: PayChannel;
  /** The `id` of the chosen row of POST /pay/items/APP. */
  channelItemId?: number;
  /** 2: a phone's app. */
  terminal?: number;
  /** Empty, with UNION_CLOUD_APP and for repayments. */
  openid?: string;
  /** 2, with LAKALA_ALI alone. */
  lakalaChannelItem?: number;
  /** The digest of the pay password, with BALANCE and CREDIT. */
  payPassword?: string;
}

/** Whether a SKU may be sold to the address. The names of these fields are assumed. */
export interface RestrictedSale {
  /** 1: it can't be had there. */
  isShowTips?: number;
  /** Why not everybody may buy it. */
  showTipsText?: string;
}

/** What sending a SKU to an address costs, in words. */
export interface FreightInfo {
  freightDescribe?: string;
  /** With more goods the delivery would be free. */
  collectFlag?: boolean;
  freightTemplateId?: Id;
  freightTemplateType?: number;
  providerStoreId?: Id;
  freeId?: Id;
}
interface OutsideDelivery extends RegionRequest {
  goodsInfoId: string;
  num: number;
  flashSaleGoodsId?: Id;
}
interface FreightQuestion extends RegionRequest {
  goodsInfoId: string;
  num: number;
  price: number;
  cityName: string;
}
/** How the mall calls its price for enterprises, and their logo as JSON of a list of pictures. */
interface EnterpriseSetting {
  iepSettingVO?: { enterpriseCustomerName?: string; enterpriseCustomerLogo?: string; enterprisePriceName?: string };
}
/** When goods that are bought periodically come: how often, and for the first time. */
interface CyclePlanRequest {
  skuId: string;
  deliveryCycleNum: number;
  deliveryDate: string;
}
/** One delivery of them. */
interface CycleDay {
  deliveryDate?: string;
}
/** `status` 1: what a sale has left over can be bought at its usual price. */
interface AfterSale {
  status?: number;
}

/** What can be said of goods, in words or by choice. */
export interface GoodsProperties {
  goodsPropertyVOList?: { propId: Id; propName?: string; propType?: number; propCharacter?: number }[];
  /** The chosen ones of given values. */
  goodsPropertyDetailVOList?: { propId: Id; detailName?: string }[];
  /** Other values, by the property's type. Several provinces or countries are joined by commas. */
  goodsPropertyDetailRelVOList?: {
    propId: Id;
    propValueText?: string;
    propValueDate?: string;
    propValueProvince?: string;
    propValueCountry?: string;
  }[];
  provinceVOList?: { addrId: Id; addrName?: string }[];
  countryVOList?: { id: Id; name?: string }[];
}
/** The coupons that a promotion returns, by level: `fullReturnLevelList` of promotions has the same levels. */
export interface FullCouponResponse {
  levelList?: FullCouponLevel[];
  returnList?: CouponInfoVO[];
}
/** The latest news of a parcel. */
export interface LogisticsLog {
  id: string;
  /** The order. */
  tradeId?: string;
  deliverId?: string;
  goodsImg?: string;
  /** 0 on its way, 3 received, and so on. */
  state?: number | string;
  /** In words, for the buyer. */
  context?: string;
  /** "2024-03-05 14:08:09", or milliseconds. */
  time?: string | number;
}

/** What a leader has done for his neighbours: counts, and amounts in yuan. */
export interface CommunityLeaderStatisticsVO {
  assistOrderNum?: number;
  assistOrderTotal?: number;
  commissionReceivedPickup?: number;
  commissionReceivedAssist?: number;
  pickupServiceOrderNum?: number;
  pickupServiceOrderTotal?: number;
}
/** What a neighbour has ordered in a leader's activity. */
export interface CommunityMemberOrder {
  id?: string;
  tradeId?: string;
  /** Its number within the activity. */
  communityOrderNo?: Id;
  customerName?: string;
  tradeItems?: { skuName?: string; spuName?: string; specDetails?: string; num?: number }[];
}
interface MemberOrdersRequest extends PageRequest {
  activityId: string;
  activityType: string;
}

/** Goods that a picture or a barcode has led to. */
export interface SeenGoods {
  goodsIds?: string[];
}
