import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { logout } from '~/tykit/biz/account/loggedIn';
import { type defaultConfig, readConfig } from './config';
import UserCenter from './index';
import { remindersOf } from './reminders';

const shown = (label: string) => screen.findByLabelText(label);

test.each([
  ['none', undefined],
  ['one that can not be read', '{"utilsConfig":'],
  ['one without entries', '{"topConfig":{"avatar":"CENTER"}}'],
])('with %s the page has its default form', (_what, text) => {
  const texts = (config: typeof defaultConfig) => config().utilsConfig.map((entry) => entry.text);
  expect(texts(() => readConfig(text))).toEqual(['收货地址 ', '领券中心 ', '积分商城', '评价中心']);
});

test('the entry for addresses is added before the operator’s entries, and only once', () => {
  const keys = (...own: string[]) =>
    readConfig(JSON.stringify({ utilsConfig: own.map((key) => ({ key })) })).utilsConfig.map(({ key }) => key);
  expect(keys('jifen')).toEqual(['shouhuo', 'jifen']);
  expect(keys('jifen', 'shouhuo')).toEqual(['jifen', 'shouhuo']);
});

test('an order without a discount has none', () => {
  const order = (tradePrice: object) => ({ id: 'o', tradePrice }) as never;
  const discounts = remindersOf([order({}), order({ discountsPrice: 1.1, pointsPrice: 2.2 })], []);
  expect(discounts.map((tip) => 'key' in tip && tip.marketingDiscountPrice)).toEqual([null, 3.3]);
});

test('a customer sees his present data, also after changes elsewhere', async () => {
  await logIn();
  world.sandbox.control('place an order');
  const { leave, comeBack } = openScreen(UserCenter);
  await shown('待付款 1');
  await screen.findByText('138****5678');
  await screen.findByText('开通付费会员，专享会员价');
  leave();
  world.sandbox.control('pay an order');
  world.sandbox.control('pay for a membership');
  await comeBack();
  await screen.findByText('尊享会员权益生效中');
  await shown('待发货 1');
  await waitFor(() => expect(screen.queryByText('等待付款')).toBeNull());

  fireEvent.press(screen.getByLabelText('待收货'));
  fireEvent.press(screen.getByLabelText('收货地址'));
  expect(world.opened).toEqual([
    { routeName: 'OrderList', tabKey: 'flowState-DELIVERED' },
    { routeName: 'UserReceiveAddress', whereFrom: 'UserCenterWithoutBottom' },
  ]);
});

test('a failed request costs only its own block, and does not log out', async () => {
  await logIn();
  world.sandbox.control('place an order');
  world.sandbox.fail('/customer/customerCenter', { code: 'K1', message: '会员中心繁忙' });
  world.sandbox.fail('/goods/goodsFollowNum', 'no connection');
  openScreen(UserCenter);
  await shown('待付款 1');
  await shown('福点 560.00');
  expect(world.tips).toEqual(['会员中心繁忙']);
  expect(session.token).not.toBe('');
});

test('the customer’s balance does not wait for a slow partner, and is not shown as zero before it is known', async () => {
  await logIn();
  world.sandbox.fail('/queryBalance', 'no answer');
  openScreen(UserCenter);
  await shown('余额 --');
  await screen.findByLabelText(/^余额 \d+\.\d\d$/);
});

test.each([
  ['/trade/countdown/1', '倒计时失败'],
  ['/logisticsLog/list', '物流失败'],
])('if one of two requests fails, its reason is reported: %s', async (path, message) => {
  await logIn();
  world.sandbox.fail(path, { code: 'K1', message });
  openScreen(UserCenter);
  await waitFor(() => expect(world.tips).toEqual([message]));
});

test('an expired login asks for a new one only once', async () => {
  await logIn();
  session.token = 'expired';
  openScreen(UserCenter);
  await waitFor(() => expect(session.token).toBe(''));
  await pass(50);
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
});

test('a visitor is asked to log in, and then sees his own data', async () => {
  openScreen(UserCenter);
  fireEvent.press(await shown('收藏商品 0'));
  expect(world.opened).toEqual([]);
  expect(asked().filter((request) => request.includes('customerCenter'))).toEqual([]);
  fireEvent.press(await shown('登录'));
  const [, fromName] = emitted('loginModal:toggleVisible');
  await logIn();
  fromName?.callBack?.();
  await screen.findByText('小满');
});

test('the next customer sees nothing of the last one', async () => {
  await logIn();
  openScreen(UserCenter);
  await screen.findByText('小满');
  logout();
  msg.emit('user:center:refresh');
  await shown('登录');
  await waitFor(() => expect(screen.queryByText('138****5678')).toBeNull());
  expect(screen.queryByLabelText('福点 560.00')).toBeNull();
});

test('an order whose deadline has passed leaves the reminders', async () => {
  holdClock();
  await logIn();
  world.sandbox.control('place an order');
  openScreen(UserCenter);
  await screen.findByText('等待付款');
  await pass(30 * 60_000);
  expect(screen.queryByText('等待付款')).toBeNull();
});
