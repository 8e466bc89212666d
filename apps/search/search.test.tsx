import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { DeviceEventEmitter, TextInput } from 'react-native';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, pass, world } from '~/test/world';
import Search from './index';
import { SearchStore } from './store';

const show = (params: RouteParams['Search'] = {}) => openScreen(Search, params);
const field = () => screen.getByTestId('search-input');
const type = (text: string) => fireEvent.changeText(field(), text);
const search = () => fireEvent.press(screen.getByTestId('search-button'));

/** Sets the customer's search history, oldest word first. */
const keep = (path: string, ...words: string[]) =>
  world.sandbox.fail(`GET ${path}`, { code: 'K000000', context: words });
const recorded = () =>
  world.sandbox.calls.flatMap(({ url, body }) => {
    const { keyword } = (body ?? {}) as { keyword?: string };
    return keyword ? `${url} ${keyword}` : [];
  });

beforeEach(logIn);

const preset = '绿茶礼盒';

test.each([
  [undefined, preset, 'GoodsListWithoutBottom', preset, true, '/goods/history'],
  ['supplier', '搜索商家', 'StoreList', '', false, undefined],
  ['distribute', '搜索商品', 'ShopGoods', '', true, undefined],
  ['distributeGoods', '搜索商品', 'DistributionGoodsList', '', true, undefined],
  ['groupon', '爱拼才会赢', 'GrouponSearchList', preset, false, '/goods/groupon/history'],
  // An unknown kind from an address.
  ['constructor' as 'goods', preset, 'GoodsListWithoutBottom', preset, true, '/goods/history'],
] as const)('an empty search of the kind %s', async (key, placeholder, routeName, queryString, showGoBack, history) => {
  show({ key });
  await waitFor(() => expect(field().props.placeholder).toBe(placeholder));
  await pass(20);
  search();
  expect(world.opened).toEqual([{ routeName, queryString, showGoBack }]);
  expect(recorded()).toEqual(history ? [`${history} ${queryString}`] : []);
});

test.each([
  [{}, ['GET /goods/history', 'POST /popular_search_terms/list', 'POST /preset_search_terms/list']],
  [
    { key: 'supplier', queryString: '茶' },
    ['GET /store/history', 'POST /popular_search_terms/list', 'POST /preset_search_terms/list'],
  ],
  [{ key: 'distribute', queryString: '茶' }, []],
] as const)('a search with %j asks for the words that it shows', async (params, requests) => {
  show(params);
  await pass(20);
  expect(asked()).toEqual([...requests, 'POST /alibaba/api/getToken']);
});

test('words that failed to load show no heading, and are loaded again at the return', async () => {
  world.sandbox.fail('GET /goods/history', 'no connection', 1);
  world.sandbox.fail('POST /popular_search_terms/list', 'no connection', 1);
  const store = new SearchStore();
  store.init();
  await waitFor(() =>
    expect([store.state().get('searchHistory'), store.state().get('hotHistory')]).toEqual([null, null]),
  );
  store.renewHistory();
  await waitFor(() => expect(store.state().get('hotHistory')?.length).toBeGreaterThan(0));
  expect(store.state().get('searchHistory')).toEqual([]);
});

test('the search field starts with the words of the route', async () => {
  show({ queryString: '耳机' });
  expect(field().props.value).toBe('耳机');
  search();
  expect(world.opened).toEqual([expect.objectContaining({ queryString: '耳机' })]);
  await pass(20);
});

test('the history lists the newest first, and its words can be searched for again', async () => {
  keep('/goods/history', '茶', '咖啡');
  show();
  await screen.findByText('茶');
  expect(screen.getAllByTestId(/^search-history-/).map(({ props }) => props.accessibilityLabel)).toEqual([
    '咖啡',
    '茶',
  ]);
  fireEvent.press(screen.getByText('茶'));
  expect(field().props.value).toBe('茶');
  expect(world.opened).toEqual([expect.objectContaining({ queryString: '茶' })]);
});

test.each([
  ['distribute', ['咖啡', '茶']],
  ['distributeGoods', ['茶', '咖啡']],
] as const)('the history of the kind %s reads %p', async (kind, words) => {
  keep('/goods/distribute/history', '茶', '咖啡');
  keep('/goods/distribute-goods/history', '茶', '咖啡');
  const store = new SearchStore();
  store.enter(kind);
  await waitFor(() => expect(store.state().get('searchHistory')).toEqual(words));
});

test('the history is cleared only after the server has cleared it', async () => {
  keep('/goods/history', '茶');
  show();
  world.sandbox.fail('DELETE /goods/history', { code: 'K1' }, 1);
  fireEvent.press(await screen.findByLabelText('清空搜索历史'));
  await pass(20);
  fireEvent.press(screen.getByLabelText('清空搜索历史'));
  await screen.findByText('暂无搜索记录');
  expect(screen.queryByLabelText('清空搜索历史')).toBeNull();
});

describe('while the user types', () => {
  const answer = (...associationLongTailLikeWordList: object[]) =>
    world.sandbox.fail('/search_associational_word/like_associational_word', {
      code: 'K000000',
      context: { associationLongTailLikeWordList },
    });

  test('suggestions replace the popular words, without duplicates, until the field is empty', async () => {
    show();
    await screen.findByText('热门搜索');
    answer({ associationalWord: '绿茶', longTailWord: ['明前'] }, { associationalWord: '绿茶' });
    type('茶 ');
    fireEvent.press(await screen.findByText('明前'));
    expect(screen.getAllByText('绿茶')).toHaveLength(1);
    expect([screen.queryByText('热门搜索'), screen.queryByText('商家')]).toEqual([null, null]);
    expect(world.opened).toEqual([expect.objectContaining({ queryString: '明前绿茶' })]);
    fireEvent.press(screen.getByLabelText('清空'));
    screen.getByText('热门搜索');
    screen.getByText('商家');
  });

  test.each([null, {}, { associationLongTailLikeWordList: [{ longTailWord: ['明前'] }] }])(
    'without suggestions (%j) the popular words are shown',
    async (context) => {
      show();
      type('茶');
      await screen.findByText('樱花乌龙茶包');
      world.sandbox.fail('/search_associational_word/like_associational_word', { code: 'K000000', context });
      type('茶几');
      fireEvent.press(await screen.findByText('礼盒'));
      expect(world.opened).toEqual([expect.objectContaining({ queryString: '礼盒' })]);
    },
  );

  test('suggestions for an earlier text are dropped', async () => {
    show();
    await screen.findByText('礼盒');
    world.sandbox.fail('/search_associational_word/like_associational_word', { late: 40 }, 1);
    type('耳');
    type('跑步');
    await screen.findByText('跑步鞋');
    await pass(60);
    screen.getByText('跑步鞋');
    expect(screen.queryByText('耳机')).toBeNull();
  });

  test.each([
    [4, true],
    [5, false],
  ])('with %d suggestions the link to stores is offered: %p', async (count, isOffered) => {
    show();
    answer(...Array.from({ length: count }, (_word, at) => ({ associationalWord: `茶${at}` })));
    type('茶');
    await screen.findByText('茶3');
    expect(Boolean(screen.queryByText('包含"茶"的店铺'))).toBe(isOffered);
  });

  test('the link to stores searches for stores', async () => {
    show();
    type('茶具');
    fireEvent.press(await screen.findByText('包含"茶具"的店铺'));
    await waitFor(() =>
      expect(world.opened).toEqual([{ routeName: 'StoreList', queryString: '茶具', showGoBack: false }]),
    );
    expect(recorded()).toEqual(['/store/history 茶具']);
  });
});

test('another kind of search starts with an empty field and its own history', async () => {
  keep('/goods/history', '茶');
  keep('/store/history', '云栖');
  show();
  type('鞋');
  type('');
  fireEvent.press(await screen.findByText('商家'));
  type('跑');
  await screen.findByText('云栖');
  expect([field().props.value, screen.queryByText('茶'), screen.queryByText('热门搜索')]).toEqual(['', null, null]);
  type('鞋');
  world.sandbox.fail('GET /store/history', { late: 250 });
  fireEvent.press(screen.getByText('商家'));
  await pass(210);
  fireEvent.press(screen.getByText('商品'));
  await screen.findByText('茶');
  await pass(100);
  // The words that were typed for stores change neither the tabs nor the history.
  screen.getByText('商家');
  screen.getByText('茶');
});

test.each([
  ["{'linkKey':'goodsLink','info':{'skuId':'s1'}}", [{ routeName: 'GoodsDetail', skuId: 's1' }]],
  ["{'linkKey':'goodsLink'", []],
  ['5', []],
])('a hot word with the landing page %s', async (relatedLandingPage, expected) => {
  const popularSearchTermsVO = [{ popularSearchKeyword: '新茶上市', relatedLandingPage }];
  world.sandbox.fail('/popular_search_terms/list', { code: 'K000000', context: { popularSearchTermsVO } });
  show();
  fireEvent.press(await screen.findByText('新茶上市'));
  expect(world.opened).toEqual(expected);
  expect(recorded()).toEqual([]);
});

describe('a spoken text', () => {
  test('can be read before it is searched for', async () => {
    show();
    act(() => msg.emit('speechSearch', '绿茶'));
    expect([field().props.value, world.opened]).toEqual(['绿茶', []]);
    await waitFor(() => expect(world.opened).toEqual([expect.objectContaining({ queryString: '绿茶' })]));
  });

  test('is not searched for once the screen is closed', async () => {
    const { unmount } = show();
    act(() => msg.emit('speechSearch', '绿茶'));
    unmount();
    await pass(550);
    expect(world.opened).toEqual([]);
  });
});

test('speech is ignored below another screen, and at the return the field shows the last search', async () => {
  const { leave, comeBack } = show();
  fireEvent.press(await screen.findByText('耳机'));
  leave();
  act(() => msg.emit('speechSearch', '绿茶'));
  expect(field().props.value).toBe('耳机');
  await pass(20);
  await comeBack();
  type('');
  await screen.findByTestId('search-history-耳机');
});

test('the token for voice input is stored', async () => {
  show();
  await waitFor(async () => expect(await storage.get(cache.ALIYUN_TOKEN)).toMatch(/^speech-/));
});

test('other screens can focus the field', async () => {
  show();
  const { focus } = screen.UNSAFE_getByType(TextInput).instance;
  focus.mockClear();
  DeviceEventEmitter.emit('EventType', {});
  await waitFor(() => expect(focus).toHaveBeenCalledTimes(1));
});
