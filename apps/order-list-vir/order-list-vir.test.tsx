import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import OrderListVir from './index';

const place = (skuId: string) => String(world.sandbox.control('place an order', { skuId }));
const tabs = () => screen.getAllByRole('tab').map(({ props }) => props.accessibilityLabel);
const filters = () =>
  world.sandbox.calls
    .filter(({ url }) => url === '/trade/pageOptimize')
    .map(({ body }) => body as Record<string, unknown>)
    .flatMap(({ pageNum, pageSize, ...filter }) => (pageNum === 0 ? filter : []));

beforeEach(logIn);

test('virtual goods wait until their code is redeemed, and every tab lists only virtual goods', async () => {
  place(known.plain);
  const oId = place(known.virtual);
  world.sandbox.control('pay an order', { tid: oId });
  openScreen(OrderListVir, { payload: 1 }, 'OrderListVir');
  await screen.findByText(skuOf(known.virtual).goods.name);
  expect(screen.queryByText(skuOf(known.plain).goods.name)).toBeNull();
  expect(tabs()).toEqual(['全部订单', '待付款', '待收货', '已完成']);
  fireEvent.press(screen.getByText('核销码'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'OrderDetail', oId }]));

  fireEvent.press(screen.getByRole('tab', { name: '已完成' }));
  await screen.findByText('您暂时还没有订单哦');
  expect(filters()).toEqual([{ goodsType: 1 }, { goodsType: 1, flowState: 'COMPLETED' }]);
});

test('coupon orders are complete once paid, and are returned through their store', async () => {
  place(known.virtual);
  const orderId = place(known.eCoupon);
  world.sandbox.control('pay an order', { tid: orderId });
  openScreen(OrderListVir, { payload: 2, tabKey: 'flowState-COMPLETED' }, 'OrderListVir');
  fireEvent.press(await screen.findByText('退货退款'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'VirtualGoodsReturn', orderId }]));
  expect(tabs()).toEqual(['全部订单', '待付款', '已完成']);
  expect(screen.queryByText(skuOf(known.virtual).goods.name)).toBeNull();
});
