import { screen, waitFor } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { orders } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { holdClock, logIn, pass, world } from '~/test/world';
import PaySuccess from './index';

const place = () => String(world.sandbox.control('place an order'));
const titles = ['订单支付成功', '付款单提交成功', '订单不存在'];

test.each([
  ['a paid order', (tid: string) => world.sandbox.control('pay an order', { tid }), titles[0], []],
  ['an unpaid order', () => undefined, undefined, [{ routeName: 'OrderDetail' }]],
  ['another customer’s order', () => ({ tid: 'O1' }), '订单不存在', []],
])('an address with %s', async (_what, act, title, opened) => {
  holdClock();
  await logIn();
  const tid = place();
  const other = act(tid) as { tid?: string } | undefined;
  openScreen(PaySuccess, { tid, payType: 'online', ...other });
  await pass(5_000);
  expect(titles.find((text) => screen.queryAllByText(text).length)).toBe(title);
  expect(world.opened).toMatchObject(opened);
});

test('a payment that the mall hears of a moment later is a success', async () => {
  holdClock();
  await logIn();
  const tid = place();
  openScreen(PaySuccess, { tid, payType: 'online' });
  await pass(500);
  world.sandbox.control('pay an order', { tid });
  await waitFor(() => expect(screen.getAllByText('订单支付成功')).toHaveLength(2));
  expect(world.opened).toEqual([]);
});

test('if one of two orders was cancelled, the other one counts as paid', async () => {
  await logIn();
  world.sandbox.control('place an order', { skuId: `${known.promotions},${known.severalSpecs}` });
  const [{ id: tid = '', parentId = '' } = {}, other] = orders(world.sandbox.mall).trades;
  expect(other?.parentId).toBe(parentId);
  world.sandbox.control('call an order off', { tid });
  world.sandbox.control('pay an order', { tid: other?.id ?? '' });
  openScreen(PaySuccess, { parentTid: parentId, payType: 'online' });
  await waitFor(() => expect(screen.getAllByText('订单支付成功')).toHaveLength(2));
  screen.getByText(`¥${other?.tradePrice.totalPrice.toFixed(2)}`);
  expect(world.opened).toEqual([]);
});
