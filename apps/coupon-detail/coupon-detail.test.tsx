import { screen } from '@testing-library/react-native';
import { GENEROUS } from '~/sandbox/goods/promotions';
import { openScreen } from '~/test/openScreen';
import CouponDetail from './index';

test('a coupon that nobody has yet is good for some days, not until a day', async () => {
  openScreen(CouponDetail, { couponId: `back10-${GENEROUS}` });
  await screen.findByText('领取后30天内有效');
});
