import { path } from '../../core/request/path';
import { context, copy, get, post } from '../operation';
import type { Id } from '../records/common';
import type { GoodsCouponsResponse, MyCouponsResponse } from '../records/coupons';

/** The coupon centre, coupons for goods, and the buyer's own. */
export const coupons = {
  couponInfoController: {
    getCouponStarted: post('/coupon-info/center', copy<object>, context<unknown>),
    getCouponStartedFront: post('/coupon-info/front/center', copy<object>, context<unknown>),
    listGoodsByCouponId: post('/coupon-info/coupon-goods', copy<object>, context<unknown>),
    listCouponForGoodsDetail: get(
      (skuId: Id) => path`/coupon-info/goods-detail/${skuId}`,
      context<GoodsCouponsResponse>,
    ),
    listCouponForGoodsDetailFront: get(
      (skuId: Id) => path`/coupon-info/front/goods-detail/${skuId}`,
      context<GoodsCouponsResponse>,
    ),
    listCouponForGoodsList: post(
      '/coupon-info/goods-list',
      (skuIds: string[]) => skuIds,
      context<GoodsCouponsResponse>,
    ),
    listCouponForGoodsListFront: post(
      '/coupon-info/front/goods-list',
      (skuIds: string[]) => skuIds,
      context<GoodsCouponsResponse>,
    ),
    listO2oCouponForGoodsList: post('/o2o/coupon-info/goods-list', copy<object>, context<GoodsCouponsResponse>),
    listO2oCouponForGoodsListFront: post(
      '/o2o/coupon-info/front/goods-list',
      copy<object>,
      context<GoodsCouponsResponse>,
    ),
  },
  couponCodeBaseController: {
    checkoutCoupons: post('/coupon-code/checkout-coupons', copy<object>, context<unknown>),
    autoFetchCouponsUsingPOST: post(
      '/coupon-code/auto-fetch-coupons',
      (goodsInfoIds: string[]) => ({ goodsInfoIds }),
      context<unknown>,
    ),
    customerFetchCoupon: post('/coupon-code/fetch-coupon', copy<object>, context<unknown>),
    listMyCouponList: post('/coupon-code/my-coupon', copy<object>, context<MyCouponsResponse>),
  },
  couponCateController: {
    listCouponCate: get('/coupon-cate/list', context<unknown>),
  },
};
