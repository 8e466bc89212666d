import type { Id, PageRequest, PageResult } from './common';
import type { GoodsInfoVO, GoodsVO, SkuDetail } from './goods';
import { record, value } from './request';

export interface PointsGoodsVO {
  pointsGoodsId: string;
  /** What one exchange costs. */
  points?: number;
  stock?: number;
  goodsInfoId?: string;
  goodsInfo?: GoodsInfoVO;
  goods?: Pick<GoodsVO, 'goodsImg'>;
}
export interface PointsGoodsPageResponse {
  pointsGoodsVOPage?: PageResult<PointsGoodsVO>;
}
export interface PointsGoodsCateListResponse {
  pointsGoodsCateVOList?: { cateId: Id; cateName?: string }[];
}

/** An exchange of points for goods, before the buyer has committed it. */
export interface PointsTradeConfirmResponse {
  pointsTradeConfirmItem?: { supplier?: object; tradeItem?: object };
  totalPoints?: number;
}
export interface PointsTradeCommitResultVO {
  points?: number;
  /** The order. */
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
  /** 0: points take something off the price; 1: goods cost points. */
  pointsUsageFlag?: number;
  /** Per cent of the goods amount that points may pay. */
  maxDeductionRate?: number;
  /** Points that make one yuan. */
  pointsWorth?: number;
}
export interface BossGoodsEvaluateResponse {
  /** Evaluations of goods are shown. */
  evaluate?: boolean;
}
export interface SystemGrowthValueOpenResponse {
  open?: boolean;
}

/** What comes with a level of the mall's members. */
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
  /** With so much growth it is reached. */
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

/** The customer's paid membership; empty for who never had one. */
export interface PayingMemberCustomerRelVO {
  levelId?: Id;
  /** 2: it has ended. */
  levelState?: number;
  expirationDate?: string;
}

export const membershipRequests = {
  'GET /paymember/detail': record<{ payingMemberCustomerRelVO?: PayingMemberCustomerRelVO }>(),
  /** The most yuan that a paid membership would save on a SKU. */
  'GET /paymember/goods/:skuId': record<{ discountPrice?: number }>(),
  'GET /paymember/goods/unlogin/:skuId': record<{ discountPrice?: number }>(),
  'GET /goods/points/spu/:pointsGoodsId': record<SkuDetail & { pointsGoodsList?: PointsGoodsVO[] }>(),
  'POST /pointsTrade/commit': record<PointsTradeCommitResultVO, object>(),
  'POST /pointsTrade/exchange': value<unknown, object>(),
  'POST /pointsTrade/getExchangeItem': record<PointsTradeConfirmResponse, object>('reads'),
  'GET /pointsMall/cateList': record<PointsGoodsCateListResponse>(),
  'GET /pointsMall/coupon/:pointsCouponId': value(),
  'POST /pointsMall/fetchPointsCoupon/:pointsCouponId': value(),
  'POST /pointsMall/hotExchange': record<PointsGoodsPageResponse, PageRequest>('reads'),
  'POST /pointsMall/page': record<PointsGoodsPageResponse, object>('reads'),
  'POST /pointsMall/pageCanExchange': record<PointsGoodsPageResponse, object>('reads'),
  'POST /pointsMall/pageCanExchangeCoupon': value<unknown, object>('reads'),
  'POST /pointsMall/pageCoupon': value<unknown, object>('reads'),
  'GET /pointsConfig': record<SystemPointsConfigQueryResponse>(),
  'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': record<BossGoodsEvaluateResponse>(),
  'GET /pointsConfig/simplify': record<SystemPointsConfigQueryResponse>(),
  'GET /pointsConfig/queryWithDb': record<SystemPointsConfigQueryResponse>(),
  'GET /customer/points/expire': record<CustomerPointsExpireResponse>(),
  'POST /customer/points/page': record<CustomerPointsDetailPageResponse, object>('reads'),
  'POST /customer/points/share': value(),
  'GET /growthValue/isOpen': record<SystemGrowthValueOpenResponse>(),
  'GET /customer/growthValue/introduction': value(),
  'POST /customer/queryToGrowthValue': value<unknown, object>('reads'),
  /** From the lowest level to the highest. */
  'GET /customer/level/rightsList': record<{ customerLevelVOList?: CustomerLevelVO[] }>(),
  'GET /customer/level/rights': record<CustomerLevelWithRightsByCustomerIdResponse>(),
  'GET /customer/signrecord/add/:signTerminal': value('changes'),
  'DELETE /customer/signrecord/delete-by-id-list': value<unknown, object>(),
  'GET /customer/signrecord/export/:encrypted': value(),
  'GET /customer/signrecord/getUserInfo': record<{
    customerVO?: { enterpriseCheckState?: number };
    /** Has signed in today. */
    signFlag?: boolean;
  }>(),
  'POST /customer/signrecord/list': value<unknown, object>('reads'),
  'GET /customer/signrecord/listByMonth': value(),
  'DELETE /customer/signrecord/:signRecordId': value(),
};
