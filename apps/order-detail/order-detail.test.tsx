import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import * as Clipboard from 'expo-clipboard';
import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { couponsOf, spendCoupons } from '~/sandbox/coupons';
import { known } from '~/sandbox/goods/known';
import { balance, book } from '~/sandbox/ledgers';
import { firstCustomer } from '~/sandbox/people';
import { commit } from '~/sandbox/trade/pointsOrders';
import { tradeRecord, tradesOf } from '~/sandbox/trade/trades';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import OrderList from '../order-list';
import OrderDetail from './index';

jest.mock('expo-clipboard');

const DAY = 86_400_000;
beforeEach(logIn);

const orderNow = (tid: string) => {
  const found = tradesOf(world.sandbox.mall, firstCustomer(world.sandbox.mall)).find(({ id }) => id === tid);
  if (!found) throw new Error(`no order ${tid}`);
  return found;
};
const place = (values?: Record<string, string>) => String(world.sandbox.control('place an order', values));
const open = (oId: string) => openScreen(OrderDetail, { oId }, 'OrderDetail');

test('an order is paid at the cashier, and is up to date at the return', async () => {
  const tid = place();
  const view = open(tid);
  fireEvent.press(await screen.findByText('去付款'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'PayOrder', tid }]));
  view.leave();
  world.sandbox.control('pay an order', { tid });
  await view.comeBack();
  await screen.findByText('待发货');
  expect(screen.queryByText('去付款')).toBeNull();
});

test('points that goods cost in addition to their price are shown in the list and in the amounts', async () => {
  const tid = place({ skuId: known.pointsPrice, num: '2' });
  const { unmount } = openScreen(OrderList);
  await screen.findByText('500积分+¥19.90');
  unmount();
  open(tid);
  await screen.findByText('使用积分');
  screen.getByText('1000');
});

test('a message about a points order leads to that order', async () => {
  const { mall } = world.sandbox;
  const body = { pointsGoodsId: `p${known.pointsGoods}`, num: 1, consigneeId: 'a1', buyerRemark: '' };
  const { tid: oId } = commit({ mall, me: firstCustomer(mall), body });
  open(oId);
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PointsOrderDetail', oId }]));
});

test('an order can be cancelled, and its goods put into the cart again', async () => {
  const tid = place();
  open(tid);
  fireEvent.press(await screen.findByText('加购'));
  await waitFor(() => expect(world.tips).toEqual(['加入成功']));
  fireEvent.press(screen.getByText('取消订单'));
  await answerAlert('确定');
  await waitFor(() => expect(world.tips).toEqual(['加入成功', '取消成功']));
  expect(orderNow(tid).tradeState.flowState).toBe('VOID');
  expect(emitted('router: refresh')).toHaveLength(1);
});

test('an order id from an address cannot trigger another request', async () => {
  const tid = place();
  open(`cancel/${tid}`);
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderList', orderPay: true }]));
  expect(world.tips).toEqual(['订单不存在']);
  expect(orderNow(tid).tradeState.flowState).toBe('AUDIT');
});

test('without a connection the order can be loaded again', async () => {
  const tid = place();
  world.sandbox.fail('GET /trade/:tid', 'no connection', 1);
  open(tid);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('待付款');
});

/** Has the mall answer with a changed version of the order. */
function tell(tid: string, more: Partial<TradeVO>): void {
  const context = { ...tradeRecord(orderNow(tid)), ...more };
  world.sandbox.fail('GET /trade/:tid', { code: 'K000000', context });
}

test('an order of card coupons shows them without a delivery, and copies all their data', async () => {
  const tid = place();
  tell(tid, {
    orderTag: { electronicCouponFlag: true },
    electronicCards: [{ cardNumber: 'N1', cardPassword: 'S1', cardPromoCode: '' }],
  });
  open(tid);
  fireEvent.press(await screen.findByText('一键复制'));
  await waitFor(() => expect(world.tips).toEqual(['内容已复制']));
  expect(Clipboard.setStringAsync).toHaveBeenLastCalledWith('卡号： N1；卡密： S1；');
  expect(screen.queryByText('优惠码')).toBeNull();
  expect(screen.queryByText(/林小满/)).toBeNull();
  // Nothing was shipped, so there are no parcels.
  expect(screen.queryByText('发货记录')).toBeNull();
});

test('attached pictures open and close, and customer service shows its phone numbers', async () => {
  const tid = place();
  tell(tid, { encloses: '/a.png,/b.png' });
  await storage.set(cache.ONLINE_FLAG, 'false');
  open(tid);
  fireEvent.press(await screen.findByLabelText('附件2'));
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.queryByLabelText('关闭')).toBeNull();
  fireEvent.press(screen.getByLabelText('联系客服'));
  await screen.findByText(/^Hi~尊贵的/);
  screen.getByText('商家客服');
  expect(screen.queryByText('在线客服')).toBeNull();
});

describe('the rest of a deposit sale', () => {
  /** Pays a deposit and lets days pass. The rest can be paid from the eighth day on, for two days. */
  function payDeposit(daysLater: number): string {
    const tid = place({ skuId: known.deposit, num: '1' });
    world.sandbox.control('pay an order', { tid });
    world.sandbox.mall.pass(daysLater * DAY);
    return tid;
  }

  test('is paid with the best coupon and with points, as they were shown', async () => {
    const tid = payDeposit(7.5);
    open(tid);
    fireEvent.press(await screen.findByRole('checkbox', { name: '使用积分' }));
    fireEvent.changeText(screen.getByLabelText('积分数量'), '12a');
    expect(world.alerts).toEqual(['请填写正确的积分']);
    fireEvent.changeText(screen.getByLabelText('积分数量'), '500');
    fireEvent.press(screen.getByText('支付尾款'));
    await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PayOrder', tid }]));
    world.sandbox.control('pay an order', { tid });
    const { points, couponPrice, tailPrice, goodsPrice = 0, swellPrice = 0 } = orderNow(tid).tradePrice;
    expect([points, couponPrice]).toEqual([500, 300]);
    expect(tailPrice).toBeCloseTo(goodsPrice - swellPrice - 300 - 5, 2);
  });

  test('is not paid without the coupons that have failed to load, unless the buyer agrees', async () => {
    const tid = payDeposit(7.5);
    world.sandbox.fail('POST /coupon-code/auto-select-coupons-discount-detail', 'no connection');
    open(tid);
    fireEvent.press(await screen.findByText('支付尾款'));
    await waitFor(() => expect(world.alerts).toEqual([expect.stringContaining('优惠券信息获取失败')]));
    await answerAlert('稍后再试');
    world.sandbox.mend();
    fireEvent.press(screen.getByText('支付尾款'));
    await waitFor(() => expect(world.tips).toEqual(['订单金额有变化，请确认后再提交']));
    screen.getByText('-¥300.00');
    expect(world.opened).toEqual([]);
    fireEvent.press(screen.getByText('支付尾款'));
    await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PayOrder', tid }]));
  });

  test('can be paid although all that is asked beside the order hangs', async () => {
    const tid = payDeposit(7.5);
    holdClock();
    const coupons = '/coupon-code/auto-select-coupons-discount-detail';
    for (const path of [coupons, '/customer/customerCenter', '/ledgeraccount/checkGatewayOpen'])
      world.sandbox.fail(path, 'no answer');
    open(tid);
    await pass(9_000);
    fireEvent.press(screen.getByText('支付尾款'));
    await pass(9_000);
    await answerAlert('继续提交');
    await pass(1_000);
    expect(world.opened).toEqual([{ by: 'replace', routeName: 'PayOrder', tid }]);
  });

  test('keeps its coupons after a look at the list, even if they first failed to load', async () => {
    const tid = payDeposit(7.5);
    world.sandbox.fail('POST /coupon-code/auto-select-coupons-discount-detail', { code: 'K-1' });
    const view = open(tid);
    fireEvent.press(await screen.findByText('优惠券'));
    await waitFor(() => expect(world.tips).toEqual(['优惠券信息获取失败，请稍后再试']));
    world.sandbox.mend();
    fireEvent.press(screen.getByText('优惠券'));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'UseCoupon' }]));
    view.leave();
    await view.comeBack();
    await screen.findByText('-¥300.00');
  });

  test('uses the coupons chosen for it, and clears them for the next checkout', async () => {
    const tid = payDeposit(7.5);
    const view = open(tid);
    await screen.findByText('-¥300.00');
    fireEvent.press(screen.getByText('优惠券'));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'UseCoupon', tid, bookingSaleFlag: true }]));
    view.leave();
    await storage.setJson(cache.ORDER_CONFIRM_COUPON, { couponCodeId: 'kc1', couponCodeIds: [] });
    msg.emit('goods-detail:msg');
    await view.comeBack();
    await screen.findByText('-¥20.00');
    view.unmount();
    await waitFor(async () => expect(await storage.get(cache.ORDER_CONFIRM_COUPON)).toBeNull());
  });

  test('is paid with the remaining coupons and points after some were spent elsewhere', async () => {
    const tid = payDeposit(7.5);
    open(tid);
    fireEvent.press(await screen.findByRole('checkbox', { name: '使用积分' }));
    fireEvent.changeText(screen.getByLabelText('积分数量'), '500');
    const { mall } = world.sandbox;
    const me = firstCustomer(mall);
    const best = couponsOf(mall, me).find(({ coupon }) => coupon.denomination === 300)?.couponCodeId ?? '';
    const amount = 100 - balance(mall, 'points', 'c1001');
    book(mall, 'points', 'c1001', { amount, serviceType: 16 });
    fireEvent.press(screen.getByText('支付尾款'));
    await screen.findByText('-¥1.00');
    // From now on the coupons count as chosen by hand.
    await storage.set(cache.IS_SELECT_COUPONS, 'true');
    spendCoupons(mall, me, [best], 'elsewhere');
    fireEvent.press(screen.getByText('支付尾款'));
    await waitFor(() => expect(world.tips).toHaveLength(2));
    await screen.findByText('选择优惠券');
    fireEvent.press(screen.getByText('支付尾款'));
    await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PayOrder', tid }]));
  });

  test('is paid by transfer if the deposit was', async () => {
    const tid = place({ skuId: known.deposit, num: '1' });
    orderNow(tid).payInfo = { payTypeId: '1', desc: '线下支付' };
    const view = open(tid);
    fireEvent.press(await screen.findByText('支付定金'));
    await waitFor(() => expect(world.opened).toEqual([{ routeName: 'FillPayment', tid }]));
    view.leave();
    const report = () =>
      ask('POST /trade/pay/offline', { body: { tid, accountId: 'b1', encloses: '/1.png' } as never });
    await report();
    world.sandbox.control('confirm a transfer', { tid });
    expect((await report()).message).toBe('尚未到尾款支付时间');
    world.sandbox.mall.pass(7.5 * DAY);
    await view.comeBack();
    fireEvent.press(await screen.findByText('支付尾款'));
    await waitFor(() => expect(world.opened.at(-1)).toEqual({ by: 'replace', routeName: 'FillPayment', tid }));
    await report();
    await view.comeBack();
    await screen.findByText('待确认');
    world.sandbox.control('confirm a transfer', { tid });
    expect(orderNow(tid).tradeState).toMatchObject({ flowState: 'AUDIT', payState: 'PAID' });
  });

  test('cannot be paid before its time', async () => {
    open(payDeposit(1));
    await screen.findByText('后支付尾款');
    expect(screen.queryByText('支付尾款')).toBeNull();
  });
  test('cannot be paid after its time', async () => {
    open(payDeposit(10));
    await screen.findByText('已作废');
    expect(screen.queryByText(/支付尾款/)).toBeNull();
    expect(asked().join()).not.toContain('discount-detail');
  });
  test('cannot be paid after its time even if the mall has not closed it, and nothing restarts', async () => {
    const tid = payDeposit(1);
    tell(tid, { tradeState: { ...orderNow(tid).tradeState, tailEndTime: '2020-01-01 00:00:00' } });
    open(tid);
    await screen.findByText('待支付尾款');
    expect(screen.queryByText('支付尾款')).toBeNull();
    expect(emitted('router: refreshRoute')).toEqual([]);
  });
});
