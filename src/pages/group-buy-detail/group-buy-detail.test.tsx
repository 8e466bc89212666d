import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { holdClock, logIn, pass, world } from '~/test/world';
import GroupBuyDetail from './index';

beforeEach(logIn);
const friendsGroup = (values = {}) => String(world.sandbox.control('a friend opens a group', values));
const open = (grouponNo: string) => openScreen(GroupBuyDetail, { grouponNo }, 'GroupBuyDetail');
const press = async (text: string) => fireEvent.press(await screen.findByText(text));
const bought = () =>
  world.sandbox.calls.flatMap(({ url, body }) => (url === '/optimization/trade/groupon-buy' ? (body as object) : []));

test('a waiting group can be joined at its price', async () => {
  const grouponNo = friendsGroup();
  open(grouponNo);
  await press('立即参团');
  await press('¥49.90');
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderConfirm' }]));
  expect(bought()).toEqual([{ goodsInfoId: known.groupon, buyCount: 1, openGroupon: false, grouponNo }]);
});

test('a buyer is told that the group has filled meanwhile, and opens his own or joins another', async () => {
  const grouponNo = friendsGroup();
  open(grouponNo);
  await screen.findByText('立即参团');
  world.sandbox.control('a friend joins a group', { grouponNo });
  const other = friendsGroup();
  await press('立即参团');
  await screen.findByText('拼团成功');
  expect(world.tips).toEqual(['该团已满员，看看其他团吧']);
  await press('我也开个团');
  await screen.findByText('¥49.90');
  fireEvent.press(screen.getByLabelText('关闭'));
  await press('立刻参团');
  await press('¥49.90');
  await waitFor(() => expect(bought()).toMatchObject([{ openGroupon: false, grouponNo: other }]));
});

test('the end of a group is shown on its page', async () => {
  holdClock();
  open(friendsGroup({ hours: '0.01' }));
  await screen.findByText('立即参团');
  await pass(38_000);
  await screen.findByText('拼团已结束');
});

test('a member of the group invites friends', async () => {
  const grouponNo = String(world.sandbox.control('a customer opens a group'));
  open(grouponNo);
  await press('邀请好友参团');
  await waitFor(() =>
    expect(world.sandbox.calls.map(({ url }) => url)).toContain(`/groupon/invite/add/group/${grouponNo}`),
  );
});
