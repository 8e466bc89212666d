import { screen } from '@testing-library/react-native';
import { GENEROUS } from '~/sandbox/goods/promotions';
import { openScreen } from '~/test/openScreen';
import CouponDetail from './index';

test('a coupon that has not been taken shows its number of days, not an end date', async () => {
  openScreen(CouponDetail, { couponId: `back10-${GENEROUS}` });
  await screen.findByText('领取后30天内有效');
});
