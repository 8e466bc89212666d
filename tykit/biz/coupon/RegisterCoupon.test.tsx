import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { world } from '~/test/world';
import { RegisterCoupon } from './RegisterCoupon';

const coupon = { couponName: '新人券', denomination: 20, fullBuyType: 1, fullBuyPrice: 99 };
const show = (more: object = {}) =>
  act(() =>
    msg.emit('registerCouponVisible', {
      visible: true,
      couponList: [{ ...coupon, couponId: 'a', rangeDayType: 1, effectiveDays: 7 }],
      isStoreModel: false,
      isMainModel: false,
      ...more,
    }),
  );

test('new coupons are shown until the user closes or opens them', () => {
  render(<RegisterCoupon />);
  expect(screen.toJSON()).toBeNull();

  show({ title: '欢迎加入' });
  for (const text of ['欢迎加入', '新人券', '满99可用', '领取后7天内有效']) screen.getByText(text);
  expect(screen.queryByText('查看我的优惠券')).toBeNull();

  show({ isShowButton: true, couponList: [{ ...coupon, couponName: '另一张', fullBuyType: 0 }] });
  expect(screen.queryByText('新人券')).toBeNull();
  screen.getByText('无门槛');
  fireEvent.press(screen.getByText('查看我的优惠券'));
  expect(world.opened).toEqual([{ routeName: 'MyCoupon' }]);
  expect(screen.toJSON()).toBeNull();

  show();
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.toJSON()).toBeNull();
});
