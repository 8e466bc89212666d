import { act, fireEvent, screen, waitFor, within } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { noteServerTime } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { spendCoupons } from '~/sandbox/coupons';
import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { tradesOf } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { forgetCheckout, type OrderConfirmCache, openCheckout } from '~/tykit/biz/checkout/carryOver';
import OrderConfirm from './index';

/** Goods of the platform's own store, which can be picked up and paid with welfare points. */
const OWN = '1310001';
/** Goods of a store that welfare points can pay in full, with free delivery. */
const PAID_BY_CARD = '2494001';
/** Goods that the same store doesn't deliver to the far west. */
const FRESH = '1314001';
const OUTSIDE = known.outsideSource;
/** The promotion of `known.promotions` that gives gifts. */
const GIFTS = 11011;

jest.mock('~/platform/permissions', () => ({ requestPermission: async () => true }));
jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: async () => ({ assets: [{ uri: 'file:///a.jpg' }] }),
}));

beforeEach(logIn);

const orders = (): readonly TradeVO[] => tradesOf(world.sandbox.mall, firstCustomer(world.sandbox.mall)) as never;
const payable = () => screen.getByLabelText('应付金额').props.children.replace('¥', '');
const submit = () => fireEvent.press(screen.getByLabelText('提交订单'));

/** Opens the checkout for SKUs ("9001001:2") and waits until it can be submitted. */
async function open(...skus: string[]) {
  world.sandbox.control('go to the checkout', { skus: skus.join(',') });
  const view = openScreen(OrderConfirm, {}, 'OrderConfirm');
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  return view;
}

test('each store gets its order, with exactly the choices and amounts on show', async () => {
  await open(`${known.promotions}:3`, `${OWN}:1`);
  const [remark] = screen.getAllByLabelText('订单备注');
  fireEvent.changeText(remark as never, '请用礼盒');
  fireEvent.changeText(screen.getByLabelText('使用积分'), '500');
  fireEvent(screen.getByLabelText('使用积分'), 'blur');
  await screen.findByText('-¥5.00');
  await waitFor(() => expect(screen.getByLabelText('使用福点')).toHaveTextContent(/¥60\.00/));
  const shown = payable();
  submit();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  expect(orders()).toHaveLength(2);
  const due = orders().reduce((all, { tradePrice }) => all + tradePrice.totalPrice, 0);
  expect(due.toFixed(2)).toBe(shown);
  expect(world.opened[0]).toMatchObject({ by: 'replace', routeName: 'PayOrder' });
  expect(orders().map(({ buyerRemark }) => buyerRemark)).toContain('请用礼盒');
  expect(await storage.get(cache.ORDER_CONFIRM)).toBeNull();
});

test('a tap on a row that was not answered asks again, although the first request still hangs', async () => {
  holdClock();
  world.sandbox.fail('GET /customer/getPointsAvailable', 'no answer', 1);
  world.sandbox.control('go to the checkout', { skus: known.plain });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(8_500);
  fireEvent.press(screen.getByLabelText('积分抵扣 获取失败，点击重试'));
  await pass(500);
  screen.getByLabelText('使用积分');
});

test.each([
  ['coupons', 'POST /coupon-code/auto-select-coupons-for-confirm', '优惠券'],
  ['welfare cards', 'POST /fudianactivitycustomer/page', '使用福点'],
])('%s come when the buyer asks for them again, however slow their service is', async (_, question, row) => {
  holdClock();
  world.sandbox.fail(question, { late: 12_000 });
  world.sandbox.control('go to the checkout', { skus: `${known.promotions}:3,${OWN}:1` });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(9_000);
  fireEvent.press(screen.getByLabelText(`${row} 获取失败，点击重试`));
  await pass(13_000);
  expect(screen.getByLabelText(new RegExp(`^${row}`))).toHaveTextContent(/¥\d/);
});

test('a buyer who has asked for his coupons again, and comes back from another app, does not wait as long', async () => {
  holdClock();
  for (const path of ['/customer/getPointsAvailable', '/coupon-code/auto-select-coupons-for-confirm'])
    world.sandbox.fail(path, 'no answer');
  world.sandbox.control('go to the checkout', { skus: known.plain });
  const { comeBack } = openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(17_000);
  fireEvent.press(screen.getByLabelText('优惠券 获取失败，点击重试'));
  await pass(1_000);
  await comeBack();
  await pass(17_000);
  expect(screen.getByLabelText('提交订单')).toBeEnabled();
});

test.each([
  ['coupons don’t', 'POST /coupon-code/checkout-coupons'],
  ['the freight doesn’t', 'POST /trade/getFreight/new'],
])('%s count as failed because a price for the former points was calculated in vain', async (_, question) => {
  await open(`${known.promotions}:3`);
  holdClock();
  world.sandbox.fail(question, 'no answer', 1);
  for (const points of ['500', '600']) {
    fireEvent.changeText(screen.getByLabelText('使用积分'), points);
    fireEvent(screen.getByLabelText('使用积分'), 'blur');
    await pass(3_000);
  }
  await pass(20_000);
  screen.getByLabelText(/^优惠券 -¥/);
  expect(screen.queryByText(/获取失败/)).toBeNull();
});

test('coupons that came for a price that was dropped are not taken for applied when the order is placed', async () => {
  holdClock();
  world.sandbox.fail('POST /coupon-code/auto-select-coupons-for-confirm', 'no connection', 1);
  await open(`${known.promotions}:3`);
  await pass(2_000);
  world.sandbox.fail('POST /fudianactivitycustomer/page', { late: 3_000 });
  submit();
  await pass(1_000);
  fireEvent.changeText(screen.getByLabelText('使用积分'), '0');
  fireEvent(screen.getByLabelText('使用积分'), 'blur');
  await pass(10_000);
  expect(world.alerts).toEqual(['提示 优惠券信息获取失败，可能无法使用。是否继续提交订单？']);
  expect(orders()).toEqual([]);
});

test('an order does not wait for coupons that the buyer has asked for again', async () => {
  holdClock();
  world.sandbox.fail('POST /coupon-code/auto-select-coupons-for-confirm', 'no answer');
  await open(known.plain);
  fireEvent.press(screen.getByLabelText('优惠券 获取失败，点击重试'));
  await pass(3_000);
  submit();
  await pass(9_000);
  await answerAlert('继续提交');
  await waitFor(() => expect(orders()).toHaveLength(1));
});

test.each(['before', 'after'])(
  'a buyer whose address is deleted %s he asks for his cards again reads so once, although he orders meanwhile',
  async (when) => {
    holdClock();
    world.sandbox.fail('POST /fudianactivitycustomer/page', 'no connection', 1);
    await open(known.plain);
    const remove = () => ask('DELETE /customer/addressInfo/:addressId', { addressId: 'a1' });
    if (when === 'before') await remove();
    world.sandbox.fail('POST /fudianactivitycustomer/page', { late: 5_000 });
    fireEvent.press(screen.getByLabelText('使用福点 获取失败，点击重试'));
    await pass(3_000);
    if (when === 'after') await remove();
    submit();
    await pass(10_000);
    expect([world.tips, orders()]).toEqual([['原收货地址已删除，请确认后再提交'], []]);
  },
);

test('a buyer reads that his address was deleted, although he comes back from another app before the load has ended', async () => {
  const { comeBack } = await open(known.plain);
  holdClock();
  await ask('DELETE /customer/addressInfo/:addressId', { addressId: 'a1' });
  world.sandbox.fail('POST /fudianactivitycustomer/page', { late: 5_000 });
  await comeBack();
  await pass(3_000);
  await comeBack();
  await pass(10_000);
  expect(world.tips).toEqual(['原收货地址已删除，请确认后再提交']);
});

test('a tap on a row that was not answered does not hold up the first price', async () => {
  holdClock();
  world.sandbox.fail('GET /customer/getPointsAvailable', 'no connection', 1);
  world.sandbox.fail('POST /coupon-code/auto-select-coupons-for-confirm', 'no answer');
  world.sandbox.control('go to the checkout', { skus: known.plain });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(3_000);
  fireEvent.press(screen.getByLabelText('积分抵扣 获取失败，点击重试'));
  await pass(9_000);
  expect(screen.getByLabelText('提交订单')).toBeEnabled();
});

test('coupons open at once while points are asked for again', async () => {
  holdClock();
  world.sandbox.fail('GET /customer/getPointsAvailable', 'no answer');
  world.sandbox.control('go to the checkout', { skus: known.plain });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(9_000);
  fireEvent.press(screen.getByLabelText('积分抵扣 获取失败，点击重试'));
  await pass(3_000);
  fireEvent.press(screen.getByLabelText(/^优惠券/));
  await pass(500);
  expect(world.opened).toMatchObject([{ routeName: 'UseCoupon' }]);
});

test('requests that were sent while the checkout was opening are not repeated', async () => {
  world.sandbox.control('go to the checkout', { skus: known.plain });
  await openCheckout();
  const questions = () => asked().map((question) => question.replace(/\?.*/, ''));
  const ahead = questions();
  expect(ahead).toContain('GET /optimization/trade/purchase');
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(questions().filter((question) => ahead.includes(question))).toEqual(ahead);
});

/** Makes the purchase open a group (true), join one (false), or be an ordinary one. The answer may change. */
function inGroup(openGroupon: () => boolean | undefined): void {
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    const { context } = reply.body as { context: object };
    if (!call.url.startsWith('/optimization/trade/purchase')) return reply;
    return { ...reply, body: { ...(reply.body as object), context: { ...context, openGroupon: openGroupon() } } };
  };
}

test.each([
  ['alone', undefined, 1],
  ['by opening a group', true, 0],
  ['by joining a group', false, 0],
])('hints at free delivery for goods that are bought %s', async (_, openGroupon, hints) => {
  inGroup(() => openGroupon);
  await open(`${known.heavy}:1`);
  expect(screen.queryAllByText('去凑单')).toHaveLength(hints);
});

test('joining a group does not open a new one', async () => {
  let openGroupon = false;
  inGroup(() => openGroupon);
  await open(`${known.plain}:1`);
  openGroupon = true;
  submit();
  await waitFor(() => expect(world.tips).toEqual(['购买方式有变化，请确认后再提交']));
  expect(orders()).toHaveLength(0);
});

test('an order with a transfer leads to its slip, not to the cashier', async () => {
  await storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType: '1' });
  await open(`${known.plain}:1`);
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderResults' }]));
  expect(world.opened[0]).toMatchObject({ results: [{ tid: orders()[0]?.id }] });
});

test('an order that cards pay in full needs no transfer, even if one was chosen', async () => {
  await storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType: '1' });
  await open(`${PAID_BY_CARD}:1`);
  screen.getByLabelText('支付方式 在线支付');
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess' }]));
  const sent = world.sandbox.calls.find(({ url }) => url === '/optimization/trade/commit');
  expect(sent?.body).toMatchObject({ storeCommitInfoList: [{ payType: 0 }] });
});

test('an order that points and cards pay in full is settled, while another one still has to be paid', async () => {
  await open(`${PAID_BY_CARD}:1`, `${known.outsideSource}:1`);
  submit();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  const [free, due] = orders().toSorted((a, b) => a.tradePrice.totalPrice - b.tradePrice.totalPrice);
  expect([free, due]).toMatchObject([
    { tradePrice: { totalPrice: 0 }, tradeState: { payState: 'PAID' } },
    { tradeState: { payState: 'NOT_PAID' } },
  ]);
  expect(world.opened).toMatchObject([{ routeName: 'PayOrder', trades: [{ tid: due?.id }] }]);
  expect((world.opened[0] as { trades?: object[] }).trades).toHaveLength(1);
});

test('a total that differs from the confirmed one is reported before the cashier opens', async () => {
  const { answer } = world.sandbox;
  // The mall ignores the welfare-point cards, as if it knew them by another name.
  world.sandbox.answer = (call) =>
    answer({ ...call, body: { ...(call.body as object), fudianCardCommitList: undefined } });
  await open(`${OWN}:1`);
  const shown = payable();
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  expect(orders()[0]?.tradePrice.totalPrice.toFixed(2)).not.toBe(shown);
  expect(world.alerts[0]).toContain(`¥${orders()[0]?.tradePrice.totalPrice.toFixed(2)}，与确认订单时的¥${shown}不同`);
  expect(world.opened).toEqual([]);
  await answerAlert('继续支付');
  expect(world.opened).toMatchObject([{ routeName: 'PayOrder' }]);
});

test('for a deposit sale the deposit is shown and charged, even if the last order was paid by transfer', async () => {
  await storage.setJson(cache.ORDER_CONFIRM_PAYTYPE, { payType: '1' });
  const line = { skuId: known.deposit, num: 2, bookingSaleId: 1, isBookingSaleGoods: true };
  await ask('POST /optimization/trade/immediate-buy', { body: { tradeItemRequests: [line] } });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await screen.findByText('定金：');
  screen.getByText('999');
  await waitFor(() => expect(screen.getByLabelText('支付定金')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('支付定金'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PayOrder', trades: [{ price: 999.8 }] }]));
  expect(orders()).toMatchObject([{ tradePrice: { earnestPrice: 999.8 } }]);
});

test('a deposit can be ordered after some seconds although the question for the number to notify hangs', async () => {
  holdClock();
  const line = { skuId: known.deposit, num: 1, bookingSaleId: 1, isBookingSaleGoods: true };
  await ask('POST /optimization/trade/immediate-buy', { body: { tradeItemRequests: [line] } });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await waitFor(() => expect(screen.getByLabelText('支付定金')).toBeEnabled());
  world.sandbox.fail('GET /customer/customerMobile', 'no answer');
  fireEvent.press(screen.getByLabelText('支付定金'));
  await pass(10_000);
  expect(world.opened).toMatchObject([{ routeName: 'PayOrder' }]);
});

test('two quick taps or a lost answer make one purchase, and the next try leads to its cashier', async () => {
  await open(`${known.promotions}:3`, `${OWN}:1`);
  world.sandbox.fail('POST /optimization/trade/commit', 'lost answer');
  submit();
  submit();
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看订单']));
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  submit();
  await pass(50);
  const made = orders().map(({ id, tradePrice }) => ({ tid: id, price: tradePrice.totalPrice }));
  expect(made).toHaveLength(2);
  expect(world.opened).toMatchObject([{ routeName: 'PayOrder', trades: made }]);
});

test.each([
  ['before the order is sent orders nothing', 'GET /optimization/trade/purchase', 0, []],
  [
    'while the order is sent still reports it',
    'POST /optimization/trade/commit',
    1,
    ['订单已提交，请在待付款订单中支付'],
  ],
])('leaving %s', async (_when, path, made, tips) => {
  const view = await open(known.plain);
  world.sandbox.fail(path, { late: 100 });
  const before = asked().length;
  submit();
  await waitFor(() => expect(asked().slice(before).join()).toContain(path));
  view.leave();
  await pass(400);
  expect([orders().length, world.tips]).toEqual([made, tips]);
});

test('a buyer who left while his order was sent, and comes back, reads that nothing is left to order', async () => {
  const view = await open(known.plain);
  world.sandbox.fail('POST /optimization/trade/commit', { late: 100 });
  submit();
  await waitFor(() => expect(asked()).toContain('POST /optimization/trade/commit'));
  view.leave();
  await waitFor(() => expect(world.tips).toHaveLength(1));
  await view.comeBack();
  await screen.findByText(/失效/);
});

test.each([
  ['time', { tradeState: { flowState: 'AUDIT', payState: 'NOT_PAID' } }],
  ['goods', { tradeItems: undefined }],
  ['price', { tradePrice: undefined }],
])('after a lost answer nothing is ordered again while the list of orders lacks their %s', async (_, lack) => {
  await open(`${known.plain}:1`);
  world.sandbox.fail('POST /optimization/trade/commit', 'lost answer', 1);
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  // The mall still holds the purchase.
  world.sandbox.control('go to the checkout', { skus: `${known.plain}:1` });
  const { context: order } = await ask('GET /trade/show/:tid', { tid: orders()[0]?.id ?? '' });
  const context = { content: [{ ...order, ...lack }] };
  world.sandbox.fail('POST /trade/pageOptimize', { code: 'K000000', context });
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(2));
  expect([orders().length, world.opened]).toEqual([1, []]);
});

test.each([
  ['cancelled', (tid: string) => ask('GET /trade/cancel/:tid', { tid })],
  ['paid', (tid: string) => world.sandbox.control('pay an order', { tid })],
])('a buyer who has %s an order whose answer was lost can order the same goods again', async (_, act) => {
  const { unmount } = await open(`${known.plain}:1`);
  world.sandbox.fail('POST /optimization/trade/commit', 'lost answer', 1);
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  unmount();
  const first = orders()[0]?.id ?? '';
  await act(first);
  noteServerTime(Date.now() + 60_000);
  await open(`${known.plain}:1`);
  submit();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  expect(world.opened).toMatchObject([{ trades: [{ tid: orders().find(({ id }) => id !== first)?.id }] }]);
});

test('reopening the checkout after a lost answer leads directly to the cashier', async () => {
  const { unmount } = await open(`${known.plain}:1`);
  world.sandbox.fail('POST /optimization/trade/commit', 'lost answer');
  submit();
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看订单']));
  unmount();
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await waitFor(() =>
    expect(world.opened).toMatchObject([{ routeName: 'PayOrder', trades: [{ tid: orders()[0]?.id }] }]),
  );
  expect(screen.queryByText(/订单信息已失效/)).toBeNull();
});

test('nothing is ordered at an amount that was not on show', async () => {
  world.sandbox.fail('POST /trade/getFreight/new', 'no connection');
  await open(`${known.plain}:1`);
  const shown = payable();
  submit();
  await waitFor(() => expect(world.tips).toContain('运费获取失败，请稍后再试'));
  world.sandbox.mend();
  submit();
  await waitFor(() => expect(world.tips).toContain('订单金额有变化，请确认后再提交'));
  expect(orders()).toHaveLength(0);
  expect(payable()).not.toBe(shown);
  submit();
  await waitFor(() => expect(orders()).toHaveLength(1));
});

test.each([
  ['a higher price', { discountsTotalPrice: 5 }],
  ['more points', { totalBuyPoint: -400 }],
])('%s for goods that cards pay in full is shown before the order is placed', async (_, before) => {
  const { answer } = world.sandbox;
  let amounts: object = before;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (call.url.startsWith('/optimization/trade/purchase'))
      Object.assign((reply.body as { context: object }).context, amounts);
    return reply;
  };
  await open(`${PAID_BY_CARD}:1`);
  amounts = { discountsTotalPrice: 0, totalBuyPoint: 0 };
  expect(payable()).toBe('0.00');
  submit();
  await waitFor(() => expect(world.tips).toEqual(['订单金额有变化，请确认后再提交']));
  expect([payable(), orders()]).toEqual(['0.00', []]);
});

test.each([
  ['other goods', `${known.plain}:1`, '订单商品'],
  ['another count', `${known.promotions}:4`, '订单商品'],
])('%s, bought in another tab, are shown before they can be ordered', async (_, skus, what) => {
  await open(`${known.promotions}:3`);
  world.sandbox.control('go to the checkout', { skus });
  submit();
  await waitFor(() => expect(world.tips).toEqual([`${what}有变化，请确认后再提交`]));
  expect(orders()).toHaveLength(0);
  const shown = payable();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(orders()).toHaveLength(1));
  expect(orders()[0]?.tradePrice.totalPrice.toFixed(2)).toBe(shown);
});

test('an address that was changed on another phone is shown before the order is placed', async () => {
  await open(`${known.plain}:1`);
  const { context } = await ask('GET /customer/address/:addressId', { addressId: 'a1' });
  await ask('PUT /customer/addressInfo', { body: { ...context, consigneeName: '林大满' } as never });
  submit();
  await waitFor(() => expect(world.tips).toEqual(['收货地址有变化，请确认后再提交']));
  screen.getByText('林大满');
  expect(orders()).toHaveLength(0);
});

test('goods that have changed in another tab are reported at the return', async () => {
  const { leave, comeBack } = await open(`${known.promotions}:3`);
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  world.sandbox.control('go to the checkout', { skus: `${known.plain}:1` });
  await comeBack();
  await waitFor(() => expect(world.tips).toEqual(['订单商品有变化，请确认后再提交']));
});

test.each([
  ['the same customer renews the order', 'c1001', true],
  ['another customer leaves it to be restarted', 'c1002', false],
])('a login over the checkout by %s', async (_, customerId, isRenewed) => {
  await open(`${known.plain}:1`);
  session.customerId = customerId;
  const news = { isAnother: true };
  act(() => msg.emit('router: inFront', news));
  expect(news).toEqual({ isAnother: true, isRenewed });
});

test('an order on show stays when the mall refuses to load it again, but cannot be placed', async () => {
  const { leave, comeBack } = await open(`${known.plain}:1`);
  await leave();
  for (const code of ['K000001', 'K-1']) {
    world.sandbox.fail('GET /optimization/trade/purchase', { code, message: '系统繁忙' }, 1);
    await comeBack();
    await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  }
  world.sandbox.fail('GET /optimization/trade/purchase', { code: 'K-1', message: '订单已失效' });
  submit();
  await screen.findByText('订单已失效');
  expect(orders()).toEqual([]);
});

test('returning to the app without a connection leaves coupons, points, cards and the price as they are', async () => {
  const { comeBack } = await open(`${known.promotions}:3`);
  fireEvent.changeText(screen.getByLabelText('使用积分'), '200');
  fireEvent(screen.getByLabelText('使用积分'), 'blur');
  await screen.findByText('-¥2.00');
  const shown = payable();
  const failing = [
    'optimization/trade/purchase',
    'customer/getPointsAvailable',
    'coupon-code/auto-select-coupons-for-confirm',
    'fudianactivitycustomer/page',
  ];
  for (const path of failing) world.sandbox.fail(`/${path}`, 'no connection');
  holdClock();
  await comeBack();
  await pass(3_000);
  screen.getByLabelText(/^优惠券 -¥/);
  screen.getByDisplayValue('200');
  expect(payable()).toBe(shown);
});

test('coupons that failed to load are loaded again, and shown before the order is placed', async () => {
  world.sandbox.fail('POST /coupon-code/auto-select-coupons-for-confirm', 'no connection');
  await open(`${known.promotions}:3`);
  screen.getByLabelText('优惠券 获取失败，点击重试');
  submit();
  await waitFor(() => expect(world.alerts).toEqual(['提示 优惠券信息获取失败，可能无法使用。是否继续提交订单？']));
  await answerAlert('稍后再试');
  world.sandbox.mend();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(world.tips).toContain('订单金额有变化，请确认后再提交'));
  expect(orders()).toHaveLength(0);
  screen.getByLabelText(/^优惠券 -¥/);
});

test('a coupon that was used elsewhere is replaced by the next best, and the next try works', async () => {
  await open(`${known.promotions}:3`);
  spendCoupons(world.sandbox.mall, firstCustomer(world.sandbox.mall), ['kc1'], 'elsewhere');
  submit();
  await waitFor(() => expect(world.tips).toEqual(['原优惠券已不可用，请确认后再提交']));
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(orders()).toHaveLength(1));
});

test.each([
  ['pick-up', 'POST /pickup/batchQueryState', {}, '福利商城自营已不支持自提，请确认后再提交'],
  [
    'the pick-up point',
    'POST /pickup/list',
    { pickupSettingVOList: [{ id: 9, name: '新自提点' }] },
    '文三路自提点已停用，请确认后再提交',
  ],
] as const)('%s is reported instead of ordered after the store has ended it', async (_, path, context, text) => {
  await open(`${OWN}:1`);
  fireEvent.press(screen.getByLabelText('自提'));
  await screen.findByText('文三路自提点');
  world.sandbox.fail(path, { code: 'K000000', context });
  submit();
  await waitFor(() => expect(world.tips).toEqual([text]));
  expect(orders()).toHaveLength(0);
});

test('goods that cannot be delivered to the buyer can be picked up, and the others are delivered', async () => {
  await ask('DELETE /customer/addressInfo/:addressId', { addressId: 'a1' });
  await open(`${FRESH}:1`, `${known.promotions}:1`);
  await waitFor(() => expect(world.alerts).toEqual([expect.stringContaining('不支持配送到该地址')]));
  await answerAlert('知道了');
  fireEvent.press(screen.getByLabelText('自提'));
  await screen.findByText('文三路自提点');
  submit();
  await waitFor(() => expect(orders()).toHaveLength(2));
  expect(world.alerts).toHaveLength(1);
});

test('picking up goods needs a name', async () => {
  await ask('DELETE /customer/addressInfo/:addressId', { addressId: 'a1' });
  await open(`${OWN}:1`);
  fireEvent.press(screen.getByLabelText('自提'));
  await screen.findByText('文三路自提点');
  await ask('DELETE /customer/addressInfo/:addressId', { addressId: 'a2' });
  submit();
  await waitFor(() => expect(world.tips).toEqual(['原收货地址已删除，请确认后再提交']));
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(world.tips).toContain('请选择提货人'));
  expect(orders()).toHaveLength(0);
});

test('typed points count even if the order button is pressed next', async () => {
  await open(`${known.plain}:1`);
  fireEvent.changeText(screen.getByLabelText('使用积分'), '500');
  submit();
  await waitFor(() => expect(orders()).toMatchObject([{ tradePrice: { points: 500 } }]));
});

test('a price that rises because the press on the order button ends the typing of points is shown first', async () => {
  await open(`${known.plain}:1`);
  fireEvent.changeText(screen.getByLabelText('使用积分'), '3000');
  fireEvent(screen.getByLabelText('使用积分'), 'blur');
  await screen.findByText('-¥30.00');
  fireEvent.changeText(screen.getByLabelText('使用积分'), '');
  submit();
  await waitFor(() => expect(world.tips).toEqual(['订单金额有变化，请确认后再提交']));
  const shown = payable();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  submit();
  await waitFor(() => expect(orders()).toHaveLength(1));
  expect(orders()[0]?.tradePrice.totalPrice.toFixed(2)).toBe(shown);
});

test.each([
  ['goods that come in another order', [`${known.promotions}:3`, `${OWN}:1`], /trade\/purchase/],
  ['an unanswered question about the pick-up of virtual goods', [known.virtual], /batchQueryState/],
])('an order is placed at the first press in spite of %s', async (_, skus, path) => {
  const { answer } = world.sandbox;
  let isFirst = true;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (!path.test(call.url)) return reply;
    const body = reply.body as { context: { tradeConfirmItems?: object[] } };
    // The second answer turns the stores round. The first one about the pick-up is lost.
    if (!isFirst) body.context.tradeConfirmItems?.reverse();
    const isLost = isFirst && !body.context.tradeConfirmItems;
    isFirst = false;
    return isLost ? { status: 500, body: {} } : reply;
  };
  await open(...skus);
  submit();
  await waitFor(() => expect(orders()).toHaveLength(skus.length));
});

test.each([known.plain, Number(known.plain)])('sold-out goods are named by their id %j', async (id) => {
  await open(`${known.plain}:1`);
  const refusal = { code: 'K050026', message: '该商品已售罄', errorData: [id as string] };
  world.sandbox.fail('POST /optimization/trade/commit', refusal);
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  expect(world.alerts[0]).toMatch(/^商品失效提醒 .*[^\d].*：该商品已售罄$/);
});

test('points are limited to the amount that coupons leave', async () => {
  await storage.setJson(cache.ORDER_POINT, { usePoint: 3_000, integralInput: '3000' });
  await open(`${known.virtual}:1`);
  const [, most] = /最多用(\d+)/.exec(screen.getByText(/本单最多用/).props.children) ?? [];
  expect(Number(most)).toBeLessThan(3_000);
  expect(screen.getByLabelText('使用积分').props.value).toBe(most);
});

test('side screens, gifts and another address keep all other choices', async () => {
  const view = await open(`${known.promotions}:3`);
  fireEvent.changeText(screen.getByLabelText('订单备注'), '工作日送货');
  screen.getByText('赠品');
  fireEvent.press(screen.getByText('领取赠品'));
  const [gift] = await screen.findAllByRole('checkbox');
  fireEvent.press(gift as never);
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(screen.queryByText('赠品')).toBeNull());
  expect(screen.getByLabelText('订单备注').props.value).toBe('工作日送货');

  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserReceiveAddress' }]));
  view.leave();
  const kept = (await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM)) ?? {};
  await storage.setJson(cache.ORDER_CONFIRM, {
    ...kept,
    defaultAddr: { deliveryAddressId: 'a2', deliveryAddress: '解放北路18号' },
  });
  await view.comeBack();
  await screen.findByText(/解放北路18号/);
  expect(screen.getByLabelText('订单备注').props.value).toBe('工作日送货');

  // Adding goods for free delivery opens the checkout with a new purchase.
  view.leave();
  world.sandbox.control('go to the checkout', { skus: `${known.promotions}:5` });
  await openCheckout();
  await view.comeBack();
  await screen.findByText('x5');
  expect(screen.getByLabelText('订单备注').props.value).toBe('工作日送货');
  expect(world.tips).toEqual([]);

  // Another checkout has cleared the stored choices meanwhile.
  view.leave();
  await forgetCheckout();
  await view.comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(screen.getByLabelText('订单备注').props.value).toBe('工作日送货');
});

test('a gift that was chosen here is kept when goods are added for free delivery', async () => {
  const skuIds = [known.promotions];
  const program = {
    addressId: null,
    areaId: null,
    detailAddress: null,
    forceConfirm: false,
    tradeItems: [{ skuId: known.promotions, num: 6, pluginType: 0 }],
    tradeMarketingList: [{ marketingId: GIFTS, marketingLevelId: null, skuIds }],
  };
  const gifts = async () => {
    const { context } = await ask('GET /optimization/trade/purchase');
    return context?.tradeConfirmItems?.flatMap((store) => store.gifts?.map(({ skuName }) => skuName));
  };
  await ask('PUT /optimization/trade/confirm', { body: program });
  await openCheckout({}, { program: { ...program, tradeType: 'confirm' } });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  fireEvent.press(await screen.findByText('领取赠品'));
  const other = (await screen.findAllByRole('checkbox')).at(-1) as typeof screen.root;
  expect(other).not.toBeChecked();
  const chosen = [other.props.accessibilityLabel];
  fireEvent.press(other);
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(screen.queryByLabelText('确定')).toBeNull());
  expect(await gifts()).toEqual(chosen);
  // The list of goods sends this request again.
  const body = await storage.getJson<typeof program>(cache.TRADE_CONFIRM_PROGRAM);
  await ask('PUT /optimization/trade/confirm', { body: body as typeof program });
  expect(await gifts()).toEqual(chosen);
});

test('an address is taken from the list although the region of the one before was named only then', async () => {
  holdClock();
  const { context } = await ask('GET /customer/address/:addressId', { addressId: 'a1' });
  await ask('PUT /customer/addressInfo', { body: { ...context, deliveryAddress: '文三路90号' } as never });
  world.sandbox.fail('POST /platformaddress/listByIds', { late: 8_000 });
  const { leave, comeBack } = await open(`${known.plain}:1`);
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  await pass(8_000);
  const kept = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: { deliveryAddressId: 'a2' } });
  await comeBack();
  await screen.findByText(/解放北路18号/);
});

test('submitting right after a return keeps all entries and choices', async () => {
  const { leave, comeBack } = await open(`${known.plain}:1`);
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  const kept = (await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM)) ?? {};
  await storage.setJson(cache.ORDER_CONFIRM, {
    ...kept,
    defaultAddr: { deliveryAddressId: 'a2', deliveryAddress: '解放北路18号' },
  });
  world.sandbox.fail('GET /optimization/trade/purchase', { late: 500 }, 1);
  await comeBack();
  fireEvent.changeText(screen.getByLabelText('订单备注'), '放前台');
  await pass(350);
  fireEvent.press(screen.getByLabelText(/^优惠券/));
  await waitFor(() => expect(world.opened).toHaveLength(2));
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toMatchObject({
    defaultAddr: { deliveryAddressId: 'a2' },
    orderConfirm: [{ buyerRemark: '放前台' }],
  });
});

test.each([/^优惠券/, '使用福点'])(
  'an invoice can be chosen although %s was tapped before, during a load',
  async (label) => {
    const { comeBack } = await open(`${OWN}:1`);
    world.sandbox.fail('GET /optimization/trade/purchase', { late: 500 }, 1);
    await comeBack();
    fireEvent.press(screen.getByLabelText(label));
    fireEvent.press(screen.getByLabelText(/^发票信息/));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderInvoice' }]));
    // The first tap shows that it is being worked on.
    expect(emitted('app:atWork')).toHaveLength(1);
    await pass(600);
    // The invoice's screen changes nothing for a checkout that has opened another one.
    expect(await storage.getJson(cache.ORDER_CONFIRM)).toMatchObject({ comeFrom: 'invoice' });
  },
);

test('invoices open after some seconds although the question whether the buyer has any titles hangs', async () => {
  await open(`${OWN}:1`);
  holdClock();
  world.sandbox.fail('GET /customer/invoice', 'no answer');
  fireEvent.press(screen.getByLabelText(/^发票信息/));
  await pass(9_000);
  expect(world.opened).toMatchObject([{ routeName: 'OrderInvoice' }]);
});

const usedCards = () => within(screen.getByLabelText('使用福点')).getByText(/^¥/).props.children;
/** Chooses no welfare card, as the side screen does, and leaves it for `comeBack` to return. */
async function useNoCards(leave: () => unknown) {
  expect(usedCards()).not.toBe('¥0.00');
  fireEvent.press(screen.getByLabelText('使用福点'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  await leave();
  const split = await storage.getJson<object>(cache.CONFIRM_SPLIT_INFO);
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { ...split, checkedCashCards: [], areCashCardsChosen: true });
}

test('a choice of a side screen stays when the buyer opens the next one as soon as he is back', async () => {
  const { leave, comeBack } = await open(`${OWN}:1`);
  await useNoCards(leave);
  const isBack = comeBack();
  fireEvent.press(screen.getByLabelText('收货地址'));
  await isBack;
  await waitFor(() => expect(world.opened).toHaveLength(2));
  await leave();
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(usedCards()).toBe('¥0.00');
});

test('welfare cards that the buyer does not want stay unused when he adds goods', async () => {
  const { leave, comeBack } = await open(`${OWN}:1`);
  await useNoCards(leave);
  await comeBack();
  await waitFor(() => expect(usedCards()).toBe('¥0.00'));
  await leave();
  world.sandbox.control('go to the checkout', { skus: `${OWN}:2` });
  await openCheckout();
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(usedCards()).toBe('¥0.00');
});

test('an address that was chosen while the order was being checked is shown before anything is ordered', async () => {
  const { leave, comeBack } = await open(`${known.plain}:1`);
  const { answer } = world.sandbox;
  let arrive: (() => void) | undefined;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (call.url === '/optimization/trade/purchase') await new Promise<void>((resolve) => (arrive = resolve));
    return reply;
  };
  submit();
  await waitFor(() => expect(arrive).toBeDefined());
  world.sandbox.answer = answer;
  await leave();
  const kept = await storage.getJson<OrderConfirmCache>(cache.ORDER_CONFIRM);
  await storage.setJson(cache.ORDER_CONFIRM, { ...kept, defaultAddr: { deliveryAddressId: 'a2' } });
  // The answer arrives at the very moment of the return.
  const isBack = comeBack();
  arrive?.();
  await isBack;
  await waitFor(() => expect(world.tips).toEqual(['收货地址有变化，请确认后再提交']));
  expect(orders()).toEqual([]);
});

test.each([/^优惠券/, '使用福点'])(
  'after %s was tapped during a load, and then the address, only the addresses open',
  async (label) => {
    const { leave, comeBack } = await open(`${OWN}:1`);
    world.sandbox.fail('GET /optimization/trade/purchase', { late: 300 });
    await comeBack();
    fireEvent.press(screen.getByLabelText(label));
    fireEvent.press(screen.getByLabelText('收货地址'));
    await waitFor(() => expect(world.opened).toHaveLength(1));
    await leave();
    await comeBack();
    await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
    expect(world.opened).toMatchObject([{ routeName: 'UserReceiveAddress' }]);
  },
);

test.each([/^优惠券/, '使用福点'])(
  'a buyer who taps %s while his order is being checked can choose before anything is ordered',
  async (label) => {
    const { leave } = await open(`${OWN}:1`);
    holdClock();
    world.sandbox.fail('GET /optimization/trade/purchase', { late: 2_000 });
    submit();
    await pass(500);
    fireEvent.press(screen.getByLabelText(label));
    await pass(500);
    expect(world.opened).toHaveLength(1);
    await leave();
    await pass(3_000);
    expect(orders()).toEqual([]);
  },
);

test('an order that is answered late leaves the choices of the next checkout alone', async () => {
  const first = await open(`${known.plain}:1`);
  world.sandbox.fail('POST /optimization/trade/commit', { late: 3000 }, 1);
  submit();
  await waitFor(() => expect(asked()).toContain('POST /optimization/trade/commit'));
  await first.leave();
  first.unmount();
  world.sandbox.control('go to the checkout', { skus: `${known.promotions}:1` });
  await openCheckout();
  const next = openScreen(OrderConfirm, {}, 'OrderConfirm');
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'UserReceiveAddress' }));
  next.leave();
  await waitFor(() => expect(world.tips).toEqual(['订单已提交，请在待付款订单中支付']), { timeout: 4000 });
  // The address list writes the chosen address there.
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toMatchObject({ comeFrom: 'address' });
});

test.each(['another app', 'another screen'])('entries made just before %s opened are kept', async (what) => {
  const { leave, comeBack } = await open(`${known.plain}:1`);
  // Wait until the choices are stored.
  await pass(500);
  fireEvent.changeText(screen.getByLabelText('订单备注'), '送到前台');
  if (what === 'another screen') await leave();
  await comeBack();
  await pass(500);
  expect(screen.getByLabelText('订单备注').props.value).toBe('送到前台');
});

test.each([
  ['another screen is open', async () => {}],
  [
    'goods are added for free delivery',
    async () => {
      world.sandbox.control('go to the checkout', { skus: `${known.promotions}:5` });
      await openCheckout();
    },
  ],
])('a photo and points that are completed only while %s are kept', async (_, meanwhile) => {
  const { leave, comeBack } = await open(`${known.promotions}:3`);
  world.sandbox.fail('/common/uploadResource', { code: 'K000000', context: ['/uploads/1.png'] });
  fireEvent.press(screen.getByLabelText('上传图片'));
  fireEvent.press(await screen.findByText('我的相册'));
  fireEvent.changeText(screen.getByLabelText('使用积分'), '500');
  leave();
  fireEvent(screen.getByLabelText('使用积分'), 'blur');
  await waitFor(() => expect(world.tips).toContain('上传成功!'));
  await meanwhile();
  await comeBack();
  await screen.findByLabelText('附件1');
  expect(screen.getByLabelText('使用积分').props.value).toBe('500');
});

test('points and the way of delivery that are chosen during a reload are kept', async () => {
  const { leave, comeBack } = await open(`${OWN}:1`);
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toHaveLength(1));
  leave();
  world.sandbox.fail('GET /optimization/trade/purchase', { late: 200 }, 1);
  await comeBack();
  fireEvent.changeText(screen.getByLabelText('使用积分'), '200');
  fireEvent(screen.getByLabelText('使用积分'), 'blur');
  fireEvent.press(screen.getByLabelText('自提'));
  await pass(300);
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(screen.getByLabelText('使用积分').props.value).toBe('200');
  screen.getByText('文三路自提点');
});

test('goods are picked up at the nearest point, and those of an outside provider become a separate order', async () => {
  await open(`${OWN}:1`, `${OUTSIDE}:1`);
  fireEvent.press(screen.getByLabelText('自提'));
  await screen.findByText('文三路自提点');
  submit();
  await waitFor(() => expect(orders()).toHaveLength(2));
  expect(
    orders()
      .map(({ pickupFlag = false }) => pickupFlag)
      .sort(),
  ).toEqual([false, true]);
});

test('a pick-up point that loads only when the order is placed is shown first', async () => {
  world.sandbox.fail('GET /pointsConfig/simplify', 'no connection');
  world.sandbox.fail('POST /pickup/list', 'no connection');
  await open(`${OWN}:1`);
  fireEvent.press(screen.getByLabelText('自提'));
  await waitFor(() => expect(world.tips).toEqual(['自提点获取失败，请稍后再试']));
  world.sandbox.mend();
  submit();
  await waitFor(() => expect(world.tips.at(-1)).toBe('自提点有变化，请确认后再提交'));
  screen.getByText('文三路自提点');
  expect(orders()).toHaveLength(0);
});

test('switching back to delivery and submitting at once delivers the order', async () => {
  await open(`${OWN}:1`);
  world.sandbox.fail('POST /pickup/list', { late: 60 }, 1);
  fireEvent.press(screen.getByLabelText('自提'));
  fireEvent.press(screen.getByLabelText('快递'));
  await pass(120);
  screen.getByLabelText('收货地址');
});

test.each([
  ['fail', 'no connection'],
  ['hang', 'no answer'],
] as const)('virtual goods can be ordered although all questions about addresses %s', async (_, fault) => {
  holdClock();
  for (const path of ['addressList', 'addressinfo']) world.sandbox.fail(`GET /customer/${path}`, fault);
  world.sandbox.control('go to the checkout', { skus: known.virtual });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(9_000);
  expect(screen.queryByLabelText('收货地址')).toBeNull();
  submit();
  await pass(9_000);
  expect(orders()).toHaveLength(1);
});

test.each([
  ['a purchase that is gone', { code: 'K050006', message: '订单信息已失效' } as const, '订单信息已失效'],
  ['no connection', 'no connection' as const, '刷新重试'],
])('%s is reported in place of the order', async (_, fault, text) => {
  world.sandbox.control('go to the checkout');
  world.sandbox.fail('GET /optimization/trade/purchase', fault);
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await screen.findByText(text);
});

test.each([
  ['that they were priced for', () => storage.setJson('confirmAddr', { deliveryAddressId: 'a2' })],
  ['that exists, without a default one', () => ask('DELETE /customer/addressInfo/:addressId', { addressId: 'a1' })],
])('goods go to the address %s', async (_, prepare) => {
  await prepare();
  await open(`${known.plain}:1`);
  screen.getByText(/解放北路18号/);
});

test('goods go to the address that they were priced for, even if the checkout first failed to load', async () => {
  await storage.setJson('confirmAddr', { deliveryAddressId: 'a2' });
  world.sandbox.control('go to the checkout');
  world.sandbox.fail('GET /optimization/trade/purchase', 'no connection');
  const { comeBack } = openScreen(OrderConfirm, {}, 'OrderConfirm');
  await screen.findByText('刷新重试');
  world.sandbox.mend();
  await comeBack();
  await screen.findByText(/解放北路18号/);
});

test('an order stays on show when another purchase has failed and there is still no connection', async () => {
  const { leave, comeBack } = await open(`${known.plain}:1`);
  leave();
  // "立即购买" deletes this record before it asks the mall.
  await storage.remove(cache.ORDER_CONFIRM);
  world.sandbox.fail('GET /optimization/trade/purchase', 'no connection');
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
});

test.each([
  ['of a bargain', () => undefined],
  ['from a page that knows no address', () => storage.setJson('confirmAddr', null)],
])('a purchase %s, for which an open checkout is used again, goes to the usual address', async (_, prepare) => {
  await storage.setJson('confirmAddr', { deliveryAddressId: 'a2' });
  const { leave, comeBack } = await open(`${known.plain}:1`);
  screen.getByText(/解放北路18号/);
  leave();
  await prepare();
  await openCheckout();
  await comeBack();
  await screen.findByText(/文三路90号/);
});

test('goods can be ordered although all questions about addresses take long', async () => {
  holdClock();
  world.sandbox.control('go to the checkout', { skus: known.plain });
  for (const path of ['addressList', 'addressinfo']) world.sandbox.fail(`GET /customer/${path}`, { late: 12_000 });
  openScreen(OrderConfirm, {}, 'OrderConfirm');
  await pass(25_000);
  submit();
  await pass(15_000);
  expect(orders()).toHaveLength(1);
});

test('an address with only a street gets its region before the order is placed, even if the region loads late', async () => {
  holdClock();
  const { context } = await ask('GET /customer/address/:addressId', { addressId: 'a1' });
  await ask('PUT /customer/addressInfo', { body: { ...context, deliveryAddress: '文三路90号' } as never });
  world.sandbox.fail('POST /platformaddress/listByIds', { late: 8_000 });
  await open(`${known.plain}:1`);
  screen.getByText(/^浙江省杭州市西湖区文三路90号/);
  submit();
  await pass(20_000);
  expect(world.tips).toEqual(['收货地址有变化，请确认后再提交']);
  submit();
  await waitFor(() => expect(orders()).toHaveLength(1));
  const sent = world.sandbox.calls.find(({ url }) => url === '/optimization/trade/commit');
  expect(sent?.body).toMatchObject({
    consigneeAddress: expect.stringMatching(/^浙江省杭州市西湖区北山街道文三路90号/),
  });
});

test('without an address the buyer is asked for one, and nothing is ordered', async () => {
  for (const id of ['a1', 'a2']) await ask('DELETE /customer/addressInfo/:addressId', { addressId: id });
  await open(`${known.plain}:1`);
  submit();
  await waitFor(() => expect(world.tips).toEqual(['请选择收货地址']));
  fireEvent.press(screen.getByLabelText('收货地址'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserAddressEditShop' }]));
  expect(orders()).toHaveLength(0);
});

test.each([
  ['the purchase says', {}],
  ['only the screen before has said', { giftCardType: undefined }],
])(
  'a pick-up card pays for everything, as %s: without points and other cards, and only once',
  async (_who, lacking) => {
    const { answer } = world.sandbox;
    world.sandbox.answer = async (call) => {
      const reply = await answer(call);
      if (call.url === '/optimization/trade/purchase')
        Object.assign((reply.body as { context: object }).context, lacking);
      return reply;
    };
    const userGiftCardId = world.sandbox.control('give a gift card', { giftCardId: '74' }) as number;
    const goods = await ask('POST /giftCard/gift-card-goods', { body: { giftCardId: 74, pageNum: 0, pageSize: 50 } });
    const goodsInfoIds = [goods.context?.esGoodsInfoResponse?.esGoodsInfoPage?.content[0]?.id ?? ''];
    const buy = () => ask('POST /optimization/trade/pickup-card-buy', { body: { goodsInfoIds, userGiftCardId } });
    expect((await buy()).code).toBe('K000000');
    openScreen(OrderConfirm, { giftCardType: 1 }, 'OrderConfirm');
    await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
    const others = ['使用福点', '使用积分'].filter((label) => screen.queryByLabelText(label));
    expect([payable(), others]).toEqual(['0.00', []]);
    screen.getByText('春茶提货卡');
    expect(asked()).not.toContain('POST /trade/getFreight/new');
    const before = world.sandbox.calls.length;
    submit();
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess' }]));
    const sent = world.sandbox.calls.slice(before).find(({ url }) => url === '/optimization/trade/commit');
    expect(sent?.body).toMatchObject({ points: 0, fudianCardCommitList: [] });
    expect((await buy()).code).toBe('K080043');
  },
);

test('goods that take the place of those of a pick-up card are not paid by it', async () => {
  world.sandbox.control('go to the checkout', { skus: known.heavy });
  openScreen(OrderConfirm, { giftCardType: 1 }, 'OrderConfirm');
  await waitFor(() => expect(screen.getByLabelText('提交订单')).toBeEnabled());
  expect(payable()).toBe('0.00');
  world.sandbox.control('go to the checkout', { skus: known.plain });
  submit();
  await waitFor(() => expect(world.tips).toEqual(['订单商品有变化，请确认后再提交']));
  const shown = payable();
  submit();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PayOrder' }]));
  expect(orders()[0]?.tradePrice.totalPrice.toFixed(2)).toBe(shown);
});
