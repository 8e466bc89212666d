import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, logIn, world } from '~/test/world';
import ShipRecord from './index';

beforeEach(logIn);

/** Places an order and takes it through these steps. */
function order(...steps: ('pay' | 'ship')[]): string {
  const tid = String(world.sandbox.control('place an order'));
  for (const step of steps) world.sandbox.control(`${step} an order`, { tid });
  return tid;
}
const open = (tId: string, more: object = {}) => openScreen(ShipRecord, { tId, type: 0, ...more }, 'ShipRecord');
const receipts = () => asked().filter((request) => request.includes('/trade/receive/'));

test('the buyer opens a parcel, and confirms the receipt of the order', async () => {
  const tid = order('pay', 'ship');
  open(tid);
  fireEvent.press(await screen.findByText('物流信息'));
  fireEvent.press(screen.getByLabelText('查看 包裹1'));
  const deliverId = `D${tid.slice(1)}1`;
  expect(world.opened).toEqual([
    { routeName: 'LogisticInfo', orderId: tid, deliverId, type: 0 },
    { routeName: 'ShipmentGoods', tid, deliverId, type: 0 },
  ]);

  fireEvent.press(screen.getByText('确认收货'));
  await answerAlert('取消');
  expect(receipts()).toEqual([]);

  world.sandbox.fail('/trade/receive/:tid', { code: 'K050013', message: '订单当前不能确认收货' }, 1);
  fireEvent.press(screen.getByText('确认收货'));
  await answerAlert('确定');
  await waitFor(() => expect(world.tips).toEqual(['操作失败,记录不存在']));

  fireEvent.press(screen.getByText('确认收货'));
  await answerAlert('确定');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(world.tips.at(-1)).toBe('收货成功！');
  expect(emitted('router: refreshRoute')).toEqual([{ routeName: 'OrderList' }, { routeName: 'PointsOrderList' }]);
  expect(screen.queryByText('确认收货')).toBeNull();
});

const parcels = { tradeDeliver: [] };
test.each<[string, object, object, boolean]>([
  ['has been sent', {}, { ...parcels, status: 'DELIVERED' }, true],
  ['has not been sent', {}, { ...parcels, status: 'AUDIT' }, false],
  ['is virtual', { orderType: 1 }, { ...parcels, status: 'DELIVERED' }, false],
  ['is a card coupon', { orderType: 2 }, { ...parcels, status: 'DELIVERED' }, false],
  ['belongs to another customer', { type: '1' }, { ...parcels, status: 'DELIVERED' }, false],
  ['is picked up', {}, { ...parcels, pickupFlag: true, status: 'DELIVERED', deliverStatus: 'SHIPPED' }, false],
  ['is sent in part', {}, { ...parcels, pickupFlag: true, ordersFlag: true, deliverStatus: 'SHIPPED' }, true],
])('an order that %s', async (_what, params, context, isReceivable) => {
  world.sandbox.fail('/trade/deliverRecord/:tid', { code: 'K000000', context });
  open(order(), params);
  await screen.findByText('还没有发货记录');
  expect(screen.queryAllByText('确认收货')).toHaveLength(isReceivable ? 1 : 0);
});

test('records that fail to load can be loaded again', async () => {
  world.sandbox.fail('/trade/deliverRecord/:tid', { code: 'K000009' }, 1);
  open(order());
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('还没有发货记录');
});
