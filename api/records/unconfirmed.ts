import type { CycleDelivery } from './checkout';
import type { Id, PageRequest, PageResult } from './common';
import type { CommunityActivityResponse, CommunityLeaderStatisticsVO } from './community';
import type { RegionRequest } from './customers';
import type { FreightInfo, GoodsProperties } from './goods';
import type { IntegrationPayRequest } from './money';
import type { FullCouponResponse, GrouponDetail } from './promotions';
import { extra, list, record, value } from './request';
import type { SuitBuyRequest } from './trade';

/** Whether a SKU may be sold to the address: fields of its record whose names nobody has told us. */
export interface RestrictedSale {
  /** 1: it can't be had there. */
  isShowTips?: number;
  /** Why not everybody may buy it. */
  showTipsText?: string;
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
interface CycleWish {
  skuId: string;
  deliveryCycleNum: number;
  deliveryDate: string;
}
/** `status` 1: what a sale has left over can be bought at its usual price. */
interface AfterSale {
  status?: number;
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
interface SeenGoods {
  goodsIds?: string[];
}

/**
 * Requests whose place on the server nobody has told us: we chose it after their neighbours. Their paths, verbs and
 * bodies are to be confirmed with the server's developers.
 */
export const unconfirmedRequests = {
  /** A JPEG picture in Base64. The server spells the path so. */
  'POST /aliimage/seachimage': record<SeenGoods, { image: string }>('reads'),
  'POST /aliimage/barcode': record<SeenGoods, { barcode: string; format: string }>('reads'),
  'DELETE /site/clearLoseGoods?req': value<unknown, RegionRequest>(),
  'GET /communityLeader/statistics': record<CommunityLeaderStatisticsVO>(),
  'GET /leader/communityActivity/:activityId': record<CommunityActivityResponse>(),
  'GET /customer/communityActivity/:activityId': record<CommunityActivityResponse>(),
  'POST /communityActivity/trade/page': record<PageResult<CommunityMemberOrder>, MemberOrdersRequest>('reads'),
  'POST /communityAssistRecord/add': value<unknown, { activityId: string }>(),
  'POST /leader/communityActivity/notifyPickup/:activityId': value(),
  'POST /community/trade/deliver/:tid': value(),
  'GET /goods/goodsProperty/:goodsId': extra(record<GoodsProperties>()),
  'POST /goods/freightInfo': extra(record<FreightInfo, FreightQuestion>('reads')),
  /** When an outside source delivers to the address. */
  'POST /goods/vop/promise': extra(record<{ promiseTips?: string }, OutsideDelivery>('reads')),
  /** The page with the reviews of an outside source. */
  'POST /goods/vop/appraise': value<string, { skuId: string; hiddenH5Nav: boolean }>('reads'),
  'GET /iep/setting': extra(record<EnterpriseSetting>()),
  /** The rules of appointment sales, then those of presales, as HTML. */
  'GET /appointmentsale/rules': list<{ content?: string }>(),
  'GET /flashsale/isOriginalPrice': extra(record<AfterSale>()),
  'GET /snapup/isOriginalPrice': extra(record<AfterSale>()),
  'GET /marketing/fullCoupon/:marketingId': record<FullCouponResponse>(),
  'GET /goods/groupon/detail/:grouponNo': record<GrouponDetail>(),
  'POST /pay/integrationPay': value<unknown, IntegrationPayRequest>(),
  /** The days that follow from the first one. */
  'POST /buyCycle/create/plan': record<{ plans?: CycleDelivery[] }, CycleWish>('reads'),
  /** `num` comes with each delivery. */
  'POST /optimization/trade/cycle-buy': value<unknown, CycleWish & { num: number; marketingId?: Id }>(),
  'POST /optimization/trade/suit-buy': value<unknown, SuitBuyRequest>(),
  'POST /optimization/trade/bargain-buy': value<unknown, { bargainId: Id }>(),
};
