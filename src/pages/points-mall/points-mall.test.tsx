import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { noteServerTime, serverNow } from '~/api/serverClock';
import { formatDate } from '~/core/util/date';
import { known } from '~/sandbox/goods/known';
import { balance } from '~/sandbox/ledgers';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, logIn, pass, world } from '~/test/world';
import PointsMall from './index';

const CUP = '积分兑换 大容量吸管杯';
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label)[0] as never);
const points = () => balance(world.sandbox.mall, 'points', 'c1001');
/** The last request for a list. */
const question = () => {
  const { url, body } = world.sandbox.calls.findLast(({ url }) => url.startsWith('/pointsMall/page')) ?? {};
  return { url, ...(body as object) };
};

test('goods are filtered, sorted and opened with their price in points', async () => {
  await logIn();
  openScreen(PointsMall);
  await screen.findByText('3460');
  fireEvent.press(await screen.findByLabelText(CUP));
  expect(world.opened).toEqual([
    { routeName: 'GoodsDetail', skuId: known.pointsGoods, pointsGoodsId: `p${known.pointsGoods}` },
  ]);
  expect(question()).toMatchObject({ url: '/pointsMall/page', sortFlag: null, cateId: null });

  for (const [label, sortFlag] of [
    ['积分价', 0],
    ['积分价', 1],
    ['市场价', 2],
  ] as const) {
    await pass(510);
    press(label);
    press(label);
    await waitFor(() => expect(question()).toMatchObject({ sortFlag }));
  }
  press('我能兑换');
  await waitFor(() => expect(question()).toMatchObject({ url: '/pointsMall/pageCanExchange' }));
  press('厨具餐具');
  await waitFor(() => expect(question()).toMatchObject({ cateId: expect.any(Number) }));
  press('优惠券');
  await waitFor(() => expect(question()).toMatchObject({ url: '/pointsMall/pageCanExchangeCoupon' }));
  expect(question()).not.toHaveProperty('cateId');
  expect(screen.getAllByLabelText('厨具餐具')[0]).not.toBeSelected();
});

const typePassword = (password: string) => {
  fireEvent.changeText(screen.getByLabelText('支付密码'), password);
  press('确定');
};

test('a coupon is exchanged once, after the pay password, and its row shows how many are left', async () => {
  await logIn();
  openScreen(PointsMall);
  press('优惠券');
  await screen.findByText('限量无门槛券');
  const before = points();
  fireEvent.press(screen.getAllByLabelText('立即兑换')[3] as never);
  await screen.findByText('兑换商品');
  expect(screen.getAllByText('限量无门槛券')).toHaveLength(2);
  fireEvent.press(screen.getAllByText('立即兑换').at(-1) as never);
  await screen.findByText('输入支付密码');
  typePassword('111111');
  await screen.findByText('密码错误，还有2次机会');
  expect(points()).toBe(before);
  world.sandbox.fail('POST /pointsMall/fetchPointsCoupon/:id', 'lost answer', 1);
  typePassword('123456');
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看积分订单']));
  await answerAlert('知道了');
  await waitFor(() => expect(screen.getAllByText('已抢光')).toHaveLength(2));
  expect(points()).toBe(before - 300);
  await screen.findByText(String(before - 300));
});

test('a coupon whose exchange was not answered is not exchanged again, even if the orders do not name their coupons', async () => {
  await logIn();
  openScreen(PointsMall);
  press('优惠券');
  await screen.findByText('限量无门槛券');
  const before = points();
  world.sandbox.fail('POST /pointsMall/fetchPointsCoupon/:id', 'lost answer', 1);
  const order = { id: 'P1', tradeItems: [], tradeState: { createTime: formatDate(serverNow()) } };
  world.sandbox.fail('POST /points/trade/page', { code: 'K000000', context: { content: [order] } });
  for (const times of [1, 2]) {
    fireEvent.press(screen.getAllByLabelText('立即兑换')[2] as never);
    await screen.findByText('兑换商品');
    fireEvent.press(screen.getAllByText('立即兑换').at(-1) as never);
    await screen.findByText('输入支付密码');
    typePassword('123456');
    await waitFor(() => expect(world.alerts).toHaveLength(times));
    // From now on the mall can't be working on it any more.
    noteServerTime(Date.now() + 61_000);
  }
  expect(points()).toBe(before - 800);
});

test('a visitor sees all goods without requests that need a login, and continues after one', async () => {
  openScreen(PointsMall);
  await screen.findByLabelText(CUP);
  expect(asked()).not.toContain('GET /customer/customerCenter');
  press('我能兑换');
  expect(question()).toMatchObject({ url: '/pointsMall/page' });
  await logIn();
  emitted('loginModal:toggleVisible')[0]?.callBack?.();
  await waitFor(() => expect(question()).toMatchObject({ url: '/pointsMall/pageCanExchange' }));
});
