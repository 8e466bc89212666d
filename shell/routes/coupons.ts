import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

declare module '~/core/routes' {
  interface RouteParams {
    CouponCenter: object;
    /** A coupon that is offered. */
    CouponDetail: { couponId: string; activityId?: string };
    MyCoupon: object;
    /** A coupon that the customer holds, or may take. */
    MyCouponDetail: { couponId: string; activityId?: string; couponCodeId?: string };
    /** The goods that a coupon is for. `activityId` is "my-detail" for a coupon without an activity. */
    CouponPromotion: { couponId: string; activityId?: string };
    NewExclusive: object;
    /** `mid`: only this package. */
    CombinationGoods: { skuId?: string; mid?: Id };
    GoodsListPromotion: {
      /** The activity's id. With `freightDescribe` it is the id of the freight rule's template, or an empty text. */
      mid: Id;
      /** The parameters from here on are set when the buyer collects goods for free freight. */
      freightDescribe?: string;
      freightTemplateType?: 0 | 1 | '';
      providerStoreId?: Id;
      storeId?: Id;
      /** The condition of the rule. */
      freeId?: Id;
      goodsInfoIds?: string[];
      /** Opened by the order confirmation: the buyer changes its purchase. */
      tradeType?: 'orderConfirm';
    };
  }
}

export const couponsRoutes = {
  CouponCenter: () => import('~/apps/coupon-center'),
  CouponDetail: () => import('~/apps/coupon-detail'),
  MyCoupon: () => import('~/apps/my-coupon'),
  MyCouponDetail: () => import('~/apps/my-coupon-detail'),
  CouponPromotion: () => import('~/apps/coupon-promotion'),
  NewExclusive: () => import('~/apps/new-exclusive'),
  CombinationGoods: () => import('~/src/pages/combination-goods'),
  GoodsListPromotion: () => import('~/apps/goods-list-promotion'),
} satisfies RouteTable;
