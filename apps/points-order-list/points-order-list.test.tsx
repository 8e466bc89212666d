import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import type { PointsTradeVO } from '~/api/records/membership';
import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { commit } from '~/sandbox/trade/pointsOrders';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import { operationsOf } from '~/tykit/biz/pointsOrders/operations';
import PointsOrderDetail from '../points-order-detail';
import PointsOrderList from './index';

beforeEach(logIn);

const exchange = (skuId: string, num = 1) => {
  const { mall } = world.sandbox;
  const body = { pointsGoodsId: `p${skuId}`, num, consigneeId: 'a1', buyerRemark: '送到前台' };
  return commit({ mall, me: firstCustomer(mall), body }).tid;
};

test('goods and coupons are listed by state, and lead to their details', async () => {
  const tid = exchange(known.pointsGoods, 2);
  const pay = { payPassword: firstCustomer(world.sandbox.mall).payPasswordDigest ?? '' };
  await ask('POST /pointsMall/fetchPointsCoupon/:pointsCouponId', { pointsCouponId: 'points5', body: pay });
  openScreen(PointsOrderList);
  await screen.findByText('积分专享券');
  screen.getByText('2760积分');
  fireEvent.press(screen.getByTestId(`order-${tid}`));
  expect(world.opened).toEqual([{ routeName: 'PointsOrderDetail', oId: tid }]);
  fireEvent.press(screen.getByLabelText('待发货'));
  await screen.findByText('2760积分');
  expect(screen.queryByText('积分专享券')).toBeNull();
  fireEvent.press(screen.getByLabelText('待收货'));
  await screen.findByText('您暂时还没有订单哦');
  // Points orders don't appear among the other orders.
  expect((await ask('POST /trade/pageOptimize', { body: {} })).context?.content).toEqual([]);
});

test('an order shows its payment, and its receipt is confirmed with the parcels', async () => {
  const tid = exchange(known.pointsGoods, 2);
  world.sandbox.control('ship an order', { tid });
  openScreen(PointsOrderDetail, { oId: tid });
  await screen.findByText('1380积分');
  screen.getByText('2760');
  fireEvent.press(screen.getByText('确认收货'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'ShipRecord', tId: tid, type: 0 }]));
});

test('virtual goods come with their code and need no confirmation of receipt', async () => {
  openScreen(PointsOrderDetail, { oId: exchange(known.virtual) });
  await screen.findByText('核销码');
  expect(screen.queryByLabelText('收货地址')).toBeNull();
  expect(screen.queryByText('确认收货')).toBeNull();
});

test.each([
  ['AUDIT', 'NOT_PAID', false, ['去付款', '取消订单']],
  ['INIT', 'NOT_PAID', false, ['取消订单']],
  ['GROUPON', 'NOT_PAID', true, ['去付款', '取消订单']],
  ['DELIVERED', 'PAID', true, ['确认收货', '退货退款']],
  ['COMPLETED', 'PAID', false, []],
])('an order in %s, %s offers its own buttons', (flowState, payState, canReturnFlag, texts) => {
  expect(operationsOf({ tradeState: { flowState, payState }, canReturnFlag } as PointsTradeVO)).toEqual(texts);
});
