import { known } from '~/sandbox/goods/known';
import { couponsRoutes } from '~/shell/routes/coupons';
import { standAll } from './standAll';

standAll(couponsRoutes, {
  CombinationGoods: () => ({ skuId: known.enterprisePrice }),
  CouponDetail: () => ({ couponId: 'mall30' }),
  CouponPromotion: () => ({ couponId: 'mall30', activityId: 'offer-mall30' }),
  GoodsListPromotion: () => ({ mid: 10011 }),
  MyCouponDetail: () => ({ couponId: 'mall30', activityId: 'offer-mall30' }),
});
