import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { holdClock, logIn, pass, world } from '~/test/world';
import { AccessibilityLabel } from '~/tykit/constants';
import { purchaseNumGoodsInfo } from '../cart/customerCart';
import { RecommendCateList } from './RecommendCateList';
import { RecommendGoodsList } from './RecommendGoodsList';
import { RecommendGoodsListScroll } from './RecommendGoodsListScroll';
import { recommendSpuLoader } from './recommendSpuLoader';

const questions = () =>
  world.sandbox.calls
    .filter(({ url }) => url.startsWith('/intelligent-recommendation/goods-list/get'))
    .map(({ body }) => body as { pageIndex: number });
const clicks = () => world.sandbox.calls.filter(({ url }) => url.startsWith('/intelligent-recommendation/goods/click'));
const cards = () => screen.queryAllByLabelText('加入购物车').length;

describe('pages of recommendations', () => {
  const host = {
    setPageIndex: jest.fn(),
    getCurrentPageDataIsComplete: jest.fn(),
    setHideComponent: jest.fn(),
  };
  beforeEach(() => jest.clearAllMocks());

  test('join in order, and a fraction requests the last one again', async () => {
    const view = (pageIndex: number) => <RecommendCateList {...host} relationCateIdList={[1]} pageIndex={pageIndex} />;
    render(view(0));
    await screen.findByText('推荐分类');
    const tiles = () => screen.getAllByRole('button').length;
    expect([tiles(), host.setHideComponent.mock.lastCall]).toEqual([10, [true]]);
    expect(host.getCurrentPageDataIsComplete).toHaveBeenLastCalledWith(false);
    screen.rerender(view(10));
    await waitFor(() => expect(host.getCurrentPageDataIsComplete).toHaveBeenCalledTimes(2));
    const both = tiles();
    screen.rerender(view(10.004));
    await waitFor(() => expect(host.getCurrentPageDataIsComplete).toHaveBeenCalledTimes(3));
    expect(questions().map(({ pageIndex }) => pageIndex)).toEqual([0, 10, 10]);
    expect(tiles()).toBe(both);
  });

  test('start again if there are no rows to continue', async () => {
    render(<RecommendCateList {...host} pageIndex={20} />);
    await waitFor(() => expect(host.setPageIndex).toHaveBeenCalledWith(0));
    expect(questions()).toEqual([]);
  });

  test('go back to one that failed to load', async () => {
    const view = (pageIndex: number) => <RecommendCateList {...host} relationCateIdList={[1]} pageIndex={pageIndex} />;
    render(view(0));
    await screen.findByText('推荐分类');
    world.sandbox.fail('/intelligent-recommendation/goods-list/get/unLogin', 'no connection', 1);
    screen.rerender(view(10));
    screen.rerender(view(20));
    await waitFor(() => expect(host.setPageIndex).toHaveBeenCalledWith(10));
    expect(questions().map(({ pageIndex }) => pageIndex)).toEqual([0, 10]);
  });

  test('show nothing while the place is switched off', async () => {
    const closed = {
      recommendPositionConfigurationVO: { isOpen: 0 },
      goodsCateVOList: [{ cateId: 1, cateName: '茶' }],
    };
    world.sandbox.fail('/intelligent-recommendation/goods-list/get/unLogin', { code: 'K000000', context: closed });
    render(<RecommendCateList {...host} />);
    await waitFor(() => expect(host.setHideComponent).toHaveBeenCalledWith(false));
    expect(screen.toJSON()).toBeNull();
  });

  test('are not requested without the service', async () => {
    world.sandbox.control('close recommendations');
    render(<RecommendCateList {...host} />);
    await pass(50);
    expect(world.sandbox.calls.map(({ url }) => url)).toEqual(['/vas/setting/list']);
  });
});

test('a category opens its goods; only a customer is reported', async () => {
  const { unmount } = render(<RecommendCateList />);
  fireEvent.press((await screen.findAllByRole('button'))[0] as never);
  expect(world.opened).toEqual([expect.objectContaining({ routeName: 'GoodsListWithoutBottom', showGoBack: true })]);
  expect(clicks()).toEqual([]);
  unmount();
  await logIn();
  render(<RecommendCateList />);
  fireEvent.press((await screen.findAllByRole('button'))[0] as never);
  await waitFor(() => expect(clicks()[0]?.body).toEqual({ cateId: expect.any(Number), recommendType: 1, type: '7' }));
});

test('goods are shown as cards, and opening them passes on the recommendation', async () => {
  render(<RecommendGoodsList type="0" />);
  await screen.findByText('猜你喜欢');
  expect(cards()).toBeGreaterThan(5);
  const [row] = world.sandbox.calls.filter(({ url }) => url.endsWith('/unLogin')).slice(-1);
  expect(row?.body).toEqual({ type: '0', pageIndex: 0, pageSize: 10, recommendType: 0, relationGoodsIdList: [] });
  fireEvent.press(screen.getAllByRole('button')[0] as never);
  expect(world.opened).toEqual([expect.objectContaining({ routeName: 'GoodsDetail', type: '0', recommendType: 0 })]);
});

test('goods without a SKU leave no gap, but count for the page’s length', async () => {
  const goods = Array.from({ length: 10 }, (_, at) => ({ goodsInfoList: at ? [{ goodsInfoId: String(at) }] : null }));
  const context = { recommendPositionConfigurationVO: { isOpen: 1 }, goodsList: goods };
  world.sandbox.fail('/intelligent-recommendation/goods-list/get/unLogin', { code: 'K000000', context });
  render(<RecommendGoodsList type="0" />);
  await screen.findByText('加载中...');
  expect(screen.getAllByText('￥--')).toHaveLength(9);
});

test('a card’s cart button adds the goods through the chooser, and reports the recommendation', async () => {
  await logIn();
  render(<RecommendGoodsList type="0" />);
  const [onCard] = await screen.findAllByTestId(AccessibilityLabel.GOODS_LIST.ADDCART);
  fireEvent.press(onCard as never);
  fireEvent.press(await screen.findByText('加入购物车'));
  await waitFor(() => expect(world.tips).toEqual(['加入成功']));
  const { goodsInfos } = await purchaseNumGoodsInfo();
  expect(goodsInfos).toEqual([{ goodsInfoId: known.plain, buyCount: 1 }]);
  expect(clicks().map(({ body }) => body)).toEqual([{ goodsId: '9001', eventType: 2, recommendType: 0, type: '0' }]);
});

test('goods in pages are requested once', async () => {
  render(<RecommendGoodsListScroll relationGoodsIdList={['9001']} pageIndex={0} />);
  await screen.findByText('猜你喜欢');
  screen.rerender(<RecommendGoodsListScroll relationGoodsIdList={['9002']} pageIndex={10} />);
  expect(questions()).toHaveLength(1);
});

describe('before a chooser opens', () => {
  const { handleFlashFlag, querySpuAndOpenSpec, findStoreInfoBySkuId } = recommendSpuLoader;

  test('the goods are read with their specs and prices', async () => {
    const spu = await querySpuAndOpenSpec(known.flashSale);
    const salePrice = spu?.goodsInfo?.marketingPluginLabels?.[0]?.pluginPrice;
    expect(spu).toMatchObject({ skuId: known.flashSale, goodsInfos: [{ goodsInfoId: known.flashSale, salePrice }] });
    const batch = await querySpuAndOpenSpec(known.wholesale);
    expect(batch?.goodsInfos).toHaveLength(6);
    expect(batch?.goodsSpecs?.map(({ specDetailIds }) => specDetailIds?.length)).toEqual([2, 3]);
  });

  test('the user is told if the goods are no longer sold', async () => {
    world.sandbox.fail(`/goods/unLogin/new/sku/${known.plain}`, { code: 'K030035', message: '商品不存在' });
    world.sandbox.fail('/store/unLogin/storeInfoBySkuId', { code: 'K110', message: '店铺已关店' });
    expect(await querySpuAndOpenSpec(known.plain)).toBeUndefined();
    expect(await findStoreInfoBySkuId(known.plain)).toBe(false);
    expect(world.tips).toEqual(['商品不存在', '店铺已关店']);
  });

  test('goods that can’t be read are reported, while their store needn’t answer', async () => {
    world.sandbox.fail(`/goods/unLogin/new/sku/${known.plain}`, 'no connection');
    world.sandbox.fail('/store/unLogin/storeInfoBySkuId', 'no connection');
    expect(await querySpuAndOpenSpec(known.plain)).toBeUndefined();
    expect(await findStoreInfoBySkuId(known.plain)).toBe(true);
    expect(world.tips).toEqual(['网络错误']);
  });

  test('services for stores and flash sales that never answer hold nobody up for more than some seconds', async () => {
    holdClock();
    world.sandbox.fail('/store/unLogin/storeInfoBySkuId', 'no answer');
    world.sandbox.fail('/flashsalebase/9006/isInProgress', 'no answer');
    const found = jest.fn();
    void Promise.all([findStoreInfoBySkuId(known.flashSale), handleFlashFlag(true, '9006')]).then(found);
    await pass(9_000);
    expect(found).toHaveBeenCalledWith([true, {}]);
  });

  test('a flash sale counts while it has enough stock', async () => {
    expect(await handleFlashFlag(undefined, '9006', known.flashSale)).toEqual({});
    expect(await handleFlashFlag(true, '9006', known.flashSale)).toMatchObject({ goodsInfoId: known.flashSale });
    const rest = [{ goodsInfoId: known.flashSale, stock: 1, minNum: 2 }];
    world.sandbox.fail('/flashsalebase/9006/isInProgress', { code: 'K000000', context: { flashSaleGoodsVOS: rest } });
    expect(await handleFlashFlag(true, '9006', known.flashSale)).toEqual({});
  });
});
