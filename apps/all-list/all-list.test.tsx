import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { asked, holdClock, logIn, pass, world } from '~/test/world';
import AllList from './index';

const OPEN_STATUS = '/intelligent-recommendation/queryOpenStatus';

const show = (params = {}, name = 'AllList') => openScreen(AllList, params, name);
const row = (name: string) => screen.getByRole('tab', { name });
const press = (name: string) => fireEvent.press(row(name));
const chosen = () => screen.getByRole('tab', { selected: true }).props.accessibilityLabel;
const pull = () => act(() => screen.UNSAFE_getByType(RefreshControl).props.onRefresh());
const hasEntry = () => Boolean(screen.queryByText('为你推荐'));

test('a visitor sees the categories, and opens the goods of each', async () => {
  show();
  fireEvent.press(await screen.findByText('茗茶'));
  fireEvent.press(screen.getAllByText('绿茶')[0] as never);
  session.routerList = ['allProduct'];
  fireEvent.press(screen.getAllByText('绿茶')[0] as never);
  const [tea, greenTea] = [
    { cateId: 101, cateName: '茗茶', level: 'level2' },
    { cateId: 10101, cateName: '绿茶', level: 'level3' },
  ];
  expect(world.opened).toEqual([
    { routeName: 'GoodsListWithoutBottom', showGoBack: true, ...tea },
    { routeName: 'GoodsListWithoutBottom', showGoBack: true, ...greenTea },
    { routeName: 'GoodsList', showGoBack: false, ...greenTea },
  ]);
  expect([chosen(), hasEntry(), screen.queryByText('默认分类')]).toEqual(['茶饮酒水', false, null]);
});

test('the screen has a back button, the tab has none', async () => {
  const { unmount } = show();
  screen.getByLabelText('返回');
  unmount();
  show({}, 'AllListWithTarBar');
  await screen.findByText('茗茶');
  expect(screen.queryByLabelText('返回')).toBeNull();
});

test('a customer starts with recommendations; a brand among them opens its goods and is reported', async () => {
  await logIn();
  show();
  fireEvent.press(await screen.findByText('云栖茶业'));
  expect(chosen()).toBe('为你推荐');
  expect(world.opened).toEqual([expect.objectContaining({ brandIds: [expect.any(Number)] })]);
  const click = () => world.sandbox.calls.find(({ url }) => url === '/intelligent-recommendation/goods/click');
  await waitFor(() => expect(click()?.body).toEqual({ recommendType: 1, type: '9' }));
});

test.each([1, 101, '10101'])('the screen opens at the category %p, whatever its level', async (cateId) => {
  await logIn();
  show({ cateId });
  await screen.findByText('茗茶');
  expect([chosen(), hasEntry()]).toEqual(['茶饮酒水', true]);
});

describe('the chosen category stays chosen', () => {
  test('when the recommendations come, after a login', async () => {
    show();
    await screen.findByText('茗茶');
    await logIn();
    press('休闲零食');
    await waitFor(() => expect(hasEntry()).toBe(true));
    expect(chosen()).toBe('休闲零食');
    screen.getByText('坚果蜜饯');
  });

  test.each([
    [
      'they are switched off',
      () => world.sandbox.fail(OPEN_STATUS, { code: 'K000000', context: { isOpen: false } }),
      false,
    ],
    ['their service fails', () => world.sandbox.fail(OPEN_STATUS, { code: 'K1' }), true],
    ['nothing changes', () => undefined, true],
  ])('when the list loads again and %s', async (_what, happen, isThere) => {
    await logIn();
    show();
    await screen.findByText('云栖茶业');
    press('休闲零食');
    await screen.findByText('坚果蜜饯');
    happen();
    const before = asked().length;
    pull();
    await waitFor(() => expect(asked().slice(before)).toContain(`GET ${OPEN_STATUS}`));
    await waitFor(() => expect(hasEntry()).toBe(isThere));
    expect(chosen()).toBe('休闲零食');
  });
});

test('a tap answers at once, and a late answer to an earlier one changes nothing', async () => {
  await logIn();
  show();
  await screen.findByText('云栖茶业');
  world.sandbox.fail(OPEN_STATUS, { late: 60 }, 1);
  press('水果生鲜');
  expect(chosen()).toBe('水果生鲜');
  press('休闲零食');
  await pass(100);
  expect(chosen()).toBe('休闲零食');
});

test('late recommendations are added, and leave the chosen category on show', async () => {
  holdClock();
  await logIn();
  world.sandbox.fail(OPEN_STATUS, { late: 3_000 }, 1);
  show();
  await pass(2_500);
  expect([chosen(), hasEntry()]).toEqual(['茶饮酒水', false]);
  await pass(1_000);
  expect([chosen(), hasEntry()]).toEqual(['茶饮酒水', true]);
});

test.each([{ code: 'K1' }, 'no connection', { code: 'K000000', context: '{broken' }] as const)(
  'categories that fail to load can be loaded again, and those on show stay: %p',
  async (fault) => {
    world.sandbox.fail('/goods/allGoodsCates', fault, 1);
    show();
    fireEvent.press(await screen.findByText('刷新重试'));
    await screen.findByText('茗茶');
    world.sandbox.fail('/goods/allGoodsCates', fault);
    expect(world.tips).toEqual([]);
    pull();
    await waitFor(() => expect(world.tips).toHaveLength(1));
    screen.getByText('茗茶');
  },
);

test('the tab loads again when it is pressed, but not at once', async () => {
  holdClock();
  const loads = () => asked().filter((request) => request === 'GET /goods/allGoodsCates').length;
  show();
  await screen.findByText('茗茶');
  act(() => msg.emit('allList:refresh'));
  expect(loads()).toBe(1);
  await pass(3_600_000);
  act(() => msg.emit('allList:refresh'));
  expect(loads()).toBe(2);
});

test('resting at the end brings more recommended categories', async () => {
  show();
  await screen.findByText('推荐分类');
  const pages = () =>
    world.sandbox.calls.flatMap(({ body }) => (body as { pageIndex?: number } | undefined)?.pageIndex ?? []);
  const end = { contentOffset: { y: 300 }, layoutMeasurement: { height: 700 }, contentSize: { height: 1_000 } };
  fireEvent.scroll(screen.getByText('茗茶'), { nativeEvent: end });
  expect(pages()).toEqual([0]);
  await waitFor(() => expect(pages()).toEqual([0, 10]), { timeout: 1_500 });
});
