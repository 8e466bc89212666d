import { couponScreen } from '~/tykit/biz/checkout/coupons/couponScreen';
import { CouponChoiceStore } from '~/tykit/biz/checkout/coupons/store';

class UseFreightCouponStore extends CouponChoiceStore {
  override readonly kind = 1;
}

export default couponScreen(UseFreightCouponStore, '运费券');
