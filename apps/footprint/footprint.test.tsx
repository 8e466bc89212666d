import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ComponentProps, ContextType } from 'react';
import { SectionList } from 'react-native';
import { Provider } from 'react-redux';
import { ask } from '../../api/ask';
import { msg } from '../../core/msg';
import { store } from '../../core/state/slice';
import { known } from '../../sandbox/goods/known';
import { logIn, world } from '../../test/world';
import type { Day } from './days';
import Footprint from './index';

const DAY = 24 * 3_600_000;
const PAGE = '/customer/goodsfootmark/page';

/** Looked at in this order, which shows them the other way round. */
async function look(...skuIds: string[]) {
  for (const skuId of skuIds) await ask('GET /customer/goodsfootmark/record/:skuId', { skuId });
}

const inFront = new Map<string, () => void>();
const navigation = {
  addListener(event: string, handler: () => void) {
    inFront.set(event, handler);
    return () => undefined;
  },
} as unknown as ContextType<typeof NavigationContext>;

const open = () =>
  render(
    <Provider store={store}>
      <NavigationContext.Provider value={navigation}>
        <Footprint />
      </NavigationContext.Provider>
    </Provider>,
  );

const list = () => screen.UNSAFE_getByType(SectionList).props as unknown as ComponentProps<typeof SectionList>;
const days = () => (list().sections as unknown as Day[]).map(({ title, data }) => [title, data.length]);
const scrollToEnd = () => act(() => list().onEndReached?.({ distanceFromEnd: 0 }));

const tips: string[] = [];
const opened: object[] = [];
const offs: (() => void)[] = [];
beforeEach(async () => {
  tips.length = opened.length = 0;
  offs.push(msg.on('app:tip', ({ text }) => tips.push(text)));
  offs.push(msg.on('router: goToNext', (route) => opened.push(route)));
  await logIn();
});
afterEach(() => {
  for (const off of offs.splice(0)) off();
});

test('a day that spans two pages is one group', async () => {
  await look(...Object.values(known).slice(0, 12));
  world.sandbox.mall.pass(DAY);
  await look(known.plain, known.video);
  open();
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
  open();
  fireEvent.press(await screen.findByText('编辑'));
  fireEvent.press(screen.getByLabelText('全选'));
  fireEvent.press(screen.getByText('删除(10)'));
  await waitFor(() => expect(days()).toEqual([['今天', 3]]));
  expect(tips).toEqual(['删除成功']);
  screen.getByText('编辑');

  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByText('删除(0)'));
  fireEvent.press(screen.getByLabelText('全选'));
  world.sandbox.fail('/customer/goodsfootmark/delete-by-id-list', 'no connection', 1);
  fireEvent.press(screen.getByText('删除(3)'));
  await waitFor(() => expect(tips).toEqual(['删除成功', '删除失败']));
  fireEvent.press(screen.getByText('删除(3)'));
  await screen.findByText('暂无浏览足迹');
});

test('goods that were opened from here can still be deleted', async () => {
  await look(known.plain, known.video);
  open();
  await screen.findByText('今天');
  await look(known.plain);
  inFront.get('blur')?.();
  await act(async () => inFront.get('focus')?.());
  await waitFor(() => expect(world.sandbox.calls.filter(({ url }) => url === PAGE)).toHaveLength(2));
  fireEvent.press(screen.getByText('编辑'));
  fireEvent.press(screen.getByLabelText('全选'));
  fireEvent.press(screen.getByText('删除(2)'));
  await screen.findByText('暂无浏览足迹');
});

test('goods open as what they are; those that are gone do not', async () => {
  await look(known.offShelf, known.noStock, known.groupon);
  open();
  await screen.findByText('失效');
  screen.getByText('缺货');
  for (const { goodsInfoName } of (list().sections as unknown as Day[])[0]?.data ?? []) {
    fireEvent.press(screen.getByLabelText(goodsInfoName ?? ''));
  }
  expect(opened).toEqual([
    { routeName: 'SpellGroupDetail', skuId: known.groupon },
    { routeName: 'GoodsDetail', skuId: known.noStock },
  ]);
});

test('a page that does not come is asked for again', async () => {
  await look(...Object.values(known).slice(0, 13));
  world.sandbox.fail(PAGE, 'no connection', 1);
  open();
  fireEvent.press(await screen.findByText('刷新重试'));
  await waitFor(() => expect(days()).toEqual([['今天', 13]]));
});

test('an answer without a page is an empty list', async () => {
  world.sandbox.fail(PAGE, { code: 'K000000', context: null });
  open();
  await screen.findByText('暂无浏览足迹');
});
