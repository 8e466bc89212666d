import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState, Linking } from 'react-native';
import { ask } from '~/api/ask';
import { msg } from '~/core/msg';
import { pause } from '~/core/util/pause';
import { payments } from '~/platform/payments';
import { known } from '~/sandbox/goods/known';
import { balance } from '~/sandbox/ledgers';
import type { Customer } from '~/sandbox/people';
import { committed } from '~/sandbox/trade/commit';
import { ownTrade } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, holdClock, logIn, pass, world } from '~/test/world';
import PayOrder from './index';

beforeEach(logIn);
const placed = () => world.sandbox.control('place an order', { num: '1' }) as string;
const money = () => balance(world.sandbox.mall, 'balance', 'c1001');
const payRequests = () => asked().filter((request) => request.includes('integrationPay')).length;

async function open(tid = placed(), more = {}) {
  const view = openScreen(PayOrder, { tid, ...more }, 'PayOrder');
  await screen.findByLabelText('余额支付');
  return { ...view, tid };
}
async function typePassword(password: string) {
  fireEvent.changeText(await screen.findByLabelText('支付密码'), password);
  fireEvent.press(screen.getByLabelText('确定'));
}

test('an order is paid from the balance once, and only with the pay password', async () => {
  const { tid } = await open();
  const before = money();
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('000000');
  await screen.findByText('密码错误，还有2次机会');
  expect(money()).toBe(before);
  await typePassword('123456');
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess', tid, payType: 'online' }]));
  expect(money()).toBe(before - 146);
  expect(asked().join()).not.toContain('123456');
});

test('a charge whose answer was lost is not sent twice', async () => {
  await open();
  const before = money();
  world.sandbox.fail('/pay/integrationPay', 'lost answer');
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('123456');
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  // The password isn't asked for again once the order is paid.
  fireEvent.press(screen.getByLabelText('余额支付'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess' }]));
  expect([payRequests(), money()]).toEqual([1, before - 146]);
});

test('a charge that never reached the mall is not reported as sent', async () => {
  await open();
  world.sandbox.fail('GET /trade/show/:tid', 'no connection', 1);
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('123456');
  await waitFor(() => expect(world.tips).toHaveLength(1));
  expect([payRequests(), world.alerts]).toEqual([0, []]);
});

test('leaving during a payment still reports its result on the next screen', async () => {
  const view = await open();
  const { answer } = world.sandbox;
  let arrive: () => void = () => undefined;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (call.url.includes('integrationPay')) await new Promise<void>((resolve) => (arrive = resolve));
    return reply;
  };
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('123456');
  await waitFor(() => expect(payRequests()).toBe(1));
  view.unmount();
  arrive();
  await waitFor(() => expect(world.tips).toEqual(['支付成功']));
  expect(world.opened).toEqual([]);
});

test('nothing is charged after the buyer has left while an earlier payment was looked up', async () => {
  holdClock();
  const view = await open();
  const before = money();
  world.sandbox.fail('/pay/integrationPay', 'no answer', 1);
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('123456');
  await pass(90_000);
  fireEvent.press(screen.getByLabelText('余额支付'));
  await screen.findByLabelText('支付密码');
  world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', { late: 3_000 });
  await typePassword('123456');
  await pass(1_000);
  view.unmount();
  await pass(5_000);
  expect([payRequests(), money()]).toEqual([1, before]);
});

test('a wrong pay password counts once, even if it is confirmed several times', async () => {
  await open();
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('000000');
  fireEvent.press(screen.getByLabelText('确定'));
  await screen.findByText('密码错误，还有2次机会');
});

test('the balance is shown however long the mall takes to tell it, and can be paid with before', async () => {
  holdClock();
  world.sandbox.fail('GET /customer/funds/statistics', { late: 12_000 });
  await open();
  fireEvent.press(screen.getByLabelText('余额支付'));
  await pass(3_000);
  screen.getByLabelText('支付密码');
  await pass(10_000);
  screen.getByText(/^当前余额/);
});

test('credit that failed to load is not shown as missing', async () => {
  world.sandbox.fail('POST /credit/query/getCreditAccount', { code: 'K000001', message: '系统繁忙' });
  await open();
  fireEvent.press(screen.getByLabelText('授信支付'));
  await waitFor(() => expect(world.tips).toContain('系统繁忙'));
  expect(world.alerts).toEqual([]);
  expect(screen.queryByText(/请选择其他支付方式/)).toBeNull();
});

test('a buyer who has paid on credit elsewhere, and so has none left, is led on', async () => {
  const { tid } = await open();
  world.sandbox.control('pay outside', { id: tid });
  world.sandbox.fail('POST /pay/creditCheck/:amount', { code: 'K020026' });
  fireEvent.press(screen.getByLabelText('授信'));
  await screen.findByText(/可用额度不足/);
  fireEvent.press(screen.getByText('知道了'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess', tid }]));
});

test('without the kind of account the cashier offers nothing, and loads again at the return', async () => {
  world.sandbox.fail('GET /ledgeraccount/checkGatewayOpen', 'no connection');
  const { leave, comeBack } = openScreen(PayOrder, { tid: placed() }, 'PayOrder');
  await screen.findByText('刷新重试');
  leave();
  world.sandbox.mend();
  await comeBack();
  await screen.findByLabelText('余额支付');
});

test('a connection that breaks for a moment does not keep the cashier from opening', async () => {
  world.sandbox.fail('GET /ledgeraccount/checkGatewayOpen', 'no connection', 1);
  await open();
});

test.each([
  ['answers with an error', { code: 'K000001', message: 'Not Found' }],
  ['lacks this request', { code: undefined as never, status: 404 }],
])('a mall that %s counts as having no split accounts, and its ways to pay are named', async (_what, fault) => {
  world.sandbox.fail('GET /ledgeraccount/checkGatewayOpen', fault);
  const names = ['支付宝', '云闪付', '余额支付', '授信支付'];
  const context = names.map((name, at) => ({ id: 100 + at, name, isOpen: 1 }));
  world.sandbox.fail('POST /pay/items/APP', { code: 'K000000', context });
  openScreen(PayOrder, { tid: placed() }, 'PayOrder');
  expect(await screen.findAllByTestId('pay-type')).toHaveLength(names.length);
  // Nothing is wrong that the buyer should hear of.
  expect(world.tips).toEqual([]);
});

test('credit is charged only if it was chosen for this payment', async () => {
  await open();
  fireEvent.press(screen.getByLabelText('授信'));
  fireEvent.press(await screen.findByText('取消'));
  const before = money();
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('123456');
  await waitFor(() => expect(world.opened).toHaveLength(1));
  expect(money()).toBe(before - 146);
});

test.each([
  ['success', ['支付成功'], 'PaySuccess', ''],
  ['cancel', ['你已取消了本次订单的支付'], undefined, ''],
  ['fail', ['支付失败'], undefined, ''],
  ['pending', [], undefined, '支付 请通过微信进行支付，支付完成前请不要重复提交'],
] as const)('WeChat reports "%s"', async (result, tips, route, question) => {
  holdClock();
  jest.spyOn(payments, 'wechat').mockResolvedValue(result);
  const { tid } = await open();
  fireEvent.press(screen.getByLabelText('微信支付'));
  await pass(500);
  // The news of the payment reaches the mall a moment later.
  if (result === 'success') world.sandbox.control('pay outside', { id: tid });
  await pass(5_000);
  expect(world.tips).toEqual(tips);
  expect(world.opened.map(({ routeName }) => routeName)).toEqual(route ? [route] : []);
  expect(world.alerts.join()).toBe(question);
});

describe('a bill is paid once, whatever the way to pay', () => {
  beforeEach(() => {
    holdClock();
    jest.spyOn(AppState, 'addEventListener');
  });
  /** Sends the app to the background, or brings it back to the front. */
  const turn = (state: 'background' | 'active') => {
    for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls) listener(state);
  };
  const EARLY = '上次的提交还没有结果，请一分钟后再试，或先查看订单';
  const both = () => [placed(), placed()].map((tid) => ({ tid, parentTid: 'both', price: 146 }));
  /** The number of payments that were prepared for WeChat. */
  const prepared = () =>
    world.sandbox.calls.filter(({ body }) => (body as { payChannelType?: string })?.payChannelType === 'WX_APP').length;
  const pressWechat = async () => fireEvent.press(await screen.findByLabelText('微信支付'));

  test('two orders that are paid from the balance without an answer cannot go to WeChat meanwhile', async () => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    const trades = both();
    const cashier = openScreen(PayOrder, { trades }, 'PayOrder');
    world.sandbox.fail('/pay/integrationPay', 'no answer', 1);
    fireEvent.press(await screen.findByLabelText('余额支付'));
    await typePassword('123456');
    await pass(21_000);
    cashier.unmount();
    const { tid } = await open(trades[1]?.tid);
    await pressWechat();
    await pass(500);
    expect([prepared(), world.alerts.at(-1)]).toEqual([0, EARLY]);
    // After a minute the submission counts as failed.
    await pass(40_000);
    await pressWechat();
    await pass(100);
    world.sandbox.control('pay outside', { id: tid });
    await pass(2_000);
    expect([prepared(), world.opened.at(-1)]).toMatchObject([1, { routeName: 'PaySuccess', tid }]);
  });

  test('two orders that WeChat has said nothing about cannot go there one by one meanwhile', async () => {
    jest.spyOn(payments, 'wechat').mockReturnValue(new Promise(() => undefined));
    const trades = both();
    const cashier = openScreen(PayOrder, { trades }, 'PayOrder');
    world.sandbox.fail('/pay/integrationPay', { code: 'K000000', context: {} }, 1);
    await pressWechat();
    await pass(500);
    cashier.unmount();
    await open(trades[1]?.tid);
    await pressWechat();
    await pass(500);
    expect([prepared(), world.alerts]).toEqual([1, [EARLY]]);
  });

  test('a buyer who says that he has paid in WeChat does not pay there again at once', async () => {
    jest.spyOn(payments, 'wechat').mockReturnValue(new Promise(() => undefined));
    const { tid, unmount } = await open();
    await pressWechat();
    await pass(3_000);
    await answerAlert('已支付完成');
    unmount();
    await open(tid);
    await pressWechat();
    await pass(500);
    expect([prepared(), world.alerts.at(-1)]).toEqual([1, EARLY]);
  });

  test('a way to pay that the mall reports as out of order leaves the others available', async () => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('cancel');
    await open();
    world.sandbox.fail('/pay/integrationPay', { code: 'K000001', message: '余额支付维护中' }, 1);
    fireEvent.press(await screen.findByLabelText('余额支付'));
    await typePassword('123456');
    await waitFor(() => expect(world.tips).toEqual(['余额支付维护中']));
    await pressWechat();
    await waitFor(() => expect(world.tips).toContain('你已取消了本次订单的支付'));
    // After cancelling in WeChat the buyer can pay in another way at once.
    const before = money();
    fireEvent.press(await screen.findByLabelText('授信'));
    await typePassword('123456');
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess' }]));
    expect(money()).toBe(before);
  });

  test.each([
    ['refuses to tell', { code: 'K060001', message: '订单未支付' }],
    ['fails to tell', { code: 'K000001', status: 500 }],
  ])('a payment without an answer shuts no way for long if the mall %s its state', async (_, fault) => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    const { tid } = await open();
    world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', fault);
    world.sandbox.fail('/pay/integrationPay', 'no connection', 1);
    fireEvent.press(screen.getByLabelText('余额支付'));
    await typePassword('123456');
    await pass(61_000);
    await pressWechat();
    await pass(500);
    world.sandbox.control('pay outside', { id: tid });
    await pass(16_000);
    expect(world.opened).toMatchObject([{ routeName: 'PaySuccess' }]);
    // The questions that the buyer hasn't asked fail without a word.
    expect(world.tips).toEqual(['支付成功']);
  });

  test('services that hang hold a payment up for some seconds only', async () => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('cancel');
    await open();
    world.sandbox.fail('/pay/integrationPay', 'no connection', 1);
    fireEvent.press(screen.getByLabelText('余额支付'));
    await typePassword('123456');
    await pass(61_000);
    for (const question of ['GET /pay/aliPay/check/:tid/:state', 'POST /groupon/order/check/:orderId'])
      world.sandbox.fail(question, 'no answer');
    await pressWechat();
    await pass(18_000);
    expect(prepared()).toBe(1);
  });

  test('an app that reports an error without having opened leaves the other ways available', async () => {
    jest.spyOn(payments, 'alipay').mockRejectedValue('请先安装支付宝');
    jest.spyOn(payments, 'wechat').mockResolvedValue('cancel');
    await open();
    // Only the state of its group can stop an order.
    world.sandbox.fail('POST /groupon/order/check/:orderId', { code: 'K050010', message: '订单不存在' });
    fireEvent.press(screen.getByLabelText('支付宝'));
    await pass(500);
    await pressWechat();
    await pass(500);
    expect(world.tips).toEqual(['请先安装支付宝', '你已取消了本次订单的支付']);
  });

  test.each([
    ['is still paying', 'pending', EARLY],
    ['was opened, and has said nothing', undefined, EARLY],
    ['has not opened at all', undefined, ''],
  ] as const)('a second payment while another app %s', async (name, result, told) => {
    const silence = new Promise<never>(() => undefined);
    jest.spyOn(payments, 'alipay').mockReturnValue(result ? Promise.resolve(result) : silence);
    await open();
    fireEvent.press(screen.getByLabelText('支付宝'));
    await pass(500);
    if (name.startsWith('was opened')) {
      turn('background');
      await pass(10_000);
      expect(world.alerts).toEqual([]);
      turn('active');
    }
    await pass(3_000);
    expect(world.alerts).toEqual(['支付 请通过支付宝进行支付，支付完成前请不要重复提交']);
    await answerAlert('重新选择方式');
    fireEvent.press(screen.getByLabelText('余额支付'));
    if (!told) await typePassword('123456');
    await pass(1_000);
    expect(world.alerts[1] ?? '').toBe(told);
    expect(world.opened).toHaveLength(told ? 0 : 1);
    if (!told) return;
    // The same app may be opened again, unless it has reported that it is still paying.
    jest.mocked(payments.alipay).mockResolvedValue('cancel');
    fireEvent.press(screen.getByLabelText('支付宝'));
    await pass(500);
    expect(payRequests()).toBe(result ? 1 : 2);
    // Only the second payment is cancelled there.
    fireEvent.press(screen.getByLabelText('余额支付'));
    await pass(500);
    expect(world.alerts.at(-1)).toBe(EARLY);
  });

  test('a buyer who has paid, and comes back without a report, is led on even if the mall is slow', async () => {
    jest.spyOn(payments, 'wechat').mockReturnValue(new Promise(() => undefined));
    const { tid } = await open();
    await pressWechat();
    await pass(500);
    turn('background');
    world.sandbox.control('pay outside', { id: tid });
    world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', { late: 5_000 });
    turn('active');
    await pass(10_000);
    expect(world.opened).toMatchObject([{ routeName: 'PaySuccess', tid }]);
  });

  test('an order whose time ends while the buyer is in WeChat does not count as paid', async () => {
    jest.spyOn(payments, 'wechat').mockReturnValue(new Promise(() => undefined));
    const { tid } = await open();
    await pressWechat();
    await pass(500);
    turn('background');
    await pass(31 * 60_000);
    turn('active');
    await pass(3_000);
    expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderDetail', oId: tid }]);
  });

  test.each([
    ['6 s later, after failed requests', 6_000, '', 'PaySuccess'],
    ['after the buyer was asked', 45_000, '支付 支付中。支付完成前请不要重复提交', undefined],
  ])('the buyer is led on only after the mall has heard of his payment: %s', async (_when, late, question, route) => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    const { tid } = await open();
    await pressWechat();
    await pass(100);
    screen.getByText('正在确认支付结果');
    world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', 'no connection', 2);
    await pass(Math.min(late, 20_000));
    expect([world.tips, world.opened, world.alerts.join()]).toEqual([['支付成功'], [], question]);
    if (question) await answerAlert('重新选择方式');
    if (question) await pressWechat();
    await pass(500);
    expect(world.alerts.at(-1) ?? '').toBe(question && EARLY);
    // The mall knows of the payment, but can't show the order.
    world.sandbox.fail('GET /trade/show/:tid', { code: 'K000001', status: 500 });
    world.sandbox.control('pay outside', { id: tid });
    await pass(2_000);
    expect(world.opened.map(({ routeName }) => routeName)).toEqual(route ? [route] : []);
  });

  test('once an order is paid, no way to pay is offered again before the next screen opens', async () => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    const { tid } = await open();
    await pressWechat();
    await pass(100);
    world.sandbox.fail('GET /trade/show/:tid', { late: 1_000 });
    world.sandbox.control('pay outside', { id: tid });
    await pass(1_500);
    screen.getByText('正在确认支付结果');
    await pass(1_000);
    expect(world.opened.map(({ routeName }) => routeName)).toEqual(['PaySuccess']);
  });

  test.each([
    ['the clock is set back', () => void jest.setSystemTime(Date.now() - 3_600_000)],
    ['each answer takes 3 s', () => world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', { late: 3_000 })],
  ])('the buyer is asked soon if the mall does not hear of his payment, also when %s', async (_, happen) => {
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    await open();
    await pressWechat();
    await pass(500);
    happen();
    await pass(20_000);
    expect(world.alerts).toEqual(['支付 支付中。支付完成前请不要重复提交']);
  });

  test('a payment that Alipay counts as finished is paid once the mall has heard of it', async () => {
    const { tid } = await open();
    world.sandbox.fail('/pay/integrationPay', { code: 'K060008' }, 1);
    fireEvent.press(screen.getByLabelText('支付宝'));
    await pass(3_000);
    expect([world.tips, world.opened]).toEqual([['支付成功'], []]);
    world.sandbox.control('pay outside', { id: tid });
    await pass(2_000);
    expect(world.opened).toMatchObject([{ routeName: 'PaySuccess', tid }]);
  });

  test('the split-account Alipay: the buyer is asked once, after his return, and led on when the mall has heard', async () => {
    const comeBack = async () => {
      turn('background');
      turn('active');
      await pass(3_000);
    };
    world.sandbox.control('open the split-account gateway');
    const { tid } = await open();
    const context = { respData: { code: 'https://pay.example.com' } };
    world.sandbox.fail('/pay/integrationPay', { code: 'K000000', context }, 1);
    // The phone may say that it has opened the link when this app is in the background already.
    jest.spyOn(Linking, 'openURL').mockReturnValue(pause(500));
    fireEvent.press(screen.getByLabelText('支付宝'));
    await pass(400);
    turn('background');
    await pass(5_000);
    expect(world.alerts).toEqual([]);
    for (const _ of ['unpaid', 'still unpaid']) await comeBack();
    expect(world.alerts).toEqual(['支付 支付中。支付完成前请不要重复提交']);
    world.sandbox.control('pay outside', { id: tid });
    await comeBack();
    expect(world.opened).toMatchObject([{ routeName: 'PaySuccess', tid }]);
    // The dialog is still open.
    await answerAlert('已支付完成');
    expect(world.opened).toHaveLength(1);
  });

  test('closing the cashier during the check for a payment leads nowhere', async () => {
    const { unmount } = await open();
    world.sandbox.fail('POST /groupon/order/check/:orderId', { late: 500 });
    await pressWechat();
    await pass(100);
    unmount();
    await pass(3_000);
    expect(payRequests()).toBe(0);
  });
});

test('an order that was paid elsewhere is not paid again', async () => {
  const { tid } = await open();
  world.sandbox.control('pay outside', { id: tid });
  fireEvent.press(screen.getByLabelText('余额支付'));
  await typePassword('123456');
  await waitFor(() => expect(world.tips).toEqual(['订单已支付，请勿重复支付']));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderList', orderPay: true }]));
});

test.each([
  ['paid', 'pay an order'],
  ['void', 'call an order off'],
])('an order that is %s by now opens its own page instead of the ways to pay', async (_state, event) => {
  const oId = placed();
  world.sandbox.control(event, { tid: oId });
  openScreen(PayOrder, { tid: oId }, 'PayOrder');
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderDetail', oId }]));
  expect(screen.queryByLabelText('余额支付')).toBeNull();
});

test('returning to the cashier shows the new state of the order', async () => {
  const { tid } = await open();
  world.sandbox.control('pay an order', { tid });
  act(() => msg.emit('router: inFront', { isAnother: false }));
  await waitFor(() => expect(world.opened).toMatchObject([{ by: 'replace', routeName: 'PaySuccess', tid }]));
});

test.each([
  ['opened from its list', (tid: string) => ({ tid })],
  [
    'placed just now',
    (tid: string) => {
      const trade = ownTrade(world.sandbox.mall, { customerId: 'c1001' } as Customer, tid);
      return { tid: undefined, trades: [committed(trade)] };
    },
  ],
])('an expired order cannot be paid any more: %s', async (_, params) => {
  holdClock();
  const tid = placed();
  await open(tid, params(tid));
  await pass(30 * 60_000 + 1_000);
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderDetail', oId: tid }]);
});

test.each([
  [2, '¥292.00', '¥146.00'],
  [3, '¥438.00', '¥292.00'],
])(
  'if one of %i orders was cancelled elsewhere, the new amount is shown before it is charged',
  async (count, all, left) => {
    const trades = Array.from({ length: count }, () => {
      const trade = ownTrade(world.sandbox.mall, { customerId: 'c1001' } as Customer, placed());
      return committed(Object.assign(trade, { parentId: 'P1' }));
    });
    openScreen(PayOrder, { trades }, 'PayOrder');
    await screen.findByText(all);
    await ask('GET /trade/cancel/:tid', { tid: trades[0]?.tid ?? '' });
    const before = money();
    fireEvent.press(await screen.findByLabelText('余额支付'));
    await typePassword('123456');
    await screen.findByText(left);
    expect([world.tips, money()]).toEqual([['金额有变化，请确认后再支付'], before]);
    // The mall may never call the cancelled one paid.
    world.sandbox.fail(`GET /pay/aliPay/check/${trades[0]?.tid}/:state`, { code: 'K000000', context: '0' });
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    fireEvent.press(screen.getByLabelText('微信支付'));
    await waitFor(() => expect(world.tips).toContain('支付成功'));
    for (const { tid } of trades.slice(1)) world.sandbox.control('pay outside', { id: tid });
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess' }]));
  },
);

test('a cashier keeps its order when another one is chosen', async () => {
  await open();
  const before = asked().length;
  msg.emit('payOrder:refresh', { tid: placed() });
  await pass(500);
  expect(asked()).toHaveLength(before);
});

test('without a pay password the buyer is led to set one', async () => {
  const { firstCustomer } = require('~/sandbox/people') as typeof import('~/sandbox/people');
  firstCustomer(world.sandbox.mall).payPasswordDigest = undefined;
  await open();
  fireEvent.press(screen.getByLabelText('余额支付'));
  await waitFor(() => expect(world.alerts).toEqual(['您还没有设置支付密码，暂时无法使用余额支付']));
  await answerAlert('设置支付密码');
  expect(world.opened).toEqual([{ routeName: 'PayPassword', forget: true }]);
});

describe('paying a deposit pays nothing else', () => {
  const deposit = () => world.sandbox.control('place an order', { num: '1', skuId: known.deposit }) as string;

  test('when its answer was lost', async () => {
    const tid = deposit();
    await open(tid, { isDeposit: true });
    const before = money();
    world.sandbox.fail('/pay/integrationPay', 'lost answer');
    fireEvent.press(screen.getByLabelText('余额支付'));
    await typePassword('123456');
    await waitFor(() => expect(world.alerts).toHaveLength(1));
    fireEvent.press(screen.getByLabelText('余额支付'));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderList' }]));
    expect(world.tips).toEqual(['支付成功']);
    expect([payRequests(), money()]).toEqual([1, before - 499.9]);
  });

  test.each([
    ['its order', (tid: string) => ({ tid, isDeposit: true })],
    ['the checkout', (tid: string) => ({ trades: [{ tid, parentTid: 'p', price: 499.9, isBookingSaleGoods: true }] })],
  ])('when it was paid elsewhere while the cashier lay open from %s', async (_from, params) => {
    const tid = deposit();
    openScreen(PayOrder, params(tid), 'PayOrder');
    fireEvent.press(await screen.findByLabelText('余额支付'));
    world.sandbox.control('pay outside', { id: tid });
    const before = money();
    await typePassword('123456');
    await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderDetail', oId: tid }]));
    expect([payRequests(), money()]).toEqual([0, before]);
  });
});
