import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { beginLogin, endLogin } from '~/core/login';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { payments } from '~/platform/payments';
import { couponsOf } from '~/sandbox/coupons';
import { balance } from '~/sandbox/ledgers';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { drag } from '~/test/touch';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import PayMemberBuyList from '../pay-member-buy-list';
import PayMemberOpen from '../pay-member-open';
import PayMemberSaveMoney from '../pay-member-save-money';
import PayOrder from '../pay-order';
import PayingMemberPrivilegeDetails from '../paying-member-privilege-details';
import PayingMemberCenter from './index';

beforeEach(logIn);

const me = () => firstCustomer(world.sandbox.mall);
/** The carousel that contains a text. */
function pagerOf(text: string) {
  let view = screen.getByText(text);
  while (!view.props.onResponderGrant && view.parent) view = view.parent;
  return view;
}
const money = () => balance(world.sandbox.mall, 'balance', me().customerId);

test('a membership is bought, charged once and shown with its end and its coupons', async () => {
  const centre = openScreen(PayingMemberCenter);
  await screen.findByText('开通立享2项特权');
  await screen.findByText('专享券包');
  fireEvent.press(screen.getByText('立即开通'));
  expect(world.opened).toEqual([{ routeName: 'PayMemberOpen', levelId: 1, isFirst: true, selected: 0 }]);
  centre.leave();

  const open = openScreen(PayMemberOpen, { levelId: 1, isFirst: true, selected: 9 });
  await screen.findByText('立即支付 ¥25');
  fireEvent.press(screen.getByLabelText('3个月'));
  await screen.findByText('专属客服');
  fireEvent.press(screen.getByText('立即支付 ¥68'));
  await waitFor(() => expect(world.opened).toHaveLength(2));
  const bill = world.opened[1] as { tid: string };
  expect(bill).toMatchObject({ routeName: 'PayOrder', isPayMemberCome: true });
  open.unmount();

  const before = [money(), couponsOf(world.sandbox.mall, me()).length];
  const cashier = openScreen(PayOrder, { tid: bill.tid, isPayMemberCome: true });
  fireEvent.press(await screen.findByText('余额支付'));
  fireEvent.changeText(await screen.findByLabelText('支付密码'), '123456');
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'PayingMemberCenter' }));
  expect([money(), couponsOf(world.sandbox.mall, me()).length]).toEqual([(before[0] ?? 0) - 68, (before[1] ?? 0) + 3]);
  cashier.unmount();

  await centre.comeBack();
  await centre.findByText('立即续费');
  // If only the request for his membership is refused at the return, the page still shows it.
  world.sandbox.fail('GET /paymember/detail', { code: 'K-1' }, 1);
  await centre.leave();
  await centre.comeBack();
  await pass(300);
  centre.getByText('立即续费');
  // The card of the other level still shows its own benefits.
  centre.getByText(/到期$/);
  centre.getByText('开通立享4项特权');
});

describe('a membership is bought once, however often the purchase is started', () => {
  /** Opens the page anew, as after a restart, and starts to pay. */
  async function begin() {
    const page = openScreen(PayMemberOpen, { levelId: 1, isFirst: true, selected: 0 });
    const before = world.opened.length;
    fireEvent.press(await screen.findByText('立即支付 ¥25'));
    await waitFor(() => expect(world.opened.length).toBeGreaterThan(before));
    page.unmount();
    return world.opened.at(-1) as { tid?: string };
  }

  test('a purchase that an earlier version of the app has begun is continued', async () => {
    const { tid = '' } = await begin();
    // That version has stored no time.
    await storage.setJson(`${cache.BEGUN_MEMBERSHIPS}@${session.customerId}`, { 10: { recordId: tid } });
    expect((await begin()).tid).toBe(tid);
  });

  test('the news of the payment comes after the buyer has left', async () => {
    holdClock();
    jest.spyOn(payments, 'wechat').mockResolvedValue('success');
    const bill = await begin();
    expect(await begin()).toEqual(bill);
    const { tid = '' } = bill;
    const cashier = openScreen(PayOrder, { tid, isPayMemberCome: true }, 'PayOrder');
    fireEvent.press(await screen.findByText('微信支付'));
    await pass(2_000);
    cashier.unmount();
    await pass(2_000);
    world.sandbox.control('pay outside', { id: tid });
    await pass(2_000);
    expect(emitted('payingMember:init')).toHaveLength(1);
    // The next purchase is a renewal.
    expect((await begin()).tid).not.toBe(tid);
  });

  test.each([
    ['shows the membership', 0, 'PayingMemberCenter', ['上次的提交已成功，没有重复提交']],
    ['begins a renewal a day later', 24 * 3_600_000, 'PayOrder', []],
  ])('another try after unnoticed news of the payment %s', async (_, later, routeName, told) => {
    holdClock();
    const { tid = '' } = await begin();
    world.sandbox.control('pay outside', { id: tid });
    jest.setSystemTime(Date.now() + later);
    session.token = world.sandbox.login();
    expect(await begin()).toMatchObject({ routeName });
    expect(world.tips).toEqual(told);
  });

  test('a payment whose answer was lost is found, also where the mall drops the paid purchase', async () => {
    const { tid = '' } = await begin();
    openScreen(PayOrder, { tid, isPayMemberCome: true }, 'PayOrder');
    fireEvent.press(await screen.findByText('余额支付'));
    fireEvent.changeText(await screen.findByLabelText('支付密码'), '123456');
    world.sandbox.fail('/pay/integrationPay', 'lost answer');
    fireEvent.press(screen.getByLabelText('确定'));
    await waitFor(() => expect(world.alerts).toHaveLength(1));
    world.sandbox.fail('GET /paymember/:recordId', { code: 'K010302', message: '会员订单不存在' });
    fireEvent.press(screen.getByText('余额支付'));
    await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'PayingMemberCenter' }));
  });

  test('another app pays late, after the mall has refused the balance', async () => {
    holdClock();
    jest.spyOn(payments, 'wechat').mockResolvedValue('pending');
    const { tid = '' } = await begin();
    const cashier = openScreen(PayOrder, { tid, isPayMemberCome: true }, 'PayOrder');
    fireEvent.press(await screen.findByText('微信支付'));
    await pass(5_000);
    await answerAlert('重新选择方式');
    await pass(60_000);
    world.sandbox.fail('/pay/integrationPay', { code: 'K060002', message: '可用余额不足！' }, 1);
    fireEvent.press(await screen.findByText('余额支付'));
    fireEvent.changeText(await screen.findByLabelText('支付密码'), '123456');
    fireEvent.press(screen.getByLabelText('确定'));
    await waitFor(() => expect(world.tips).toContain('可用余额不足！'));
    cashier.unmount();
    world.sandbox.control('pay outside', { id: tid });
    expect(await begin()).toEqual({ routeName: 'PayingMemberCenter' });
  });

  test('it goes on after some seconds if the mall does not tell whether it is paid', async () => {
    holdClock();
    const bill = await begin();
    world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', 'no answer');
    openScreen(PayMemberOpen, { levelId: 1, isFirst: true, selected: 0 });
    fireEvent.press(await screen.findByText('立即支付 ¥25'));
    await pass(10_000);
    expect(world.opened).toEqual([bill, bill]);
  });

  test('a customer who logs out and in again continues it', async () => {
    const begun = await begin();
    const { token, customerId } = session;
    endLogin();
    beginLogin({ token, customerId });
    expect(await begin()).toEqual(begun);
  });

  test.each([
    ['says that it has dropped', { code: 'K010302', message: '会员订单不存在' }],
    ['no longer finds', { code: 'K000000', context: { payingMemberRecordTempVO: null } }],
    ['fails to find', { code: 'K000001', message: '系统繁忙' }],
  ])('a purchase that the mall %s is replaced by another', async (_, answer) => {
    const { tid } = await begin();
    world.sandbox.fail('GET /paymember/:recordId', answer);
    expect((await begin()).tid).not.toBe(tid);
  });

  test('a purchase that the mall takes no money for by UnionPay is replaced by another', async () => {
    const { tid } = await begin();
    world.sandbox.fail('/pay/integrationPay', { code: 'K060009', message: '订单已失效' });
    openScreen(PayOrder, { tid, isPayMemberCome: true }, 'PayOrder');
    fireEvent.press(await screen.findByText('云闪付'));
    await waitFor(() => expect(world.tips).toEqual(['订单已失效']));
    expect((await begin()).tid).not.toBe(tid);
  });

  test.each([
    ['may have been paid', { code: 'K010302', message: '会员订单不存在' }, 'no connection'],
    ['is only out of reach', 'no connection', { code: 'K000000', context: '0' }],
  ] as const)('a purchase that %s is not replaced', async (_, bill, state) => {
    await begin();
    world.sandbox.fail('GET /paymember/:recordId', bill);
    world.sandbox.fail('GET /pay/aliPay/check/:tid/:state', state);
    openScreen(PayMemberOpen, { levelId: 1, isFirst: true, selected: 0 });
    fireEvent.press(await screen.findByText('立即支付 ¥25'));
    await waitFor(() => expect(world.tips).toEqual(['网络错误']));
    expect(asked().filter((request) => request.includes('/paymember/commit'))).toHaveLength(1);
  });
});

test('each price shows its own benefits, whichever carousel is turned', async () => {
  openScreen(PayingMemberCenter);
  await screen.findByText('专享券包');
  drag(pagerOf('1个月 ¥25'), -600);
  await waitFor(() => expect(asked()).toContain('GET /paymember/level/price/11'));
  drag(pagerOf('尊享会员'), -600);
  await waitFor(() => expect(asked()).toContain('GET /paymember/level/price/20'));
  fireEvent.press(screen.getByText('立即开通'));
  expect(world.opened).toEqual([{ routeName: 'PayMemberOpen', levelId: 2, isFirst: true, selected: 0 }]);
});

test('memberships that are no longer sold are shown only to their members', async () => {
  world.sandbox.fail('GET /paymember/setting', { code: 'K000000', context: { enable: false } });
  world.sandbox.control('pay for a membership');
  openScreen(PayingMemberCenter);
  await screen.findByText('付费会员已停用，现有的付费会员仍可享受权益至有效期结束');
  expect(screen.queryByText(/立即/)).toBeNull();
  fireEvent.press(screen.getAllByLabelText('购买记录')[0] as never);
  expect(world.opened).toEqual([{ routeName: 'PayMemberBuyList' }]);
});

test('a membership whose level is no longer offered is still shown', async () => {
  world.sandbox.control('pay for a membership');
  const { context } = await ask('GET /paymember/levels');
  const payingMemberLevelVOList = context?.payingMemberLevelVOList?.filter(({ levelId }) => levelId !== 1);
  world.sandbox.fail('GET /paymember/levels', { code: 'K000000', context: { payingMemberLevelVOList } });
  openScreen(PayingMemberCenter);
  fireEvent.press(await screen.findByLabelText('省钱明细'));
  fireEvent.press(screen.getByText('立即续费'));
  expect(world.opened).toMatchObject([
    { routeName: 'PayMemberSaveMoney', levelId: 1 },
    { routeName: 'PayMemberOpen', levelId: 2, isFirst: false },
  ]);
});

test('memberships can be bought even if the customer’s own fails to load', async () => {
  world.sandbox.fail('GET /paymember/detail', { code: 'K000001' });
  openScreen(PayingMemberCenter);
  await screen.findByText('立即开通');
});

test('without prices nothing can be paid', async () => {
  world.sandbox.fail('GET /paymember/level/:levelId', { code: 'K000000', context: { payingMemberLevelVO: {} } });
  openScreen(PayMemberOpen, { levelId: 1, isFirst: true, selected: 0 });
  await screen.findByText('会员权益');
  expect(screen.queryByText(/立即/)).toBeNull();
});

test('a renewal begins when the last membership ends', async () => {
  for (const days of ['30', '30']) world.sandbox.control('pay for a membership', { days });
  openScreen(PayMemberBuyList);
  await screen.findByText('未生效');
  screen.getByText('生效中');
});

test('the savings are shown with their orders', async () => {
  world.sandbox.control('pay for a membership');
  const { context } = await ask('POST /goods/skuList', { body: { pageNum: 0, pageSize: 2000 } });
  const cheaper = context?.goodsInfoPage?.content.find(
    ({ marketingPluginLabels = [] }) =>
      marketingPluginLabels.every(({ marketingType }) => marketingType === 112) && marketingPluginLabels.length,
  );
  world.sandbox.control('place an order', { skuId: cheaper?.goodsInfoId ?? '', num: '2' });
  world.sandbox.control('pay an order');
  openScreen(PayMemberSaveMoney, { levelId: 1 });
  const saved = 2 * ((cheaper?.marketPrice ?? 0) - (cheaper?.marketingPluginLabels?.[0]?.pluginPrice ?? 0));
  await screen.findByText(`${Number(saved.toFixed(2))}元`);
  screen.getByText(cheaper?.goodsInfoName ?? '');
});

test('a benefit is shown with its coupons', async () => {
  openScreen(PayingMemberPrivilegeDetails, { priceId: 12, rightsId: 102 });
  await screen.findByText('3张');
  expect(screen.getAllByText('付费会员专享券')).toHaveLength(3);
  fireEvent.press(screen.getByLabelText('专属客服'));
  expect(screen.queryByText('付费会员专享券')).toBeNull();
});
