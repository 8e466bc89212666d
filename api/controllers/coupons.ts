import { ask, contextOf } from '../ask';
import type { BodyOf } from '../records';
import type { CouponPricingRequest } from '../records/checkout';
import type { Id } from '../records/common';

/** The coupon centre, coupons for goods, and the buyer's own. */
export const coupons = {
  couponInfoController: {
    getCouponStarted: (request?: object) => contextOf(ask('POST /coupon-info/center', { body: request })),
    getCouponStartedFront: (request?: object) => contextOf(ask('POST /coupon-info/front/center', { body: request })),
    listGoodsByCouponId: (request?: object) => contextOf(ask('POST /coupon-info/coupon-goods', { body: request })),
    listCouponForGoodsDetail: (skuId: Id) => contextOf(ask('GET /coupon-info/goods-detail/:skuId', { skuId })),
    listCouponForGoodsDetailFront: (skuId: Id) =>
      contextOf(ask('GET /coupon-info/front/goods-detail/:skuId', { skuId })),
    listCouponForGoodsList: (skuIds: string[]) => contextOf(ask('POST /coupon-info/goods-list', { body: skuIds })),
    listCouponForGoodsListFront: (skuIds: string[]) =>
      contextOf(ask('POST /coupon-info/front/goods-list', { body: skuIds })),
    listO2oCouponForGoodsList: (request?: object) =>
      contextOf(ask('POST /o2o/coupon-info/goods-list', { body: request })),
    listO2oCouponForGoodsListFront: (request?: object) =>
      contextOf(ask('POST /o2o/coupon-info/front/goods-list', { body: request })),
  },
  couponCodeBaseController: {
    checkoutCoupons: (request: CouponPricingRequest) =>
      contextOf(ask('POST /coupon-code/checkout-coupons', { body: request })),
    autoFetchCouponsUsingPOST: (goodsInfoIds: string[]) =>
      contextOf(ask('POST /coupon-code/auto-fetch-coupons', { body: { goodsInfoIds } })),
    customerFetchCoupon: (request: BodyOf<'POST /coupon-code/fetch-coupon'>) =>
      contextOf(ask('POST /coupon-code/fetch-coupon', { body: request })),
    listMyCouponList: (request?: object) => contextOf(ask('POST /coupon-code/my-coupon', { body: request })),
  },
  couponCateController: {
    listCouponCate: () => contextOf(ask('GET /coupon-cate/list')),
  },
};
