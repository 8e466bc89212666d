import { theme } from '../../../core/theme';
import { faceValue, getCouponIconLinear } from './coupon';

test.each([
  [{ couponMarketingType: 0, denomination: 20 }, '¥20'],
  [{ couponMarketingType: 1, denomination: 0.85 }, '8.5折'],
  [{ couponMarketingType: 1, denomination: 0.9 }, '9折'],
  [{ couponMarketingType: 1, denomination: 0 }, ''],
  [{ couponMarketingType: 2, couponDiscountMode: 1, denomination: 8 }, '免邮'],
  [{ couponMarketingType: 2, couponDiscountMode: 0, denomination: 8 }, '¥8'],
  [{ denomination: 8 }, ''],
])('%j is worth %s', (coupon, text) => {
  const { sign = '', figure = '', fraction = '', unit = '' } = faceValue(coupon) ?? {};
  expect(sign + figure + fraction + unit).toBe(text);
});

test('a kind of coupon without colours of its own has those of the mall', () => {
  expect(getCouponIconLinear({ couponType: 1, couponMarketingType: 2 })).toEqual(['#5CB8FF', '#3D7EFF']);
  expect(getCouponIconLinear({ couponType: 2, couponMarketingType: 2 })).toEqual(theme.getLinearColor());
});
