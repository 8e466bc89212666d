import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { toDate } from '~/core/util/date';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import CommunityGroupActivityDetail from '.';
import { countDownText } from './countDown';
import { withTerms } from './terms';

beforeEach(logIn);

const NOW = toDate('2027-01-01 12:00:00').getTime();
test.each([
  [0, '2027-01-03 12:30:00', '2天1小时后结束'],
  [0, '2027-01-02 11:59:00', '23小时后结束'],
  [0, '2027-01-01 12:00:30', '1小时后结束'],
  [0, '2027-01-01 11:00:00', '后结束'],
  [2, '2027-01-02 13:00:00', '1天1小时后开始'],
  [1, '2027-01-02 13:00:00', ''],
])('an activity in state %i until %s reads "%s"', (activityStatus, time, text) => {
  expect(countDownText({ activityId: 'ca1', activityStatus, startTime: time, endTime: time }, NOW)).toBe(text);
});

test("goods show the activity's terms instead of the promotions that don't apply in it", () => {
  const labels = [5, 102, 0, 106, 107].map((marketingType) => ({ marketingType }));
  const goods = ['s1', 's2'].map((goodsInfoId) => ({ goodsInfoId, marketingPluginLabels: labels }));
  const skuList = [7, 8].map((price) => ({ skuId: 's1', price, estimateCommission: 1 }));
  const [first, second] = withTerms({ activityId: 'ca1', esGoodsInfoVOList: goods, skuList }).esGoodsInfoVOList ?? [];
  expect(first).toMatchObject({ activityPrice: 8, marketingPluginLabels: [labels[1], labels[4]] });
  expect(second).toEqual(goods[1]);
});

const order = () => world.sandbox.control('a neighbour orders', { activityId: 'ca1' });

test("all orders of neighbours and the sellers' descriptions can be read", async () => {
  for (let at = 0; at < 6; at++) order();
  const { leave, comeBack } = openScreen(CommunityGroupActivityDetail, { activityId: 'ca1' });
  await screen.findByText('6次跟团');
  expect(screen.queryByText('1')).toBeNull();
  fireEvent.press(screen.getByLabelText('查看更多'));
  await screen.findByText('1');
  expect(screen.queryByLabelText('查看更多')).toBeNull();
  leave();
  order();
  await comeBack();
  await screen.findByText('7次跟团');
  for (const number of ['7', '1']) screen.getByText(number);
  const description = '/goods/goodsDetailProper/:skuId/MOBILE';
  world.sandbox.fail(description, 'no connection', 1);
  fireEvent.press((await screen.findAllByText(/预估佣金/))[0] as never);
  await screen.findByText('商品详情');
  fireEvent.press(await screen.findByText('刷新重试'));
  await waitFor(() => expect(screen.queryByText('刷新重试')).toBeNull());
  expect(asked().filter((call) => call.includes('/goods/goodsDetailProper/'))).toHaveLength(2);
});

test('broken pictures leave the rest of the page, and a failed list of orders can be loaded again', async () => {
  const activity = { activityId: 'ca5', activityName: '年货', activityStatus: 1, images: '[{', videoUrl: '{"' };
  world.sandbox.fail('/leader/communityActivity/ca5', { code: 'K000000', context: { communityActivity: activity } });
  world.sandbox.fail('/communityActivity/trade/page', 'no connection', 1);
  openScreen(CommunityGroupActivityDetail, { activityId: 'ca5' });
  fireEvent.press(await screen.findByLabelText('刷新重试'));
  await screen.findByText('0次跟团');
  fireEvent.press(screen.getByLabelText('通知取货'));
  await waitFor(() => expect(world.tips).toEqual(['没有需要通知取货的订单']));
});

test("a poster that was left open doesn't show over another activity", async () => {
  const { unmount } = openScreen(CommunityGroupActivityDetail, { activityId: 'ca1' });
  fireEvent.press(await screen.findByLabelText('转发帮卖'));
  await screen.findByText('长按立即购买');
  unmount();
  openScreen(CommunityGroupActivityDetail, { activityId: 'ca2' });
  await screen.findByLabelText('转发帮卖');
  expect(screen.queryByText('长按立即购买')).toBeNull();
});

test('a customer who is no leader is told so, and sees a shared activity at its price, without the leader’s actions', async () => {
  world.sandbox.fail('/communityLeader/detail', { code: 'K000014', message: '您还不是团长' });
  const { leave, comeBack } = openScreen(CommunityGroupActivityDetail, { activityId: 'ca1', shareUserId: 'c1001' });
  await screen.findByText('本团商品');
  for (const fault of [{ code: 'K000014', message: '您还不是团长' }, 'no connection'] as const) {
    world.sandbox.fail('/communityLeader/detail', fault);
    leave();
    await comeBack();
  }
  expect(world.tips).toEqual(['您还不是团长']);
  expect(asked()).toContain('GET /customer/communityActivity/ca1');
  screen.getByText('207');
  expect(screen.queryByText(/预估佣金/)).toBeNull();
  expect(screen.queryByLabelText('帮卖订单')).toBeNull();
});
