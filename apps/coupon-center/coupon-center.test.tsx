import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import CouponCenter from './index';

const press = (label: string, at = 0) => fireEvent.press(screen.getAllByLabelText(label)[at] as object as never);
const choose = (name: string) => fireEvent.press(screen.getByRole('radio', { name }));
const questions = () =>
  world.sandbox.calls.filter(({ url }) => url.endsWith('/center')).map(({ body }) => body as Record<string, unknown>);
const TAKE = '/coupon-code/fetch-coupon';

test('coupons are filtered by category and kind, and the last category lists all', async () => {
  await logIn();
  openScreen(CouponCenter);
  await screen.findByText('精选好物满减券');
  expect(questions()[0]).toMatchObject({ queryCouponType: null, couponCateId: 1 });

  press('全部');
  choose('全部优惠券');
  await waitFor(() => expect(questions()[1]).toMatchObject({ couponCateId: null }));
  press('全部券类型');
  choose('店铺折扣券');
  await waitFor(() => expect(questions()[2]).toMatchObject({ queryCouponType: 2, couponCateId: null }));
  await waitFor(() => expect(screen.queryByText('精选好物满减券')).toBeNull());
  screen.getAllByText('9');
});

test('a taken coupon leads to its goods, and stays taken when another one is refused', async () => {
  await logIn();
  openScreen(CouponCenter);
  await screen.findByText('精选好物满减券');
  world.sandbox.fail(TAKE, 'lost answer', 1);
  press('领取');
  await screen.findByText('已领取');
  expect(world.tips).toEqual([]);
  press('精选好券');
  press('立即使用');
  expect(world.opened).toEqual([{ routeName: 'CouponPromotion', couponId: 'mall30', activityId: 'offer-mall30' }]);

  world.sandbox.fail(TAKE, { code: 'K080087', message: '领取已达上限' }, 1);
  press('领取');
  await waitFor(() => expect(world.tips).toEqual(['领取已达上限']));
  expect(questions()).toHaveLength(1);
  world.sandbox.fail(TAKE, { code: 'K080010', message: '优惠券已抢光' }, 1);
  press('领取');
  await waitFor(() => expect(questions()).toHaveLength(2));
  screen.getByText('已领取');
});

test('an offer disappears when its time runs out', async () => {
  await logIn();
  holdClock();
  const ending = { couponId: 'k', activityId: 'a', activityConfigId: 1, couponName: '快结束', leftFlag: true };
  const content = [{ ...ending, activityWillEnd: true, activityCountDown: 60_000 }];
  world.sandbox.fail('/coupon-info/center', { code: 'K000000', context: { couponViews: { content } } }, 1);
  openScreen(CouponCenter);
  await screen.findByText('快结束');
  await pass(61_000);
  expect(screen.queryByText('快结束')).toBeNull();
});

test('a visitor sees the coupons, and logs in to take one', async () => {
  openScreen(CouponCenter);
  await screen.findByText('精选好物满减券');
  press('领取');
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  expect(asked().join()).toContain('/coupon-info/front/center');
  expect(asked().join()).not.toContain(TAKE);
});

test('without its categories the centre offers another try', async () => {
  world.sandbox.fail('/coupon-cate/list', 'no connection', 1);
  openScreen(CouponCenter);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('精选好物满减券');
});
