import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { GoodsInfoVO } from '~/api/records/goods';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { pause } from '~/core/util/pause';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import GoodsList from './index';

type Params = RouteParams['GoodsList'];
type Question = Record<string, unknown>;

beforeEach(logIn);

const open = (params: Params = {}, name = 'GoodsListWithoutBottom') => openScreen(GoodsList, params, name);

/** The requests of the list for a first page. */
const questions = (): Question[] =>
  world.sandbox.calls
    .filter(({ url }) => /\/(sku|spu)List$/.test(url))
    .map(({ body }) => body as Question)
    .filter(({ pageNum }) => pageNum === 0);
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label).at(-1) as never);
const shown = () => screen.queryAllByTestId(/^goods-list-jump/).map((row) => row.props.accessibilityLabel as string);
const firstRows = () => waitFor(() => expect(shown().length).toBeGreaterThan(0));

test('a search sends each of its requests once', async () => {
  open({ queryString: '绿茶' });
  await screen.findByText('高山云雾绿茶 特级明前手采 250g礼盒装');
  await pass(80);
  expect(questions()).toMatchObject([
    { keywords: '绿茶', cateId: null, sortFlag: null, brandIds: [], esGoodsInfoDTOList: [], pageNum: 0, pageSize: 20 },
  ]);
  expect(asked().sort()).toEqual([
    'GET /config/goodsDisplayDefault',
    'GET /goods/out-of-stock/flag',
    'GET /hoverNavMobile/1',
    'GET /mobile/config/audit/goods-column-show',
    'GET /systemGoodsEvaluateConfig/isGoodsEvaluate',
    'GET /vas/setting/list',
    'POST /goods/selectOptions',
    'POST /goods/skuList',
  ]);

  const later = asked().length;
  press('销量');
  await waitFor(() => expect(questions()).toHaveLength(2));
  screen.unmount();
  open({ queryString: '跑鞋' });
  await firstRows();
  await pass(80);
  expect(asked().slice(later)).toEqual(['POST /goods/skuList', 'POST /goods/skuList', 'POST /goods/selectOptions']);
});

test.each<[Params, Question]>([
  [
    { brandIds: '[1,2]' as never, labelIds: [3] },
    { brandIds: [1, 2], labelIds: [3], sortFlag: 0 },
  ],
  [{ storeId: '123,124' }, { storeIds: ['123', '124'] }],
  [
    { cateId: 7, cateName: '绿茶', search: { cateUuid2: 'u2' } },
    { cateId: 7, cateUuid: 'u2' },
  ],
  [{ searchIdList: [] }, { goodsIds: ['1234567890'] }],
  [{ searchIdList: ['1'], goodsIds: ['2'] }, { goodsIds: ['2'] }],
])('the route’s parameters %j ask for %j', async (params, question) => {
  open(params);
  await waitFor(() => expect(questions()).toMatchObject([question]));
});

test('if the mall’s settings for lists fail to load, its goods are listed, and its layout comes with the return', async () => {
  world.sandbox.fail('/config/goodsDisplayDefault', { status: 500, code: 'K000001' }, 1);
  const { leave, comeBack } = open({ queryString: '绿茶' });
  await firstRows();
  expect([world.tips, screen.queryByLabelText('大图')]).toEqual([[], null]);
  leave();
  await comeBack();
  await screen.findByLabelText('大图');
});

test('if the mall’s late settings ask for goods instead of SKUs, the list switches to them', async () => {
  holdClock();
  const context = { goodsShowType: 1, imageShowType: 1 };
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => {
    if (!call.url.includes('goodsDisplayDefault')) return answer(call);
    await pause(2_500);
    return { status: 200, body: { code: 'K000000', context } };
  };
  open({ queryString: '绿茶' });
  const lists = () => world.sandbox.calls.filter(({ body }) => (body as Question)?.pageNum === 0).map(({ url }) => url);
  await pass(2_200);
  expect(lists()).toEqual(['/goods/skuList']);
  await pass(1_000);
  expect(lists()).toEqual(['/goods/skuList', '/goods/spuList']);
});

test('with empty settings the list shows all facts', async () => {
  const empty = ['/config/goodsDisplayDefault', '/mobile/config/audit/goods-column-show', '/hoverNavMobile/1'];
  for (const path of empty) world.sandbox.fail(path, { code: 'K000000', context: null });
  world.sandbox.fail('/goods/selectOptions', { code: 'K000000', context: { brandMap: null, brands: null } });
  open({ queryString: '绿茶' });
  await firstRows();
  screen.getByText('128');
  press('筛选');
  screen.getByLabelText('最低价');
});

test('another order clears the rows at once, and a late answer for the old order is dropped', async () => {
  open({ queryString: '茶' });
  await firstRows();
  world.sandbox.fail('/goods/skuList', { late: 60 }, 1);
  press('价格');
  expect(shown()).toEqual([]);
  press('销量');
  await firstRows();
  await pass(20);
  const bySales = shown();
  await pass(100);
  expect(shown()).toEqual(bySales);
  expect(questions().map(({ sortFlag }) => sortFlag)).toEqual([null, 3, 4]);
});

test('filters are applied together', async () => {
  open({ queryString: '茶' });
  await firstRows();
  await pass(20);
  press('筛选');
  fireEvent.changeText(screen.getByLabelText('最低价'), '100');
  fireEvent.changeText(screen.getByLabelText('最高价'), '50.999元');
  press('仅看有货');
  press('半盏');
  press('红茶乌龙');
  expect(questions()).toHaveLength(1);
  press('确定');
  await waitFor(() =>
    expect(questions()[1]).toMatchObject({
      salePriceLow: '50.99',
      salePriceHigh: '100',
      stockFlag: 1,
      isOutOfStockShow: 1,
      brandIds: [expect.any(Number)],
      cateIds: [expect.any(Number)],
    }),
  );
  expect(screen.queryByLabelText('最低价')).toBeNull();

  // Wait until equal requests are no longer merged: earlier, the first answer would be used again.
  await pass(1_600);
  press('筛选');
  press('重置');
  press('确定');
  await waitFor(() => expect(questions()[2]).toEqual(questions()[0]));
});

test('filter options whose answer was lost come with the next load', async () => {
  world.sandbox.fail('/goods/selectOptions', 'no connection', 1);
  open({ queryString: '茶' });
  await firstRows();
  await pass(20);
  press('销量');
  await firstRows();
  await pass(20);
  press('筛选');
  screen.getByLabelText('半盏');
});

test('filter options that come long after the goods can still be chosen', async () => {
  holdClock();
  world.sandbox.fail('/goods/selectOptions', { late: 8_000 });
  open({ queryString: '茶' });
  await pass(9_000);
  press('筛选');
  screen.getByLabelText('半盏');
});

test('the panel with all brands can choose them', async () => {
  open({ queryString: '茶' });
  await firstRows();
  await pass(20);
  press('筛选');
  fireEvent.changeText(screen.getByLabelText('最低价'), '10');
  press('全部品牌');
  press('取消');
  expect(screen.getByLabelText('最低价').props.value).toBe('10');
  press('全部品牌');
  press('半盏');
  press('确定');
  await waitFor(() => expect(questions()[1]).toMatchObject({ brandIds: [expect.any(Number)], salePriceLow: null }));
  // The old price is still in the field. After "重置" it must not come back.
  expect(screen.getByLabelText('最低价').props.value).toBe('10');
  press('确定');
  await waitFor(() => expect(questions()[2]).toMatchObject({ salePriceLow: '10' }));
  press('筛选');
  press('重置');
  press('全部品牌');
  press('半盏');
  press('确定');
  expect(screen.getByLabelText('最低价').props.value).toBe('');
});

test('a navigation that failed to load is loaded at the return', async () => {
  world.sandbox.fail('/hoverNavMobile/1', 'no connection', 1);
  const { leave, comeBack } = open({ queryString: '绿茶' });
  await firstRows();
  await pass(80);
  expect(screen.queryByText('导航')).toBeNull();
  leave();
  await comeBack();
  await screen.findByText('导航');
});

test('coming back shows the list as it was left', async () => {
  const { leave, comeBack } = open({ brandIds: [11] });
  await firstRows();
  await pass(80);
  press('大图');
  press('筛选');
  press('重置');
  press('确定');
  await waitFor(() => expect(questions()[1]).toMatchObject({ brandIds: [] }));
  await firstRows();
  const before = [shown(), asked().length];
  leave();
  await comeBack();
  await pass(80);
  expect([shown(), asked().length]).toEqual(before);
  screen.getByLabelText('小图');
});

test('the tab takes over each new search without the filters of the last one', async () => {
  const search = (params: Params) => Object.assign(session, { routerParams: { routeName: 'GoodsList', params } });
  search({ brandIds: [11], searchIdList: ['9001'] });
  const { leave, comeBack } = open({}, 'GoodsList');
  await waitFor(() => expect(questions()[0]).toMatchObject({ brandIds: [11], goodsIds: ['9001'] }));
  await pass(80);
  press('筛选');
  fireEvent.changeText(screen.getByLabelText('最低价'), '.');
  press('确定');
  await waitFor(() => expect(questions()[1]).toMatchObject({ salePriceLow: '0.' }));
  leave();
  session.routerParams = {};
  await comeBack();
  leave();
  search({ queryString: '跑鞋' });
  await comeBack();
  await waitFor(() => expect(questions()).toHaveLength(3));
  expect(questions()[2]).toMatchObject({ keywords: '跑鞋', brandIds: [], salePriceLow: null });
  expect(questions()[2]).not.toHaveProperty('goodsIds');
});

test('a brand that is chosen again after a reset is applied', async () => {
  const choose = () => Object.assign(session, { routerParams: { routeName: 'GoodsList', params: { brandIds: [11] } } });
  choose();
  const { leave, comeBack } = open({}, 'GoodsList');
  await firstRows();
  press('筛选');
  press('重置');
  press('确定');
  await waitFor(() => expect(questions()).toHaveLength(2));
  leave();
  choose();
  await comeBack();
  await waitFor(() => expect(questions().map(({ brandIds }) => brandIds)).toEqual([[11], [], [11]]));
});

test('a login over the list brings the customer’s prices and keeps the scroll position', async () => {
  session.token = '';
  open({ queryString: '绿茶' });
  await firstRows();
  await pass(20);
  const before = shown();
  await logIn();
  act(() => msg.emit('router: inFront', { isAnother: true }));
  expect(shown()).toEqual(before);
  press('大图');
  await pass(60);
  expect(questions()).toHaveLength(2);
  expect(asked()).toContain('POST /goods/skuList');
});

test('a visitor’s list keeps its scroll position when he adds goods to the cart', async () => {
  session.token = '';
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: known.plain, goodsNum: 2 }]);
  const { leave, comeBack } = open({ queryString: '绿茶' });
  await firstRows();
  leave();
  await storage.setJson(cache.PURCHASE_CACHE, []);
  await comeBack();
  await pass(20);
  expect(asked().filter((call) => call.endsWith('List'))).toEqual(['POST /goods/unLogin/skuList']);
  expect(questions()[0]?.esGoodsInfoDTOList).toEqual([{ goodsInfoId: known.plain, goodsNum: 2 }]);
});

const rowOf = (goodsInfoId: string, more: Partial<GoodsInfoVO> = {}) =>
  world.sandbox.fail('/goods/skuList', {
    code: 'K000000',
    context: { goodsInfoPage: { content: [{ goodsInfoId, goodsId: '1', goodsInfoName: '商品', stock: 9, ...more }] } },
  });
const bar = () => emitted('app:bottomVisible');

test.each([
  ['retail', known.severalSpecs, '尺码'],
  ['wholesale', known.wholesale, '^已选 0'],
])('goods for %s open their chooser, which hides the tab bar until it closes', async (_kind, skuId, text) => {
  rowOf(skuId);
  open({}, 'GoodsList');
  await firstRows();
  press('加入购物车');
  await screen.findByText(new RegExp(text));
  expect(bar()).toEqual([{ key: 'GoodsList', visible: true }]);
  press('关闭');
  await waitFor(() => expect(bar()).toContainEqual({ key: 'GoodsList', visible: false }));
});

test('leaving with an open chooser restores the tab bar and the list', async () => {
  rowOf(known.severalSpecs);
  const { leave } = open();
  await firstRows();
  press('加入购物车');
  await screen.findByText(/尺码/);
  leave();
  expect(bar().at(-1)).toEqual({ key: 'GoodsList', visible: false });
  await waitFor(() => expect(screen.queryByText(/尺码/)).toBeNull());
});

test('the chooser does not open for missing goods, nor after the buyer has left', async () => {
  rowOf('404');
  const { leave } = open();
  await firstRows();
  press('加入购物车');
  await waitFor(() => expect(world.tips).toHaveLength(1));

  rowOf(known.plain);
  press('销量');
  await firstRows();
  world.sandbox.fail(`/goods/new/sku/${known.plain}`, { late: 30 });
  press('加入购物车');
  leave();
  await pass(80);
  expect([bar(), world.opened]).toEqual([[], []]);
});

test('the search bar passes on the present words', async () => {
  open({ queryString: '绿茶' });
  await firstRows();
  press('绿茶');
  expect(world.opened).toEqual([{ routeName: 'Search', queryString: '绿茶' }]);
});

test('a tap opens the goods, and the group purchase of those that have one', async () => {
  rowOf('1');
  open();
  await firstRows();
  press('商品');
  rowOf('2', { marketingPluginLabels: [{ marketingType: 101 }] });
  press('销量');
  await firstRows();
  press('商品');
  expect(world.opened).toEqual([
    { routeName: 'GoodsDetail', skuId: '1' },
    { routeName: 'SpellGroupDetail', skuId: '2' },
  ]);
});

test.each([
  [0, []],
  [1, ['POST /distributor-goods/add']],
])(
  'with the shop switch at %i, sharing adds goods to the shop only if the box is ticked',
  async (shopOpenFlag, added) => {
    session.isDistributor = '1';
    world.sandbox.fail('/distribute/setting-invitor', {
      code: 'K000000',
      context: { distributionSettingSimVO: { shopOpenFlag } },
    });
    for (const path of ['/distributor-goods/add', '/distribution/miniProgram-code/distributionMiniProgramQrCode']) {
      world.sandbox.fail(path, { code: 'K000000', context: '' });
    }
    rowOf('1', { marketingPluginLabels: [{ marketingType: 104, pluginPrice: 12 }] });
    open();
    await firstRows();
    press('分享赚');
    await pass(20);
    screen.getByText('赚 12.00');
    expect(screen.queryAllByText('分享此商品后添加至我的店铺')).toHaveLength(shopOpenFlag);
    press('图文分享');
    await waitFor(() => expect(asked().join()).toContain('distributionMiniProgramQrCode'));
    expect(asked().filter((call) => call.includes('distributor-goods'))).toEqual(added);
  },
);

test('the first tab’s menu offers reviews only if the mall shows them', async () => {
  world.sandbox.fail('/systemGoodsEvaluateConfig/isGoodsEvaluate', { code: 'K000000', context: { evaluate: false } });
  open({ queryString: '茶' });
  await firstRows();
  press('综合');
  expect(screen.getAllByRole('radio').map((order) => order.props.accessibilityLabel)).toEqual(['综合', '最新', '收藏']);
  press('收藏');
  expect(screen.queryByRole('radio')).toBeNull();
  await waitFor(() => expect(questions()[1]).toMatchObject({ sortFlag: 7 }));
  screen.getByText('收藏');
});
