import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { toDate } from '~/core/util/date';
import { openScreen } from '~/test/openScreen';
import { answerAlert, emitted, logIn, world } from '~/test/world';
import { actionOf } from './action';
import MyCouponDetail from './index';

const NOW = toDate('2027-01-10').getTime();
const past = { startTime: '2027-01-01 00:00:00', endTime: '2027-01-09 00:00:00' };
const open = { startTime: '2027-01-01 00:00:00', endTime: '2027-01-20 00:00:00' };
const later = { startTime: '2027-01-15 00:00:00', endTime: '2027-01-20 00:00:00' };

test.each([
  [{ couponStatus: 3, ...past }, '已抢光'],
  [{ couponStatus: 0, ...past }, '已过期'],
  [{ couponStatus: 0, hasFetched: true, ...open }, '立即领取'],
  [{ couponStatus: 2, hasFetched: true, ...later }, '查看可用商品'],
  [{ couponStatus: 1, hasFetched: true, ...open }, '立即使用'],
  [{ couponStatus: 2, hasFetched: true }, '立即使用'],
  [{ couponStatus: 1, hasFetched: true }, undefined],
  [{ couponStatus: 2, ...open }, undefined],
])('%j offers %s', (coupon, action) => expect(actionOf(coupon, NOW)).toBe(action));

test('a taken coupon can be used, even if the server no longer returns it', async () => {
  await logIn();
  openScreen(MyCouponDetail, { couponId: 'mall30', activityId: 'offer-mall30' });
  fireEvent.press(await screen.findByText('立即领取'));
  world.sandbox.fail('/coupon-info/couponInfo', { code: 'K000001', message: '系统繁忙' });
  fireEvent.press(await screen.findByText('立即使用'));
  screen.getByText('精选好物满减券');
  expect(world.alerts).toEqual([]);
  expect(world.opened).toEqual([{ routeName: 'CouponPromotion', couponId: 'mall30', activityId: 'offer-mall30' }]);
});

test('a taken coupon can be used, even if its answer was lost', async () => {
  await logIn();
  openScreen(MyCouponDetail, { couponId: 'mall30', activityId: 'offer-mall30' });
  world.sandbox.fail('/coupon-code/fetch-coupon', 'lost answer', 1);
  fireEvent.press(await screen.findByText('立即领取'));
  await screen.findByText('立即使用');
});

test('a missing coupon is reported, and the screen closes', async () => {
  await logIn();
  openScreen(MyCouponDetail, { couponId: 'none' });
  await waitFor(() => expect(world.alerts).toEqual(['优惠券不存在']));
  await answerAlert('确定');
  expect(emitted('router: back')).toHaveLength(1);
});
