import type { GoodsInfoVO, GoodsVO } from '~/api/records/goods';
import { known } from '~/sandbox/goods/known';
import { logIn, world } from '~/test/world';
import { combinGoodsInfo } from './spuContext';

const goods = (saleType: number): GoodsVO => ({ goodsId: '9010', saleType });
const sku = (more: Partial<GoodsInfoVO> = {}): GoodsInfoVO => ({
  goodsInfoId: known.wholesale,
  marketPrice: 100,
  ...more,
});
const flashSale = [{ marketingType: 5, pluginPrice: 80 }];

test('retail goods come with the displayed SKU, wholesale goods with all SKUs, each at its price', async () => {
  const shown = sku({ marketingPluginLabels: flashSale });
  const wholesaleSkus = [
    sku({ marketingPluginLabels: [] }),
    sku({ goodsInfoId: '2', marketingPluginLabels: [] }),
    sku({ goodsInfoId: '3', priceType: 1, intervalMinPrice: 12 }),
  ];
  const detail = { goodsInfo: shown, wholesaleSkus, images: [{ artworkUrl: 'a' }] };
  const prices = async (saleType: number) =>
    (await combinGoodsInfo({ ...detail, goods: goods(saleType) })).goodsInfos.map((one) => [
      one.goodsInfoId,
      one.salePrice,
      one.showLinePrice,
    ]);
  expect(await prices(1)).toEqual([[known.wholesale, 80, 100]]);
  expect(await prices(0)).toEqual([
    [known.wholesale, 80, 100],
    ['2', 100, 0],
    ['3', 12, 100],
  ]);
});

test('a wholesale SKU without labels of its own does not take those of the SKU on show', async () => {
  const detail = { goods: goods(0), goodsInfo: sku({ marketingPluginLabels: flashSale }), wholesaleSkus: [sku()] };
  expect((await combinGoodsInfo(detail)).goodsInfos).toMatchObject([{ salePrice: 100 }]);
});

test('the specs name their values, and given relations replace those of the server', async () => {
  const detail = { goods: goods(1), goodsInfo: sku() };
  const completed = await combinGoodsInfo(detail);
  expect(completed).toBe(detail);
  expect(completed).toMatchObject({
    goodsSpecs: [{ specName: '颜色', specDetailIds: [expect.anything(), expect.anything()] }, { specName: '尺码' }],
  });
  const relations = completed.goodsInfoSpecDetailRelList;
  expect(relations?.[0]).toMatchObject({ goodsInfoId: known.wholesale, specDetailId: expect.anything() });
  expect((await combinGoodsInfo({ ...detail }, {})).goodsInfoSpecDetailRelList).toBeUndefined();
});

test('only a customer in a goods list asks for the stock of flash sales', async () => {
  const ask = (pathname?: string) => combinGoodsInfo({ goods: goods(1), goodsInfo: sku(), pathname });
  await ask('goodsList');
  await logIn();
  await ask('goodsList');
  await ask();
  expect(world.sandbox.calls.map(({ method, url, body }) => [method, url, body])).toEqual([
    ['GET', '/goods/unLogin/spuSpecInfo/9010', undefined],
    ['POST', '/goods/spuSpecInfo/9010', { flashStockFlag: true }],
    ['POST', '/goods/spuSpecInfo/9010', {}],
  ]);
});
