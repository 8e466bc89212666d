import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { noteServerTime } from '~/api/serverClock';
import { balance } from '~/sandbox/ledgers';
import { writeTime } from '~/sandbox/time';
import { openScreen } from '~/test/openScreen';
import { asked, holdClock, logIn, pass, world } from '~/test/world';
import PrizeDraw from './index';
import { wheelAddress } from './wheel';

const draws = () => asked().filter((request) => request.endsWith('/lotteryDraw')).length;
const tap = async () => fireEvent.press(await screen.findByLabelText('开始抽奖'));

beforeEach(async () => {
  holdClock();
  await logIn();
});

test('quick taps draw once, the prize is listed at once, and the next draw waits until the result is closed', async () => {
  const points = () => balance(world.sandbox.mall, 'points', 'c1001');
  const before = points();
  world.sandbox.control('say what the next draw wins', { prizeId: 'z1' });
  openScreen(PrizeDraw, { id: 'd1' });
  await tap();
  await tap();
  await screen.findByText('恭喜您抽中');
  expect(screen.getAllByText('50积分')).toHaveLength(2);
  await tap();
  expect([draws(), points()]).toEqual([1, before + 50]);
  fireEvent.press(screen.getByText('我知道啦'));
  await waitFor(() => expect(screen.queryByText('恭喜您抽中')).toBeNull());
  screen.getByText('2');
});

test('a buyer who leaves while the wheel turns sees his prize when he returns, not over another screen', async () => {
  const { leave, comeBack } = openScreen(PrizeDraw, { id: 'd1' });
  await tap();
  await waitFor(() => expect(draws()).toBe(1));
  leave();
  await pass(2_500);
  expect(screen.queryByText('我知道啦')).toBeNull();
  await comeBack();
  await screen.findByText('我知道啦');
});

test.each([
  ['won a prize shows it', 'z1', '恭喜您抽中', 1],
  ['won nothing is used up, and the next tap draws again', '', '未中奖', 2],
])('a draw without an answer that %s', async (_what, prizeId, told, times) => {
  world.sandbox.control('say what the next draw wins', { prizeId });
  world.sandbox.fail('/drawactivity/lotteryDraw', 'lost answer', 1);
  const { comeBack } = openScreen(PrizeDraw, { id: 'd1' });
  await tap();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  await pass(2_500);
  await comeBack();
  await screen.findByText('2');
  noteServerTime(Date.now() + 60_000);
  world.sandbox.control('say what the next draw wins', { prizeId });
  await tap();
  await screen.findByText(told);
  expect(draws()).toBe(times);
});

test('a clock that is set back during a draw does not hold its result up', async () => {
  openScreen(PrizeDraw, { id: 'd1' });
  await tap();
  jest.setSystemTime(Date.now() - 3_600_000);
  await pass(2_500);
  screen.getByText('我知道啦');
});

test('a lost draw without a prize is not mistaken for the prize won just before it', async () => {
  world.sandbox.control('say what the next draw wins', { prizeId: 'z1' });
  openScreen(PrizeDraw, { id: 'd1' });
  await tap();
  fireEvent.press(await screen.findByText('我知道啦'));
  await pass(1_000);
  world.sandbox.control('say what the next draw wins', { prizeId: '' });
  world.sandbox.fail('/drawactivity/lotteryDraw', 'lost answer', 1);
  await tap();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  await pass(2_500);
  noteServerTime(Date.now() + 60_000);
  world.sandbox.control('say what the next draw wins', { prizeId: '' });
  await tap();
  await screen.findByText('未中奖');
  expect(draws()).toBe(3);
});

/** Sends a request from another device of the customer. */
const elsewhere = (url: string) =>
  world.sandbox.answer({
    method: 'POST',
    url,
    headers: { authorization: `Bearer ${world.sandbox.login()}` },
    body: { activityId: 'd1' },
  });

test.each([
  [
    'his draws were used on another device',
    () => Promise.all([1, 2, 3].map(() => elsewhere('/drawactivity/lotteryDraw'))),
    '今天的抽奖次数已用完',
    3,
  ],
  ['the activity was paused', async () => world.sandbox.control('pause a draw'), '抽奖活动已结束或已暂停', 0],
])("a buyer is told why he can't draw when %s", async (_what, happen, told, times) => {
  openScreen(PrizeDraw, { id: 'd1' });
  await screen.findAllByText('谢谢参与');
  await happen();
  await tap();
  await waitFor(() => expect(world.alerts).toEqual([told]));
  expect(draws()).toBe(times);
});

test('a buyer who waits for a draw to begin can draw as soon as it does', async () => {
  const { context } = (await elsewhere('/drawactivity/detailForWeb')).body as { context: { drawDetail: object } };
  const drawDetail = { ...context.drawDetail, startTime: writeTime(Date.now() + 5_000) };
  world.sandbox.fail('/drawactivity/detailForWeb', { code: 'K000000', context: { drawDetail } });
  openScreen(PrizeDraw, { id: 'd1' });
  expect(await screen.findByLabelText('开始抽奖')).toBeDisabled();
  await pass(6_000);
  expect(screen.getByLabelText('开始抽奖')).toBeEnabled();
});

test("the wheel gets the prizes' names unchanged and in their order", () => {
  const prizeVOList = [{ id: 1, prizeName: '5元, 满50%可用&#', prizeUrl: '/a b.png' }, { activityId: 2 }];
  const address = wheelAddress({ prizeVOList }, { host: 'http://h', state: 3, platform: 'ios', token: 't+1' });
  const query = new URL(address).searchParams;
  expect([...query.values()]).toEqual(['3,null,null,ios', '5元， 满50%可用&#,', '/a b.png,', 't+1']);
});
