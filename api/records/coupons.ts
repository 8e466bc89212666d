import type { Coupon } from '~/core/types';
import type { Id, PageResult } from './common';
import type { ListedSku, ListedSpu } from './discovery';
import { extra, list, record, value } from './request';
import type { StoreVO } from './stores';

/** A coupon as an activity offers it. */
export interface CouponInfoVO extends Coupon {
  /** Identifies the offer, together with `couponId`. */
  activityId?: string;
  /** Different for each offer in a list. */
  activityConfigId?: Id;
  couponMarketingType?: number;
  /** For a freight coupon: 1 is free delivery. */
  couponDiscountMode?: number;
  /** The most yuan that a discount coupon takes off. */
  maxDiscountLimit?: number | null;
  /** The buyer has taken it. */
  hasFetched?: boolean;
  /** Some coupons are left to take. */
  leftFlag?: boolean;
  /** How much of the offer has been taken, from 0 to 1. */
  fetchPercent?: number;
  /** The offer ends soon: in `activityCountDown` milliseconds. */
  activityWillEnd?: boolean;
  activityCountDown?: number;
  couponWillEnd?: boolean;
  /** For a coupon that the buyer holds: it is valid already. */
  couponStarted?: boolean;
  /** The coupon's period of validity, unless that counts from the moment when it is taken. */
  couponStartTime?: string;
  couponEndTime?: string;
  /** The goods that it is for: the server's code for their kind, and names. */
  scopeType?: number;
  scopeNames?: readonly string[];
  /** 1: valid on the whole platform. */
  platformFlag?: number;
  storeId?: Id;
  storeName?: string;
  /** The id of the customer's own coupon, once he has taken it. */
  couponCodeId?: string;
}

/** A coupon, with its state for one customer. */
export interface CouponDetail extends CouponInfoVO {
  /** 0 to be taken, 1 to be used, 2 held, 3 none left. */
  couponStatus?: number;
}

export interface CouponCateVO {
  /** -1: all of them. */
  couponCateId: Id;
  couponCateName?: string;
}
/** -1 and null both mean no filter. */
export interface CouponCentreRequest {
  queryCouponType?: number | null;
  couponCateId?: Id | null;
}

export interface GoodsCouponsResponse {
  couponViews?: CouponInfoVO[];
  /** Stores by their ids. */
  storeMap?: Record<string, StoreVO>;
}

/** A coupon that the buyer holds. */
export interface CouponCodeVO extends CouponInfoVO {
  nearOverdue?: boolean;
  /** For an order: 0 usable, 1 below its threshold, 2 not for these goods, 3 not valid yet. */
  status?: number;
  chosen?: boolean;
}
export interface MyCouponsResponse {
  couponCodeVos?: { content: CouponCodeVO[]; totalElements?: number; totalPages?: number };
  unUseCount?: number;
  usedCount?: number;
  overDueCount?: number;
}

/** Goods with what they cost after their promotions, in yuan. */
interface PricedSku {
  skuId: string;
  price: number;
}
export interface DiscountDetailRequest {
  couponIds: string[];
  goodsInfos: PricedSku[];
  storeFreights: { storeId: Id; freight: number }[];
  /** Goods of exchange purchases. */
  preferentialGoodsInfos: PricedSku[];
  /** For the rest of a deposit sale: coupons that the choice must keep; null: the best coupons. */
  customCouponCodeIds?: readonly string[] | null;
}
export interface PricedAfter {
  goodsInfoId: string;
  splitPrice: number;
}
/** The reductions by the best coupons, in yuan: by those that the buyer holds, and by those that he can still take. */
export interface DiscountDetail {
  /** Some of these coupons have still to be taken. */
  hasWaitFetchedFlag: boolean;
  fetchedDiscount: number;
  waitFetchedDiscount: number;
  /** Both together, off the goods. */
  sumActualDiscount: number;
  fetchedFreightDiscount: number;
  waitFetchedFreightDiscount: number;
  /** Both together, off the freight. */
  sumFreightActualDiscount: number;
  totalActualDiscount: number;
  /** The price of each SKU, and of each exchange purchase, after the coupons. */
  checkGoodsInfos?: PricedAfter[];
  checkPreferentialSku?: PricedAfter[];
  /** Those of the coupons that the buyer holds, with their state for an order. */
  selectCoupons?: CouponCodeVO[];
  selectFreightCoupons: (CouponCodeVO & { storeId: Id; actualDiscount?: number })[];
}

/** Goods that a coupon is for. */
export type CouponGoods = Pick<ListedSpu, 'goodsSubtitle' | 'goodsInfo'> & { id: string };

/** Identifies a coupon. `couponCodeId` is the id of the customer's own one. */
export interface CouponDetailRequest {
  couponId: string;
  activityId?: string;
  couponCodeId?: string;
}

/** The mall's offers for new buyers, and their layout. */
export interface NewcomerOffers {
  /** The buyer has taken the coupons. */
  fetchFlag: boolean;
  coupons: CouponInfoVO[];
  goods: (ListedSku & { goodsInfo?: ListedSku })[];
  newcomerPurchaseConfig: {
    couponLayout?: number;
    goodsLayout?: number;
    /** A list of pictures with their links, as JSON. */
    poster?: string;
    /** HTML. */
    ruleDetail?: string;
  };
}

export const couponsRequests = {
  'POST /coupon-info/center': record<{ couponViews: PageResult<CouponInfoVO> }, CouponCentreRequest>('reads'),
  'POST /coupon-info/front/center': record<{ couponViews: PageResult<CouponInfoVO> }, CouponCentreRequest>('reads'),
  'POST /coupon-info/couponInfo': record<CouponDetail, CouponDetailRequest>('reads'),
  'POST /coupon-info/couponInfoById': record<CouponDetail, CouponDetailRequest>('reads'),
  'POST /coupon-info/coupon-goods': record<{ esGoodsInfoPage: PageResult<CouponGoods> }, object>('reads'),
  'GET /coupon-info/goods-detail/:skuId': record<GoodsCouponsResponse>(),
  'GET /coupon-info/front/goods-detail/:skuId': record<GoodsCouponsResponse>(),
  'POST /coupon-info/goods-list': extra(record<GoodsCouponsResponse, string[]>('reads')),
  'POST /coupon-info/front/goods-list': extra(record<GoodsCouponsResponse, string[]>('reads')),
  'POST /o2o/coupon-info/goods-list': record<GoodsCouponsResponse, object>('reads'),
  'POST /o2o/coupon-info/front/goods-list': record<GoodsCouponsResponse, object>('reads'),
  'POST /coupon-code/auto-select-coupons-discount-detail': record<DiscountDetail, DiscountDetailRequest>('reads'),
  'POST /coupon-code/auto-fetch-coupons': value<unknown, { goodsInfoIds: string[] }>(),
  'POST /coupon-code/fetch-coupon': record<
    Pick<CouponCodeVO, 'couponCodeId'>,
    { couponInfoId: Id; couponActivityId: Id }
  >(),
  'POST /coupon-code/my-coupon': record<MyCouponsResponse, object>('reads'),
  /** The number of coupons that the customer could still take. */
  'POST /coupon-code/not/fetch-coupon/count': record<{ couponCount: number }>('reads'),
  'GET /coupon-cate/list': list<CouponCateVO>(),
  'GET /newcomer/purchase/detail': record<NewcomerOffers>(),
  /** Takes all coupons for new buyers. */
  'POST /newcomer/purchase/fetch': value(),
};
