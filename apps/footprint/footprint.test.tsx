import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { SectionList } from 'react-native';
import { ask } from '../../api/ask';
import { known } from '../../sandbox/goods/known';
import { openScreen } from '../../test/openScreen';
import { logIn, world } from '../../test/world';
import type { Day } from './days';
import Footprint from './index';

const DAY = 24 * 3_600_000;
const PAGE = '/customer/goodsfootmark/page';

/** Looked at in this order, which shows them the other way round. */
async function look(...skuIds: string[]) {
  for (const skuId of skuIds) await ask('GET /customer/goodsfootmark/record/:skuId', { skuId });
}

const list = () => screen.UNSAFE_getByType(SectionList).props as unknown as ComponentProps<typeof SectionList>;
const days = () => (list().sections as unknown as Day[]).map(({ title, data }) => [title, data.length]);
const scrollToEnd = () => act(() => list().onEndReached?.({ distanceFromEnd: 0 }));

beforeEach(logIn);

test('a day that spans two pages is one group', async () => {
  await look(...Object.values(known).slice(0, 12));
  world.sandbox.mall.pass(DAY);
  await look(known.plain, known.video);
  openScreen(Footprint);
  await screen.findByText('今天');
  expect(days()).toEqual([
    [expect.any(String), 2],
    ['今天', 8],
  ]);
  await scrollToEnd();
  await waitFor(() =>
    expect(days()).toEqual([
      [expect.any(String), 2],
      ['今天', 11],
    ]),
  );
});

test('what is deleted is gone, and what follows takes its place', async () => {
  await look(...Object.values(known).slice(0, 13));
  openScreen(Footprint);
  fireEvent.press(await screen.findByText('编辑'));
  fireEvent.press(screen.getByLabelText('全选'));
  fireEvent.press(screen.getByText('删除(10)'));
  await waitFor(() => expect(days()).toEqual([['今天', 3]]));
  expect(world.tips).toEqual(['删除成功']);
  screen.getByText('编辑');

  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByText('删除(0)'));
  fireEvent.press(screen.getByLabelText('全选'));
  world.sandbox.fail('/customer/goodsfootmark/delete-by-id-list', 'no connection', 1);
  fireEvent.press(screen.getByText('删除(3)'));
  await waitFor(() => expect(world.tips).toEqual(['删除成功', '删除失败']));
  fireEvent.press(screen.getByText('删除(3)'));
  await screen.findByText('暂无浏览足迹');
});

test('goods that were opened from here can still be deleted', async () => {
  await look(known.plain, known.video);
  const { leave, comeBack } = openScreen(Footprint);
  await screen.findByText('今天');
  await look(known.plain);
  leave();
  await comeBack();
  await waitFor(() => expect(world.sandbox.calls.filter(({ url }) => url === PAGE)).toHaveLength(2));
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByLabelText('全选'));
  fireEvent.press(screen.getByText('删除(2)'));
  await screen.findByText('暂无浏览足迹');
});

test('goods open as what they are; those that are gone do not', async () => {
  await look(known.offShelf, known.noStock, known.groupon);
  openScreen(Footprint);
  await screen.findByText('失效');
  screen.getByText('缺货');
  for (const { goodsInfoName } of (list().sections as unknown as Day[])[0]?.data ?? []) {
    fireEvent.press(screen.getByLabelText(goodsInfoName ?? ''));
  }
  expect(world.opened).toEqual([
    { routeName: 'SpellGroupDetail', skuId: known.groupon },
    { routeName: 'GoodsDetail', skuId: known.noStock },
  ]);
});

test('a page that does not come is asked for again', async () => {
  await look(...Object.values(known).slice(0, 13));
  world.sandbox.fail(PAGE, 'no connection', 1);
  openScreen(Footprint);
  fireEvent.press(await screen.findByText('刷新重试'));
  await waitFor(() => expect(days()).toEqual([['今天', 13]]));
});

test('an answer without a page is an empty list', async () => {
  world.sandbox.fail(PAGE, { code: 'K000000', context: null });
  openScreen(Footprint);
  await screen.findByText('暂无浏览足迹');
});
