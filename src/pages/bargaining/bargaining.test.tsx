import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { toDate } from '~/core/util/date';
import type { Fault } from '~/sandbox';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, pass, world } from '~/test/world';
import { BARGAIN_STATUS, statusOfOffer } from '~/tykit/biz/bargain/status';
import BargainHome from './bargain-home';
import BargainShare from './bargain-share';
import BargainGoodsDetail from './goods-detail';

beforeEach(logIn);

const [BEGIN, NOW, END] = ['2027-01-01 00:00:00', '2027-01-02 00:00:00', '2027-01-03 00:00:00'];
const offer = { bargainGoodsId: 'b1', leaveStock: 1, goodsStatus: 1, beginTime: BEGIN, endTime: END };
const own = { bargainId: 'bg1', joinNum: 1, targetJoinNum: 2, beginTime: BEGIN, endTime: END };

test.each([
  [{}, 'start'],
  [{ leaveStock: 0 }, 'lack'],
  [{ goodsStatus: 0 }, 'over'],
  [{ bargainVO: own }, 'continue'],
  [{ bargainVO: { bargainId: 'bg1' } }, 'continue'],
  [{ bargainVO: { ...own, endTime: NOW } }, 'over'],
  [{ bargainVO: { ...own, joinNum: 2, endTime: NOW } }, 'success'],
  [{ bargainVO: { ...own, joinNum: 2 }, leaveStock: 0 }, 'over'],
  [{ bargainVO: { ...own, orderId: 'O1' }, stoped: true }, 'finish'],
] as const)('an offer with %j shows %s', (more, status) => {
  expect(statusOfOffer({ ...offer, ...more }, toDate(NOW).getTime())).toBe(status);
});

const begin = async (bargainGoodsId: string) => {
  const headers = { authorization: `Bearer ${world.sandbox.login()}` };
  await world.sandbox.answer({ method: 'POST', url: '/bargain/originate', headers, body: { bargainGoodsId } });
};

test('after a lost answer a second press opens the bargain instead of beginning another one', async () => {
  world.sandbox.fail('/bargain/originate', 'lost answer', 1);
  world.sandbox.fail('/config/unlogin/findByConfigType', { code: 'K000000', context: { config: { context: '[{' } } });
  openScreen(BargainHome);
  const press = async () => fireEvent.press((await screen.findAllByLabelText(BARGAIN_STATUS.start))[0] as never);
  await press();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  await press();
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'BargainShare', id: 'bg1' }]));
  expect(asked().filter((call) => call.endsWith('/originate'))).toHaveLength(1);
});

test('bargained goods can be bought, and a buyer without an address adds one first', async () => {
  await begin('b1');
  world.sandbox.control('friends help with a bargain');
  world.sandbox.fail('/optimization/trade/bargain-buy', { code: 'K050131', message: '请先添加收货地址' });
  openScreen(BargainShare, { id: 'bg1' });
  fireEvent.press(await screen.findByLabelText('砍价成功，去下单'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'UserAddressEditShop' }]));
});

test.each<[string, Fault | undefined, string]>([
  ['is taken', undefined, '领取成功'],
  ['has run out', { code: 'K080010', message: '优惠券已抢光' }, '优惠券已抢光'],
])('a coupon of the goods that %s is told as such', async (_how, fault, message) => {
  if (fault) world.sandbox.fail('/coupon-code/fetch-coupon', fault);
  openScreen(BargainGoodsDetail, { id: 'b2' });
  fireEvent.press(await screen.findByText('领券'));
  fireEvent.press((await screen.findAllByLabelText('立即领取'))[0] as never);
  await waitFor(() => expect(world.tips).not.toEqual([]));
  await pass(100);
  expect(world.tips).toEqual([message]);
});

test('a visitor who wants a coupon that ends soon finds it in the coupon centre after his login', async () => {
  session.token = '';
  const couponViews = [{ couponId: 'c1', activityId: 'a1', leftFlag: true, activityWillEnd: true }];
  world.sandbox.fail('/coupon-info/front/goods-detail/:skuId', { code: 'K000000', context: { couponViews } });
  openScreen(BargainGoodsDetail, { id: 'b2' });
  fireEvent.press(await screen.findByText('领券'));
  fireEvent.press(await screen.findByLabelText('立即领取'));
  await logIn();
  emitted('loginModal:toggleVisible')[0]?.callBack?.();
  expect(world.opened).toEqual([{ routeName: 'CouponCenter' }]);
});

test('goods stay on the screen when only details fail to load', async () => {
  world.sandbox.fail('/system/queryServerTime', 'no connection');
  world.sandbox.fail('/store/storeInfoBySkuId', 'no connection');
  openScreen(BargainGoodsDetail, { id: 'b1' });
  await screen.findByText('包邮');
  expect(world.opened).toEqual([]);
});

test('a missing offer leads to the page for missing goods, without a message about a closed store', async () => {
  const blamed = jest.fn();
  const off = msg.on('store-close:visible', blamed);
  openScreen(BargainGoodsDetail, { id: 'gone' });
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'GoodsEmpty' }]));
  off();
  expect(blamed).not.toHaveBeenCalled();
});

test('the store’s figures open the pages behind them', async () => {
  openScreen(BargainGoodsDetail, { id: 'b1' });
  fireEvent.press(await screen.findByLabelText('商品数'));
  expect(world.opened).toMatchObject([{ routeName: 'StoreGoodsList', showGoBack: true }]);
  fireEvent.press(screen.getByLabelText('综合评分'));
  expect(world.opened).toMatchObject([{}, { routeName: 'StoreFile' }]);
});
