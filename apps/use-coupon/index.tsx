import { couponScreen } from '~/tykit/biz/checkout/coupons/couponScreen';
import { CouponChoiceStore } from '~/tykit/biz/checkout/coupons/store';

class UseCouponStore extends CouponChoiceStore {
  override readonly kind = 0;
}

export default couponScreen(UseCouponStore, '优惠券');
