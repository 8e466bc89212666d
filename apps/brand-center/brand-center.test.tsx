import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { pass, world } from '~/test/world';
import type { BrandGroup } from '~/tykit/biz/goods/brands';
import { layoutOf } from '~/tykit/list/GroupedList';
import BrandCenter from './index';

const PATH = '/goods/brandCenter';
const answer = (groups: object) => world.sandbox.fail(PATH, { code: 'K000000', context: groups }, 1);
const brand = (brandId: number, brandName: string, more?: object) => ({ brandId, brandName, ...more });

const groups = () => screen.UNSAFE_getByType(FlatList).props.data as BrandGroup[];
const marked = () => screen.getByRole('button', { selected: true }).props.accessibilityLabel;
const scrollTo = (y: number) =>
  fireEvent.scroll(screen.UNSAFE_getByType(FlatList), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { width: 390, height: 5_000 },
      layoutMeasurement: { width: 390, height: 700 },
    },
  });
function search(text: string) {
  fireEvent.changeText(screen.getByLabelText('搜索品牌'), text);
  fireEvent(screen.getByLabelText('搜索品牌'), 'submitEditing');
}

test('recommended brands come first, the others in the server’s order', async () => {
  const tea = brand(1, '云栖');
  answer({ all_brand: [tea], B: [brand(2, '白鹿')], other_brand: [brand(3, '42号')], A: [], recommend_brand: [tea] });
  openScreen(BrandCenter);
  await screen.findByText('推荐品牌');
  expect(groups().map(({ title }) => title)).toEqual(['推荐品牌', 'B', '#', 'A']);
});

test('the initial at the side follows the list, and a tapped one keeps its mark', async () => {
  openScreen(BrandCenter);
  await screen.findByText('推荐品牌');
  expect(marked()).toBe('推荐');
  const [, , third] = layoutOf(groups(), 48, 49);
  scrollTo((third?.offset ?? 0) - 6);
  expect(marked()).toBe('跳到A');
  scrollTo((third?.offset ?? 0) - 4);
  expect(marked()).toBe('跳到B');
  fireEvent.press(screen.getByLabelText('跳到#'));
  scrollTo(1_000);
  scrollTo(1_000);
  expect(marked()).toBe('跳到#');
  scrollTo(0);
  expect(marked()).toBe('推荐');
});

test('without recommended brands the first letter is marked', async () => {
  answer({ A: [brand(1, '安吉')], B: [brand(2, '白鹿')] });
  openScreen(BrandCenter);
  await screen.findAllByText('安吉');
  expect([marked(), screen.queryByLabelText('推荐')]).toEqual(['跳到A', null]);
});

test('a search filters the list, and only the last search counts', async () => {
  openScreen(BrandCenter);
  await screen.findByText('推荐品牌');
  search('zzz');
  await screen.findByText('没有搜索到任何品牌');
  world.sandbox.fail(PATH, { late: 60 }, 1);
  search('');
  search('云栖 & 茶');
  search('Yunqi');
  await screen.findAllByText('云栖茶业 (Yunqi)');
  await pass(80);
  expect(groups()[0]?.list).toHaveLength(1);
});

test.each(['no connection', { code: 'K1' }] as const)('a failure (%p) is not shown as an empty list', async (fault) => {
  world.sandbox.fail(PATH, fault, 1);
  openScreen(BrandCenter);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('推荐品牌');
  const all = groups();
  world.sandbox.fail(PATH, fault);
  search('Yunqi');
  await waitFor(() => expect(screen.UNSAFE_getByType(FlatList).props.refreshing).toBe(false));
  expect(groups()).toBe(all);
});

test('after a look at a brand the list is where the buyer left it', async () => {
  const { leave, comeBack } = openScreen(BrandCenter);
  await screen.findByText('推荐品牌');
  const all = groups();
  leave();
  await comeBack();
  await waitFor(() => expect(world.sandbox.calls.filter(({ url }) => url.startsWith(PATH))).toHaveLength(2));
  await pass(20);
  expect(groups()).toBe(all);
});

test('a brand opens its goods, in the tab where there is one', async () => {
  answer({ Y: [brand(10, '云栖', { nickName: 'Yunqi' })] });
  openScreen(BrandCenter);
  fireEvent.press(await screen.findByLabelText('云栖 (Yunqi)'));
  session.routerList = ['allProduct'];
  fireEvent.press(screen.getByLabelText('云栖 (Yunqi)'));
  expect(world.opened).toEqual([
    { routeName: 'GoodsListWithoutBottom', showGoBack: true, brandIds: [10] },
    { routeName: 'GoodsList', showGoBack: false, brandIds: [10] },
  ]);
});
