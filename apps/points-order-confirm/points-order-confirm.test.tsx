import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { noteServerTime } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { balance } from '~/sandbox/ledgers';
import { firstCustomer } from '~/sandbox/people';
import { tradesOf } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import PointsOrderConfirm from './index';

beforeEach(logIn);

const points = () => balance(world.sandbox.mall, 'points', 'c1001');
const orders = () => tradesOf(world.sandbox.mall, firstCustomer(world.sandbox.mall));
const remark = () => screen.getByLabelText('订单备注').props.value;

async function open(skuId: string = known.pointsGoods, num = 2) {
  const params = { pointsGoodsId: `p${skuId}`, num };
  await ask('POST /pointsTrade/exchange', { body: params });
  const view = openScreen(PointsOrderConfirm, { params }, 'PointsOrderConfirm');
  await screen.findByText('提交订单');
  return { ...view, params: { params } };
}
async function pay(password = '123456') {
  fireEvent.press(screen.getByLabelText('提交订单'));
  fireEvent.changeText(await screen.findByLabelText('支付密码'), password);
  fireEvent.press(screen.getByLabelText('确定'));
}
/** Deletes the buyer's first addresses, of which one is the default. */
async function deleteAddresses(count = 9) {
  for (const { deliveryAddressId } of (await ask('GET /customer/addressList?req')).context?.slice(0, count) ?? [])
    await ask('DELETE /customer/addressInfo/:addressId', { addressId: deliveryAddressId });
}

test('goods are exchanged once for the points on show, even if the answer is lost', async () => {
  const before = points();
  world.sandbox.control('go to the checkout');
  await open();
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  screen.getAllByText('2760积分');
  world.sandbox.fail('POST /pointsTrade/commit', 'lost answer', 1);
  await pay();
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看积分订单']));
  await pay();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  const [order] = orders();
  expect(world.opened).toEqual([
    { by: 'replace', routeName: 'PointsConfirmSuccess', result: { tid: order?.id, points: 2760 } },
  ]);
  expect(orders()).toHaveLength(1);
  expect(order).toMatchObject({ buyerRemark: '送到前台', tradeState: { flowState: 'AUDIT', payState: 'PAID' } });
  expect(points()).toBe(before - 2760);
  // The purchase for money that he was about to make is still there.
  expect((await ask('GET /optimization/trade/purchase')).context?.goodsTotalPrice).toBeGreaterThan(0);
});

test('after a lost answer nothing is exchanged again while the list of orders lacks their goods', async () => {
  await open(known.pointsGoods, 1);
  world.sandbox.fail('POST /pointsTrade/commit', 'lost answer', 1);
  await pay();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  noteServerTime(Date.now() + 60_000);
  const { context: order } = await ask('GET /points/trade/:tid', { tid: orders()[0]?.id ?? '' });
  const content = [{ ...order, tradeItems: undefined }];
  world.sandbox.fail('POST /points/trade/page', { code: 'K000000', context: { content } });
  await pay();
  await waitFor(() => expect(world.alerts).toHaveLength(2));
  expect(orders()).toHaveLength(1);
});

test('a buyer who has cancelled an exchange whose answer was lost can exchange the same goods again', async () => {
  await open(known.pointsGoods, 1);
  world.sandbox.fail('POST /pointsTrade/commit', 'lost answer', 1);
  await pay();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  for (const order of orders()) order.tradeState = { ...order.tradeState, flowState: 'VOID' };
  noteServerTime(Date.now() + 60_000);
  await pay();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PointsConfirmSuccess' }]));
  expect(orders()).toHaveLength(2);
});

test('choosing another address keeps the remark', async () => {
  const others = { comeFrom: '', orderConfirm: [] };
  await storage.setJson(cache.ORDER_CONFIRM, others);
  const { params, leave, comeBack, unmount } = await open();
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  fireEvent.press(await screen.findByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserReceiveAddress' }]));
  leave();
  const { context: list } = await ask('GET /customer/addressList?req');
  const kept = await storage.getJson<object>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: list?.[1] });
  await comeBack();
  const address = `${list?.[1]?.deliveryAddress}${list?.[1]?.houseNum ?? ''}`;
  await screen.findByText(address);
  expect(remark()).toBe('送到前台');
  // The stored choices of another checkout are back.
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toEqual(others);

  // After a browser's reload the entries come back from the route's parameters.
  const begun = { buyerRemark: '送到前台', defaultAddr: { deliveryAddressId: 'a2' } };
  await waitFor(() => expect(emitted('router: setParams').at(-1)).toMatchObject({ begun }));
  unmount();
  openScreen(PointsOrderConfirm, { ...params, ...emitted('router: setParams').at(-1) }, 'PointsOrderConfirm');
  await screen.findByText(address);
  expect(remark()).toBe('送到前台');
});

test('a late answer about the usual address does not replace the chosen one', async () => {
  const { context: list } = await ask('GET /customer/addressList?req');
  world.sandbox.fail('GET /customer/addressinfo', { late: 2000 }, 1);
  const { leave, comeBack } = await open();
  leave();
  await comeBack();
  fireEvent.press(await screen.findByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserReceiveAddress' }]));
  leave();
  const kept = await storage.getJson<object>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: list?.[1] });
  await comeBack();
  await pass(2500);
  screen.getByText(`${list?.[1]?.deliveryAddress}${list?.[1]?.houseNum ?? ''}`);
});

test.each([
  ['the first of the others takes its place', 1],
  ['none is left', 9],
])('if the buyer deletes the address of his order, %s', async (_then, count) => {
  const { leave, comeBack } = await open();
  fireEvent.press(await screen.findByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  const kept = await storage.getJson<object>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: {} });
  await deleteAddresses(count);
  const [first] = (await ask('GET /customer/addressList?req')).context ?? [];
  await comeBack();
  await screen.findByText(first ? `${first.deliveryAddress}${first.houseNum}` : '地址为空');
  fireEvent.press(screen.getByLabelText('提交订单'));
  if (first) await screen.findByLabelText('支付密码');
  else await waitFor(() => expect(world.tips).toEqual(['请选择收货地址！']));
});

test('a customer who logs in over the exchange of another one finds neither his address nor his remark', async () => {
  const { context: list } = await ask('GET /customer/addressList?req');
  await open();
  await screen.findByLabelText('收货地址');
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  await waitFor(() => expect(emitted('router: setParams')).toHaveLength(1));
  world.sandbox.fail('GET /customer/addressinfo', { code: 'K000000', context: list?.[1] });
  session.customerId = 'another';
  act(() => msg.emit('router: inFront', { isAnother: true }));
  await screen.findByText(`${list?.[1]?.deliveryAddress}${list?.[1]?.houseNum ?? ''}`);
  expect(remark()).toBe('');
  await waitFor(() => expect(emitted('router: setParams').at(-1)).toMatchObject({ begun: { buyerRemark: '' } }));
});

test.each([
  ['does not tell the default address', { code: 'K-1' }],
  ['leaves that question open', 'no answer'],
] as const)('a mall that %s is asked for all addresses', async (_, fault) => {
  const [, second] = (await ask('GET /customer/addressList?req')).context ?? [];
  await ask('PUT /customer/addressInfo', { body: { ...second, isDefaltAddress: 1 } as never });
  world.sandbox.fail('GET /customer/addressinfo', fault);
  holdClock();
  await open();
  await pass(9_000);
  screen.getByText(`${second?.deliveryAddress}${second?.houseNum}`);
});

test('nothing is ordered for an address that the buyer has deleted while his others fail to load', async () => {
  const { leave, comeBack } = await open();
  fireEvent.press(await screen.findByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  const kept = await storage.getJson<object>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: {} });
  for (const path of ['/customer/addressinfo', '/customer/addressList']) world.sandbox.fail(path, { code: 'K-1' }, 1);
  await comeBack();
  await screen.findByText('收货地址获取失败');
  fireEvent.press(screen.getByLabelText('提交订单'));
  await waitFor(() => expect(world.tips).toContain('请选择收货地址！'));
  fireEvent.press(screen.getByText('点击重试'));
  await waitFor(() => expect(screen.queryByText('点击重试')).toBeNull());
});

test('if the price in points has changed, it is shown and nothing is ordered', async () => {
  await open();
  const { context } = await ask('POST /pointsTrade/getExchangeItem', {
    body: { pointsGoodsId: `p${known.pointsGoods}`, num: 2 },
  });
  const dearer = { code: 'K000000', context: { ...context, totalPoints: 2900 } };
  world.sandbox.fail('POST /pointsTrade/getExchangeItem', dearer);
  await pay();
  await waitFor(() => expect(world.tips).toEqual(['所需积分已变为2900，请确认后重新提交']));
  screen.getByText('2900积分');
  expect(orders()).toHaveLength(0);
  await pay();
  await waitFor(() => expect(orders()).toHaveLength(1));
});

test.each([
  ['before the order is sent spends nothing', 'POST /pointsTrade/getExchangeItem', 0, []],
  ['while the order is sent still reports the spent points', 'POST /pointsTrade/commit', 1, ['兑换成功，消耗2760积分']],
])('leaving %s', async (_when, path, made, tips) => {
  const { leave, comeBack } = await open();
  world.sandbox.fail(path, { late: 100 });
  const before = asked().length;
  await pay();
  await waitFor(() => expect(asked().slice(before).join()).toContain(path));
  leave();
  await pass(400);
  expect([orders().length, world.tips, world.opened]).toEqual([made, tips, []]);
  // An order that was placed is not offered again.
  await comeBack();
  await waitFor(() => expect(world.opened).toMatchObject(made ? [{ routeName: 'PointsOrderList' }] : []));
});

test('a dialog of a closed screen leads nowhere', async () => {
  const { leave } = await open();
  world.sandbox.fail('POST /pointsTrade/getExchangeItem', { code: 'K-1', message: '商品已下架' });
  await pay();
  await waitFor(() => expect(world.alerts).toEqual(['商品已下架']));
  await leave();
  await answerAlert('确定');
  expect(world.opened).toEqual([]);
});

test('virtual goods need no address', async () => {
  await deleteAddresses();
  await open(known.virtual, 1);
  expect(screen.queryByLabelText('收货地址')).toBeNull();
  expect(screen.queryByLabelText(/配送费用/)).toBeNull();
  await pay();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PointsConfirmSuccess' }]));
});

test('delivered goods need an address, and missing points are reported', async () => {
  await open(known.pointsGoods, 3);
  await pay();
  await waitFor(() => expect(world.alerts).toEqual(['当前积分不足']));
  await answerAlert('确定');
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'PointsMall' }]);
});
