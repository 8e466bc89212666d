import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import { amountsOf } from './amounts';
import OrderDetailHistory from './index';

beforeEach(logIn);

test('an old order shows its state, number, address and goods', async () => {
  const oId = String(world.sandbox.control('take over old orders'));
  openScreen(OrderDetailHistory, { oId }, 'OrderDetailHistory');
  await screen.findByText('交易成功');
  screen.getByText('林小满 138****5678');
  fireEvent.press(screen.getByText('复制'));
  await waitFor(() => expect(world.tips).toEqual(['内容已复制']));
});

test('an unknown order leads to the list, and one that failed to load can be loaded again', async () => {
  const oId = String(world.sandbox.control('take over old orders'));
  world.sandbox.fail('GET /nporder/:oId', 'no connection', 1);
  openScreen(OrderDetailHistory, { oId }, 'OrderDetailHistory');
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('交易成功');

  openScreen(OrderDetailHistory, { oId: 'N0' }, 'OrderDetailHistory');
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderList', orderPay: true }]));
  expect(world.tips).toContain('订单不存在');
});

test.each([
  [{}, '应付金额 ¥12.5, 商品金额 ¥12.5'],
  [{ isBookingSaleGoods: true, tradePrice: { discountsPrice: 3 } }, '商品金额 ¥12.5'],
  [{ tradePrice: { points: 100, pointsPrice: 1 } }, '应付金额 ¥12.5, 商品金额 ¥12.5, 使用积分 100'],
  [
    { tradePrice: { discountsPrice: 3, pointsPrice: 1, couponPrice: 0 } },
    '应付金额 ¥12.5, 商品金额 ¥12.5, 活动优惠 -¥3, 积分抵扣 -￥1',
  ],
])('the amounts of an old order with %j', (more, expected) => {
  const amounts = amountsOf({ orderPrice: 12.5, ...more });
  expect(amounts.map((row) => row.join(' ')).join(', ')).toBe(expected);
});
