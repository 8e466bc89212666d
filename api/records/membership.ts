import type { Id, MicroServicePage, PageRequest, PageResult } from './common';
import type { CouponInfoVO } from './coupons';
import type { ListedSku } from './discovery';
import type { GoodsInfoVO, GoodsVO, SkuDetail } from './goods';
import { extra, record, value } from './request';
import type { TradeItemVO, TradePageRequest, TradeVO } from './trade';

export interface PointsGoodsVO {
  pointsGoodsId: string;
  /** The points that one exchange costs. */
  points?: number;
  stock?: number;
  goodsInfoId?: string;
  goodsInfo?: GoodsInfoVO;
  goods?: Pick<GoodsVO, 'goodsImg'>;
}
/** A coupon that is given for points. */
export interface PointsCouponVO {
  pointsCouponId: Id;
  couponId?: Id;
  /** The points that one exchange costs. */
  points?: number;
  /** How many have been exchanged, and how many there were altogether. */
  exchangeCount?: number;
  totalCount?: number;
  sellOutFlag?: boolean;
  couponInfoVO?: CouponInfoVO;
}
export interface PointsGoodsPageResponse {
  pointsGoodsVOPage?: PageResult<PointsGoodsVO>;
}
export interface PointsCouponPageResponse {
  pointsCouponVOPage?: PageResult<PointsCouponVO>;
}
interface PointsMallQuestion extends PageRequest {
  /** 0 and 1 sort by points, 2 and 3 by market price. The odd ones begin with the highest. */
  sortFlag?: number | null;
  cateId?: Id | null;
}
export interface PointsGoodsCateListResponse {
  pointsGoodsCateVOList?: { cateId: Id; cateName?: string }[];
}

/** Goods to be exchanged for points. */
export interface PointsExchangeRequest {
  pointsGoodsId: string;
  num: number;
}
/** An exchange of points for goods, before the buyer has committed it. */
export interface PointsTradeConfirmResponse {
  pointsTradeConfirmItem?: { supplier?: TradeVO['supplier']; tradeItem?: Partial<TradeItemVO> };
  totalPoints?: number;
  orderTagVO?: TradeVO['orderTag'];
}
export interface PointsTradeCommitRequest extends PointsExchangeRequest {
  /** The delivery address; null for goods without delivery. */
  consigneeId: string | null;
  consigneeAddress: string | null;
  consigneeUpdateTime: string | null;
  orderSource: 'APP';
  buyerRemark: string;
}
/** An order that was paid with points alone. */
export interface PointsTradeVO extends TradeVO {
  /** "POINTS_COUPON": the order is for the coupon in `tradeCouponItem`, not for goods. */
  pointsOrderType?: string;
  tradeCouponItem?: { couponInfoVO?: CouponInfoVO };
  /** "CUSTOMER", unless another side has placed the order for the buyer. */
  platform?: string;
}
export interface PointsTradeCommitResultVO {
  points?: number;
  /** The order's number. */
  tid?: string;
}

export interface CustomerPointsExpireResponse {
  customerId?: string;
  pointsExpireDate?: string;
  pointsExpireStatus?: number;
  willExpirePoints?: number;
}
/** One movement of the customer's points. */
export interface CustomerPointsDetailVO {
  id: string;
  serviceType?: number | string;
  /** 1 a gain, 0 a deduction. */
  type?: number | string;
  points?: number;
  opTime?: string;
  /** JSON with the order's or the return's number. */
  content?: string;
}
export interface CustomerPointsDetailPageResponse {
  customerPointsDetailVOPage?: PageResult<CustomerPointsDetailVO>;
}

export interface SystemPointsConfigQueryResponse {
  /** 1: points are in use. */
  status?: number | string;
  /** The rules of points, as rich text. */
  remark?: string;
  /** 0: points lower the price; 1: goods cost points. */
  pointsUsageFlag?: number;
  /** The percentage of the goods amount that points may pay. */
  maxDeductionRate?: number;
  /** The number of points that are worth one yuan. */
  pointsWorth?: number;
}
export interface BossGoodsEvaluateResponse {
  /** Evaluations of goods are shown. */
  evaluate?: boolean;
}
export interface SystemGrowthValueOpenResponse {
  open?: boolean;
}

/** A gain of growth. */
export interface CustomerGrowthValueVO {
  serviceType?: number;
  growthValue?: number;
  opTime?: string;
  /** The order that brought it. */
  tradeNo?: string;
}

/** A benefit of a member level. */
export interface CustomerLevelRightsVO {
  rightsId: Id;
  rightsName?: string;
  /** The address of its icon. */
  rightsLogo?: string;
  rightsDescription?: string;
  /** JSON; for coupons it holds them under `couponLists`. */
  rightsRule?: string;
  rightsType?: number;
}
export interface CustomerLevelVO {
  customerLevelId: Id;
  customerLevelName?: string;
  /** The growth at which the level is reached. */
  growthValue?: number;
  rankBadgeImg?: string;
  customerLevelRightsVOS?: CustomerLevelRightsVO[];
}
/** The level that the customer holds. */
export interface CustomerLevelWithRightsByCustomerIdResponse extends Omit<CustomerLevelVO, 'growthValue'> {
  customerGrowthValue?: number;
  customerName?: string;
  headImg?: string;
}

/** The daily sign-in: its rewards, and whether the customer has signed in today. */
export interface CustomerSignRecordInitInfoResponse {
  customerVO?: { enterpriseCheckState?: number; signContinuousDays?: number };
  signFlag?: boolean;
  /** Whether it brings points, and how many. */
  pointFlag?: boolean;
  signPoint?: number;
  growthFlag?: boolean;
  growthValue?: number;
}
export interface CustomerSignRecordVO {
  signRecordId?: Id;
  /** The time of the sign-in. */
  signRecord?: string;
}

/** A right of a price option, as its level lists it. `customerLevelRightsVOS` describes it at the same position. */
export interface PayingMemberRightsRelVO extends Partial<CustomerLevelRightsVO> {
  levelId?: Id;
}
/** A duration of a paid membership, and its price. */
export interface PayingMemberPriceVO {
  priceId: Id;
  levelId?: Id;
  /** Months. */
  priceNum?: number;
  /** Yuan. */
  priceTotal?: number;
  payingMemberRightsRelVOS?: PayingMemberRightsRelVO[];
}
export interface PayingMemberLevelVO {
  levelId: Id;
  levelName?: string;
  levelNickName?: string;
  payingMemberPriceVOS?: PayingMemberPriceVO[];
  payingMemberRecommendRelVOS?: { goodsInfoVO?: ListedSku }[];
}
/** A paid membership that was bought. */
export interface PayingMemberRecordVO {
  recordId?: string;
  levelNickName?: string;
  /** Months. */
  payNum?: number;
  /** 0 in force, 1 not yet begun, 2 ended, 3 refunded. */
  levelState?: number;
  expirationDate?: string;
  payTime?: string;
  payAmount?: number;
}

/** The customer's paid membership; empty if he never had one. */
export interface PayingMemberCustomerRelVO {
  levelId?: Id;
  /** The yuan that it has saved him. */
  discountAmount?: number;
  /** 2: it has ended. */
  levelState?: number;
  expirationDate?: string;
}

export const membershipRequests = {
  'GET /paymember/detail': record<{ payingMemberCustomerRelVO?: PayingMemberCustomerRelVO }>(),
  'GET /paymember/levels': record<{ payingMemberLevelVOList?: PayingMemberLevelVO[] }>(),
  'GET /paymember/level/:levelId': record<{ payingMemberLevelVO?: PayingMemberLevelVO }>(),
  'GET /paymember/level/price/:priceId': record<{ customerLevelRightsVOS?: CustomerLevelRightsVO[] }>(),
  'POST /paymember/commit': record<
    { payingMemberRecordTempVO?: { recordId?: string; payAmount?: number } },
    { levelId: Id; priceId: Id; levelName?: string; levelNickName?: string }
  >(),
  'GET /paymember/agreement': record<{ agreement?: string }>(),
  'POST /paymember/record': record<{ payingMemberRecordVOPage?: MicroServicePage<PayingMemberRecordVO> }, PageRequest>(
    'reads',
  ),
  /** Orders on which a membership has saved money. */
  'POST /trade/economicalPage': record<
    { totalDiscount?: number; tradePage?: MicroServicePage<TradeVO> },
    PageRequest & { levelId?: Id }
  >('reads'),
  /** The most yuan that a paid membership would save on a SKU. */
  'GET /paymember/goods/:skuId': record<{ discountPrice?: number }>(),
  'GET /paymember/goods/unlogin/:skuId': record<{ discountPrice?: number }>(),
  'GET /goods/points/spu/:pointsGoodsId': record<SkuDetail & { pointsGoodsList?: PointsGoodsVO[] }>(),
  'POST /pointsTrade/commit': record<PointsTradeCommitResultVO, PointsTradeCommitRequest>(),
  'POST /pointsTrade/exchange': value<unknown, PointsExchangeRequest>(),
  'POST /pointsTrade/getExchangeItem': record<PointsTradeConfirmResponse, PointsExchangeRequest>('reads'),
  'POST /points/trade/page': record<PageResult<PointsTradeVO>, TradePageRequest & { orderType?: string }>('reads'),
  'GET /points/trade/:tid': record<PointsTradeVO>(),
  'GET /pointsMall/cateList': record<PointsGoodsCateListResponse>(),
  'GET /pointsMall/coupon/:pointsCouponId': value(),
  'POST /pointsMall/fetchPointsCoupon/:pointsCouponId': value<unknown, { payPassword: string }>(),
  'POST /pointsMall/hotExchange': record<PointsGoodsPageResponse, PageRequest>('reads'),
  'POST /pointsMall/page': record<PointsGoodsPageResponse, PointsMallQuestion>('reads'),
  'POST /pointsMall/pageCanExchange': record<PointsGoodsPageResponse, PointsMallQuestion>('reads'),
  'POST /pointsMall/pageCanExchangeCoupon': record<PointsCouponPageResponse, PointsMallQuestion>('reads'),
  'POST /pointsMall/pageCoupon': record<PointsCouponPageResponse, PointsMallQuestion>('reads'),
  'GET /pointsConfig': extra(record<SystemPointsConfigQueryResponse>()),
  'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': extra(record<BossGoodsEvaluateResponse>()),
  'GET /pointsConfig/simplify': record<SystemPointsConfigQueryResponse>(),
  'GET /pointsConfig/queryWithDb': extra(record<SystemPointsConfigQueryResponse>()),
  'GET /customer/points/expire': record<CustomerPointsExpireResponse>(),
  'POST /customer/points/page': record<CustomerPointsDetailPageResponse, object>('reads'),
  'POST /customer/points/share': value(),
  'GET /growthValue/isOpen': extra(record<SystemGrowthValueOpenResponse>()),
  /** The rules of growth, as rich text. */
  'GET /customer/growthValue/introduction': record<{ remark?: string }>(),
  'POST /customer/queryToGrowthValue': record<PageResult<CustomerGrowthValueVO>, PageRequest>('reads'),
  /** From the lowest level to the highest. */
  'GET /customer/level/rightsList': record<{ customerLevelVOList?: CustomerLevelVO[] }>(),
  'GET /customer/level/rights': record<CustomerLevelWithRightsByCustomerIdResponse>(),
  'GET /customer/signrecord/add/:signTerminal': value('changes'),
  'DELETE /customer/signrecord/delete-by-id-list': value<unknown, object>(),
  'GET /customer/signrecord/export/:encrypted': value(),
  'GET /customer/signrecord/getUserInfo': record<CustomerSignRecordInitInfoResponse>(),
  'POST /customer/signrecord/list': value<unknown, object>('reads'),
  'GET /customer/signrecord/listByMonth': record<{ customerSignRecordVOList?: CustomerSignRecordVO[] }>(),
  'DELETE /customer/signrecord/:signRecordId': value(),
};
