import type { Coupon } from '~/core/types';
import type { Id, PageResult } from './common';
import type { ListedSku, ListedSpu } from './discovery';
import { extra, list, record, value } from './request';
import type { StoreVO } from './stores';

/** A coupon as an activity offers it. */
export interface CouponInfoVO extends Coupon {
  /** With `couponId` it names the offer. */
  activityId?: string;
  /** Tells the offers of a list apart. */
  activityConfigId?: Id;
  couponMarketingType?: number;
  /** Of a freight coupon: 1 for free shipping. */
  couponDiscountMode?: number;
  /** The most yuan that a discount coupon takes off. */
  maxDiscountLimit?: number | null;
  /** The buyer has taken it. */
  hasFetched?: boolean;
  /** Some are left to take. */
  leftFlag?: boolean;
  /** How much of the offer has been taken, from 0 to 1. */
  fetchPercent?: number;
  /** The offer ends soon: in so many milliseconds. */
  activityWillEnd?: boolean;
  activityCountDown?: number;
  couponWillEnd?: boolean;
  /** A coupon that the buyer holds is good already. */
  couponStarted?: boolean;
  /** When it is good, unless that counts from when it is taken. */
  couponStartTime?: string;
  couponEndTime?: string;
  /** Which goods it is for, by the server's codes and by names. */
  scopeType?: number;
  scopeNames?: readonly string[];
  /** 1: good on the whole platform. */
  platformFlag?: number;
  storeId?: Id;
  storeName?: string;
  /** Names the customer's own, once he has taken it. */
  couponCodeId?: string;
}

/** A coupon as one customer stands with it. */
export interface CouponDetail extends CouponInfoVO {
  /** 0 to be taken, 1 to be used, 2 held, 3 none left. */
  couponStatus?: number;
}

export interface CouponCateVO {
  /** -1: all of them. */
  couponCateId: Id;
  couponCateName?: string;
}
/** -1 and null alike stand for no narrowing. */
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
  chosen?: boolean | number;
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
  /** For the rest of a deposit sale: the coupons to choose around; null: as good as possible. */
  customCouponCodeIds?: readonly string[] | null;
}
export interface PricedAfter {
  goodsInfoId: string;
  splitPrice: number;
}
/** What the best coupons take off, in yuan: those that the buyer holds, and those that he could still take. */
export interface DiscountDetail {
  /** Some of them have still to be taken. */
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
  /** What each of the goods costs after them, and each offer of an exchange purchase. */
  checkGoodsInfos?: PricedAfter[];
  checkPreferentialSku?: PricedAfter[];
  /** The buyer's own among them, as they can be used for an order. */
  selectCoupons?: CouponCodeVO[];
  selectFreightCoupons: (CouponCodeVO & { storeId: Id; actualDiscount?: number })[];
}

/** Goods that a coupon is for. */
export type CouponGoods = Pick<ListedSpu, 'goodsSubtitle' | 'goodsInfo'> & { id: string };

/** Which coupon is meant; `couponCodeId` names the customer's own. */
export interface CouponWish {
  couponId: string;
  activityId?: string;
  couponCodeId?: string;
}

/** What the mall offers to new buyers, and how. */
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
  'POST /coupon-info/couponInfo': record<CouponDetail, CouponWish>('reads'),
  'POST /coupon-info/couponInfoById': record<CouponDetail, CouponWish>('reads'),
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
  /** How many the customer could still take. */
  'POST /coupon-code/not/fetch-coupon/count': record<{ couponCount: number }>('reads'),
  'GET /coupon-cate/list': list<CouponCateVO>(),
  'GET /newcomer/purchase/detail': record<NewcomerOffers>(),
  /** Takes all coupons for new buyers. */
  'POST /newcomer/purchase/fetch': value(),
};
