import type { Id, PageRequest, PageResult } from './common';
import type { GoodsFound, GoodsLabelVO, ListedSku } from './discovery';
import type { GoodsInfoVO, GoodsIntervalPriceVO, SkuDetail } from './goods';
import { record, value } from './request';
import type { TradePageRequest, TradeVO } from './trade';

/** A customer who resells goods for a commission. */
export interface DistributionCustomerVO {
  distributionId?: string;
  customerName?: string;
  headImg?: string;
  distributorLevelName?: string;
  /** 1: is a distributor. */
  distributorFlag?: number;
  /** 1: has been disabled. */
  forbiddenFlag?: number;
  forbiddenReason?: string;
}
export interface DistributorInfoResponse {
  distributionCustomerVO?: DistributionCustomerVO;
}

/** The mall's settings for reselling. */
export interface DistributionSettingSimVO {
  openFlag?: number;
  shopName?: string;
  shopShareImg?: string;
  shopOpenFlag?: number;
  applyFlag?: number;
  /** 0 by buying a gift pack, 1 by inviting friends. */
  applyType?: number;
  inviteOpenFlag?: number;
  inviteEnterImg?: string;
  buyRecruitEnterImg?: string;
  inviteRecruitEnterImg?: string;
  /** Rich text. */
  distributorLevelDesc?: string;
  /** Rich text. */
  performanceDesc?: string;
}
export interface DistributionSimSettingResponse {
  /** The person who invited the buyer. */
  distributionCustomerSimVO?: Pick<DistributionCustomerVO, 'customerName' | 'headImg'>;
  distributionSettingSimVO?: DistributionSettingSimVO;
}
export interface DistributorLevelByCustomerIdResponse {
  distributorLevelVO?: object;
}

/** The sales of a period, and the commission for them, in yuan. */
export interface Performance {
  customerId?: string;
  distributionId?: string;
  saleAmount?: number;
  commission?: number;
}
interface Performances<Time> {
  dataList?: (Performance & Time)[];
  totalSaleAmount?: number;
  totalCommission?: number;
}
export type DistributionPerformanceByDayQueryResponse = Performances<{ targetDate?: string }>;
export type DistributionPerformanceByLast6MonthsQueryResponse = Performances<{ targetMonth?: string }>;
/** The current month comes first. */
export interface DistributionPerformanceSummaryQueryResponse {
  dataList?: Performance[];
}
export interface DistributionPerformanceYesterdayQueryResponse {
  performanceByDayVO?: Performance & { targetDate?: string };
}
export interface DistributorRequest {
  distributionId?: string;
}
export interface PerformanceByDayRequest extends DistributorRequest {
  /** "0" the last 7 days, "1" the last 30, "2" one month. */
  dateCycleEnum?: string;
  month?: number | null;
  year?: number | null;
}

export interface RankingRequest {
  type: 'inviteCount' | 'inviteAvailableCount' | 'saleAmount' | 'commission';
}
export interface RankingVO {
  id?: string;
  customerId?: string;
  name?: string;
  img?: string;
  ranking?: string;
  inviteCount?: number;
  inviteAvailableCount?: number;
  saleAmount?: number;
  commission?: number;
}
export interface DistributionCustomerRankingResponse {
  rankingVOList?: RankingVO[];
  /** The buyer's own place. */
  distributionCustomerRankingVO?: RankingVO;
}

/** A SKU on which distributors earn a commission. */
export interface ResoldSku extends ListedSku {
  /** The server's id of the row. */
  id?: Id;
  /** 1: is in the distributor's own shop. */
  joinDistributior?: number;
  /** The id of its place in the shop. */
  distributionGoodsInfoId?: Id;
}
export interface DistributorGoodsRequest extends PageRequest {
  /** 0: the newest first. 1: the same, but the oldest first if `hideSelectedDistributionGoods` is set. */
  sortFlag?: number;
  /** Leaves out goods that are in the shop already. */
  hideSelectedDistributionGoods?: boolean;
}

/** A row of a distributor's shop: the SKU itself, or a record that holds it. */
export interface ShopRow extends Partial<ResoldSku> {
  goodsInfo?: ResoldSku;
  goodsLabelList?: readonly GoodsLabelVO[];
}
export interface ShopGoodsRequest extends PageRequest {
  keywords?: string | null;
  /** 0 the shop's own order, 1 newest, 2 and 3 price, 4 sales, 5 evaluations, 6 favourable ones, 7 favourites. */
  sortFlag?: number;
  salePriceLow?: number | null;
  salePriceHigh?: number | null;
}
export interface ShopGoodsResponse {
  esGoodsInfoPage?: PageResult<ShopRow>;
  goodsIntervalPrices?: GoodsIntervalPriceVO[];
}
/** The position of a SKU in the shop, counted from 0. */
export interface DistributorGoodsInfoDTO {
  id?: Id;
  goodsInfoId: string;
  goodsId?: string;
  storeId?: Id;
  sequence: number;
}

/** The gift packs whose buyers become distributors. */
export interface StoreBagsResponse extends Pick<DistributionSettingSimVO, 'applyFlag' | 'applyType'> {
  recruitImg?: string;
  /** Rich text. */
  recruitBuyDesc?: string;
  goodsInfos?: GoodsInfoVO[];
}

/** An order that a distributor has brought in. If `buyer.id` equals `inviteeId`, it is his own purchase. */
export interface PromotedTradeVO extends TradeVO {
  buyer?: { id?: string };
  inviteeId?: string;
  /** The side that has placed the order; "CUSTOMER" is the buyer himself. */
  platform?: string;
  /** The distributor's commission, in yuan. */
  commission?: number;
}

/** The mall's settings for inviting friends. */
export interface DistributionSettingVO
  extends Pick<DistributionSettingSimVO, 'openFlag' | 'applyFlag' | 'applyType' | 'inviteOpenFlag'> {
  /** Banner and rules (rich text) for inviting friends. */
  inviteImg?: string;
  inviteDesc?: string;
  /** Banner and rules for becoming a distributor. */
  recruitImg?: string;
  recruitDesc?: string;
  /** Banner for becoming a distributor by invitation. */
  inviteRecruitImg?: string;
  /** The pictures on the posters. */
  inviteShareImg?: string;
  recruitShareImg?: string;
}

/** The purchases that a friend or customer has made. */
interface Bought {
  orderNum?: number;
  /** Yuan. */
  amount?: number;
}
/** A friend who registered through the customer's invitation. */
export interface InviteCustomerRecordVO extends Bought {
  recordId: string;
  invitedNewCustomerName?: string;
  invitedNewCustomerAccount?: string;
  invitedNewCustomerHeadImg?: string;
  registerTime?: string;
}
/** A distributor's customer: a person who ordered through the distributor's links. */
export interface MyCustomerVO extends Bought {
  customerId: string;
  customerName?: string;
  headImg?: string;
  firstOrderTime?: string;
}
/** The numbers of friends and customers. */
export interface CountInviteCustomerResponse {
  inviteNum?: number;
  validInviteNum?: number;
  myCustomerNum?: number;
}

/** A text with pictures that distributors share. */
export interface DistributionGoodsMatterVO {
  id: string;
  /** 0: about goods, 1: about the mall. */
  matterType?: number;
  /** 0: the pictures' addresses, joined by ","; 1: a list of `MatterImage` in JSON. */
  matter?: string;
  recommend?: string;
  /** How often it was shared. */
  recommendNum?: number;
  updateTime?: string;
  goodsInfo?: ResoldSku;
}
export interface MatterImage {
  imgSrc: string;
  /** The address of a small picture over its corner. */
  linkSrc?: string;
}
export interface MatterPageRequest extends PageRequest {
  goodsInfoId?: string;
  matterType?: number;
  sortColumn?: string;
  sortRole?: 'asc' | 'desc';
}
export interface MatterPageResponse {
  distributionGoodsMatterPage?: PageResult<DistributionGoodsMatterVO>;
}

export interface DistributorGoodsInfoCountsResponse {
  counts?: number;
}
export interface DistributorGoodsInfoDeleteResponse {
  result?: number;
}

export const distributionRequests = {
  'GET /distribute/check/loginIsDistributor': value(),
  /** Whether the distributor's shop is open. */
  'GET /distribute/check/status': value<boolean>(),
  'GET /distribute/distributor-info': record<DistributorInfoResponse>(),
  'GET /distribute/getDistributorStatus': value(),
  'GET /distribute/queryOpenFlag': value(),
  'GET /distribute/sales/performance': value(),
  'POST /distribute/setting': record<DistributionSimSettingResponse, { inviteeId?: string }>('reads'),
  'GET /distribute/setting-invitor': record<DistributionSimSettingResponse>(),
  'POST /distribute/storeBags': record<StoreBagsResponse>('reads'),
  /** Refused when the SKU is in no gift pack. */
  'GET /distribute/verify/storeBags/sku/:skuId': value(),
  'GET /goods/new/sku/storeBag/:skuId': record<SkuDetail>(),
  'GET /goods/unLogin/new/sku/storeBag/:skuId': record<SkuDetail>(),
  /** Makes the gift pack the purchase that the server holds for the buyer. */
  'POST /optimization/trade/store-bags-buy': value<unknown, { goodsInfoId: string }>(),
  'GET /distribute/unLogin-setting': record<DistributionSimSettingResponse>(),
  'GET /distribution-setting': record<DistributionSimSettingResponse>(),
  'GET /distributor/level/getByCustomerId': record<DistributorLevelByCustomerIdResponse>(),
  /** Goods on which distributors earn a commission. */
  'POST /goods/shop/add-distributor-sku-list': record<GoodsFound<ResoldSku>, DistributorGoodsRequest>('reads'),
  /** The goods of the distributor's own shop. */
  'POST /goods/shop/sku-list': record<ShopGoodsResponse, ShopGoodsRequest>('reads'),
  'GET /goods/shop/goods-detail/:customerId/:goodsId/:skuId': record<SkuDetail>(),
  'POST /distributor-goods/add': value<unknown, Pick<ResoldSku, 'goodsInfoId' | 'goodsId' | 'storeId'>>(),
  'GET /distributor-goods/count': record<DistributorGoodsInfoCountsResponse>(),
  'POST /distributor-goods/delete': record<DistributorGoodsInfoDeleteResponse, { goodsInfoId: string }>(),
  'POST /distributor-goods/modify-sequence': value<
    unknown,
    { distributorGoodsInfoDTOList: readonly DistributorGoodsInfoDTO[] }
  >(),
  'POST /distribution/performance/day': record<DistributionPerformanceByDayQueryResponse, PerformanceByDayRequest>(
    'reads',
  ),
  'POST /distribution/performance/month': record<DistributionPerformanceByLast6MonthsQueryResponse, DistributorRequest>(
    'reads',
  ),
  'POST /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>('reads'),
  'HEAD /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'GET /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'PUT /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'DELETE /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'OPTIONS /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'PATCH /distribution/performance/summary/month': record<DistributionPerformanceSummaryQueryResponse>(),
  'POST /distribution/performance/yesterday': record<DistributionPerformanceYesterdayQueryResponse, DistributorRequest>(
    'reads',
  ),
  'POST /distributeRanking/sales/ranking': record<DistributionCustomerRankingResponse, RankingRequest>('reads'),
  'GET /distribution/miniProgram-code/decodeParam/:redisKey': value(),
  'POST /distribution/miniProgram-code/distributionMiniProgramQrCode': value<string, object>('reads'),
  'POST /distribution/goods-matter/matter-recommend-num': value<unknown, { id: string }>(),
  'POST /distribution/goods-matter/page': record<MatterPageResponse, MatterPageRequest>('reads'),
  'POST /distribution/goods-matter/page/new': record<MatterPageResponse, MatterPageRequest>('reads'),
  /** The orders that the distributor has brought in. */
  'POST /trade/customer/page': record<PageResult<PromotedTradeVO>, TradePageRequest>('reads'),
  'GET /trade/distribute/:tid': record<PromotedTradeVO>(),
  'GET /customer/get-distribution-setting': record<DistributionSettingVO>(),
  'POST /customer/count-invite-customer': record<CountInviteCustomerResponse>('reads'),
  'POST /customer/page-invite-customer': record<PageResult<InviteCustomerRecordVO>, PageRequest>('reads'),
  /** Invited friends who have bought something. */
  'POST /customer/page-valid-invite-customer': record<PageResult<InviteCustomerRecordVO>, PageRequest>('reads'),
  'POST /customer/page-my-customer': record<PageResult<MyCustomerVO>, PageRequest>('reads'),
};
