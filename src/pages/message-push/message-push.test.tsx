import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { storage } from '~/core/storage/storage';
import { toDate } from '~/core/util/date';
import { messageCentre } from '~/sandbox/messages';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import { checkRecommendAuth } from '~/tykit/biz/statistics/services';
import PushCenter from './center';
import { isOld, sentLabel } from './components/times';
import PushList from './list';
import PushSetting from './setting';
import RecommendSetting from './setting/RecommendSetting';

beforeEach(logIn);

const shipped = () => {
  const tid = String(world.sandbox.control('place an order'));
  for (const step of ['pay', 'ship']) world.sandbox.control(`${step} an order`, { tid });
  return tid;
};

test("an order's event becomes a message, which opens the order and is then read", async () => {
  const tid = shipped();
  openScreen(PushCenter);
  fireEvent.press(await screen.findByLabelText('未读 您的订单已发货'));
  await screen.findByLabelText('您的订单已发货');
  expect(world.opened).toEqual([{ routeName: 'OrderDetail', oId: tid }]);

  world.sandbox.fail('/appMessage/setMessageAllRead', { code: 'K1', message: '稍后再试' }, 1);
  fireEvent.press(screen.getByLabelText('全部已读'));
  await waitFor(() => expect(world.tips).toEqual(['稍后再试']));
  fireEvent.press(screen.getByLabelText('全部已读'));
  await waitFor(() => expect(screen.queryAllByLabelText(/^未读/)).toHaveLength(0));
});

test('a refused deletion is reported, and a deleted message disappears', async () => {
  shipped();
  openScreen(PushList, { messageType: 1 });
  await screen.findByText('服务通知');
  await screen.findByText('您的订单已发货');
  world.sandbox.fail('/appMessage/delete/:id', { code: 'K1', message: '不能删除' }, 1);
  const remove = () => fireEvent.press(screen.getAllByText('删除')[0] as never);
  remove();
  await waitFor(() => expect(world.tips).toEqual(['不能删除']));
  remove();
  remove();
  await waitFor(() => expect(screen.queryAllByText('您的订单已发货')).toHaveLength(0));
  screen.getByText('订单付款成功');
  expect(world.tips).toEqual(['不能删除']);
});

test('offers have their own list, with one line above those older than two weeks', async () => {
  messageCentre.liveIn?.(world.sandbox.mall, firstCustomer(world.sandbox.mall));
  openScreen(PushList, { messageType: 0 });
  await screen.findByText('换季专场');
  expect(screen.getAllByText(/专场|上新|两周前|密码/).map(({ props }) => props.children)).toEqual([
    '春茶上新',
    '两周前的消息',
    '换季专场',
  ]);
});

test('messages show their time or their day', () => {
  const now = toDate('2027-03-15 12:00:00').getTime();
  const times = ['2027-03-15 09:05:00', '2027-03-14 23:59:00', '2026-03-03 10:00:00', undefined];
  expect(times.map((time) => sentLabel(time, now))).toEqual(['09:05', '昨天', '03/03', '']);
  expect(['2027-03-01 10:00:00', '2027-03-01 00:00:00'].map((time) => isOld(time, now))).toEqual([false, true]);
});

test("messages of a kind that is switched off don't reach the phone, and a refused change is taken back", async () => {
  const { leave, comeBack } = openScreen(PushSetting);
  const switches = await screen.findAllByRole('switch');
  const orders = () => screen.getAllByRole('switch')[0]?.props;
  expect(switches.map(({ props }) => props.value)).toEqual([true, true, true, true, true]);
  world.sandbox.fail('/umengConfig/modifyConfig', { code: 'K1', message: '保存失败' }, 1);
  fireEvent(switches[0] as never, 'valueChange', false);
  expect(orders()?.value).toBe(false);
  await waitFor(() => expect(world.tips).toEqual(['保存失败']));
  expect(orders()?.value).toBe(true);
  // A return while the change is being saved reads the old setting, which must not win.
  world.sandbox.fail('/umengConfig/modifyConfig', { late: 60 }, 1);
  leave();
  fireEvent(screen.getAllByRole('switch')[0] as never, 'valueChange', false);
  await comeBack();
  await waitFor(() => expect(orders()).toMatchObject({ disabled: false, value: false }));
  shipped();
  expect(world.sandbox.mall.log.filter((line) => line.includes('推送'))).toEqual([]);
});

test('recommendations are shown until the buyer switches them off', async () => {
  expect(await checkRecommendAuth()).toBe(true);
  openScreen(RecommendSetting);
  const before = asked().length;
  fireEvent(await screen.findByRole('switch'), 'valueChange', false);
  await waitFor(() => expect(world.tips).toEqual(['操作成功']));
  expect([await checkRecommendAuth(), await storage.get('RECOMMEND_SETTING')]).toEqual([false, '0']);
  expect(asked()).toHaveLength(before);
});
