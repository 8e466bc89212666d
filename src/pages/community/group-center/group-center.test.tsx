import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import UserCenter from '~/apps/user-center';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, world } from '~/test/world';
import { priceRange } from '~/tykit/biz/community/activity';
import { picturesOf } from '~/tykit/biz/community/GroupShareModal';
import CommunityGroupActivityList from '../group-activity-list';
import CommunityGroupCenter from './index';

beforeEach(logIn);

const NOT_A_LEADER = { code: 'K000014', message: '您还不是团长' };

test('of equal highest prices the last one counts, of equal lowest prices the first one', () => {
  const costs = [[10, 0] as const, [8, 5] as const, [10, 2] as const, [8, 7] as const];
  expect(priceRange(costs.map(([price, buyPoint]) => ({ price, buyPoint })))).toEqual({
    maxPrice: 10,
    maxBuyPoint: 2,
    minPrice: 8,
    minBuyPoint: 5,
  });
});

const goods = (count: number) =>
  Array.from({ length: count }, (_, at) => ({ goodsInfoId: `${at}`, goodsInfoImg: `g${at}` }));
test.each([
  ['[{"artworkUrl":"a"},{"artworkUrl":"b"}]', 1, ['g0']],
  ['[{"artworkUrl":"a"},{"artworkUrl":"b"}]', 2, ['a', 'b', 'g0', 'g1']],
  ['[{', 2, ['g0', 'g1']],
  ['{}', 12, goods(9).map(({ goodsInfoImg }) => goodsInfoImg)],
])('a poster with the pictures %s and %i goods', (images, count, expected) => {
  expect(picturesOf({ activityId: 'a', images, esGoodsInfoVOList: goods(count) })).toEqual(expected);
});

test("a shared activity appears in the leader's centre", async () => {
  const centre = openScreen(CommunityGroupCenter);
  await screen.findByText('暂无团购信息哦~');
  centre.unmount();
  const list = openScreen(CommunityGroupActivityList);
  fireEvent.press((await screen.findAllByText('分享'))[0] as never);
  await screen.findByText('长按立即购买');
  fireEvent.press(screen.getByTestId('beside-poster'));
  expect(screen.queryByText('长按立即购买')).toBeNull();
  fireEvent.press(screen.getByLabelText('即将开始'));
  await screen.findByText('明前茶 邻里品鉴团');
  fireEvent.changeText(screen.getByLabelText('输入活动名称搜索'), '大米');
  await screen.findByText('暂无团购信息哦~');
  list.unmount();
  openScreen(CommunityGroupCenter);
  await screen.findByText('果园直发 周末水果团');
});

test('a poster without its code closes with a message', async () => {
  world.sandbox.fail('/community/miniProgramQrCode', 'no connection');
  openScreen(CommunityGroupActivityList);
  fireEvent.changeText(await screen.findByLabelText('输入活动名称搜索'), '');
  fireEvent.press((await screen.findAllByText('分享'))[0] as never);
  await waitFor(() => expect(world.tips).toContain('功能不可用'));
  expect(screen.queryByText('保存到相册')).toBeNull();
});

test('a disabled leader can only read the reason and leave', async () => {
  world.sandbox.control('judge the leader', { checkStatus: '3', reason: '长期未处理订单' });
  openScreen(CommunityGroupCenter);
  fireEvent.press(await screen.findByLabelText('您的团长资格已被取消'));
  await screen.findByText('原因是：长期未处理订单，如有疑义，请联系平台工作人员。');
});

test('only leaders are offered the centre; for others it is empty', async () => {
  const page = openScreen(UserCenter);
  fireEvent.press(await screen.findByText('团长中心'));
  expect(world.opened).toEqual([{ routeName: 'CommunityGroupCenter' }]);
  world.sandbox.fail('/communityLeader/detail', NOT_A_LEADER);
  page.leave();
  await page.comeBack();
  await waitFor(() => expect(screen.queryByText('团长中心')).toBeNull());
  page.unmount();
  openScreen(CommunityGroupCenter);
  await screen.findByText('暂无内容哦');
  expect(world.tips).toContain(NOT_A_LEADER.message);
  expect(asked().some((call) => call.endsWith('/communityLeader/detail'))).toBe(true);
});
