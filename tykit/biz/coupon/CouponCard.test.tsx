import { fireEvent, render, screen } from '@testing-library/react-native';
import { holdClock, pass, world } from '~/test/world';
import { CouponCard } from './CouponCard';

const MINUTE = 60_000;
const coupon = { couponId: 'k1', activityId: 'a1', denomination: 10, couponMarketingType: 0, fullBuyType: 0 };

test.each([
  ['can be taken', { leftFlag: true }, '立即领取', 'taken'],
  ['is held', { hasFetched: true, couponStarted: true }, '立即使用', 'opened'],
  ['is held but not valid yet', { hasFetched: true }, '可用商品', 'opened'],
  ['is no longer available', {}, '领取', 'nothing'],
])('a coupon that %s', (_, state, button, outcome) => {
  const take = jest.fn();
  render(<CouponCard coupon={{ ...coupon, ...state }} onTake={take} />);
  fireEvent.press(screen.getByLabelText(button));
  const opened = world.opened.map(({ routeName }) => routeName);
  expect([take.mock.calls.length, opened]).toEqual([
    outcome === 'taken' ? 1 : 0,
    outcome === 'opened' ? ['CouponPromotion'] : [],
  ]);
});

test.each([
  [30 * 60, '30:00', '29:59'],
  [120, '02:00', '01:59'],
  [30, '00:30', '00:29'],
])('an offer that ends in %d minutes reads %s, and a minute later %s', async (minutes, now, later) => {
  holdClock();
  const ending = { ...coupon, leftFlag: true, activityWillEnd: true, activityCountDown: minutes * MINUTE };
  render(<CouponCard coupon={ending} onTake={jest.fn()} />);
  screen.getByText(now);
  await pass(MINUTE);
  screen.getByText(later);
});

test('the end of an offer is reported once, and then it can’t be taken unless the server renews it', async () => {
  holdClock();
  const [take, onEnd] = [jest.fn(), jest.fn()];
  const ending = { ...coupon, leftFlag: true, activityWillEnd: true, activityCountDown: 2 * MINUTE };
  const card = (shown = ending) => <CouponCard coupon={shown} onTake={take} onEnd={onEnd} />;
  const { rerender } = render(card());
  await pass(MINUTE);
  rerender(card());
  expect(onEnd).not.toHaveBeenCalled();
  await pass(2 * MINUTE);
  screen.getByText('已结束');
  fireEvent.press(screen.getByLabelText('领取'));
  expect([onEnd.mock.calls, take.mock.calls]).toEqual([[[ending]], []]);
  rerender(card({ ...ending }));
  screen.getByLabelText('立即领取');
});
