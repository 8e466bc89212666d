import { existsSync } from 'node:fs';
import { known } from './goods/known';
import { createSandbox } from './index';
import { type Customer, people } from './people';

let sandbox = createSandbox();
beforeEach(() => {
  sandbox = createSandbox();
});

type Answer = { code: string; message: string; context: never };

/** Sends a request as the first customer, or as a guest if `token` is empty. */
async function ask<T = Record<string, never>>(request: string, body?: unknown, token = sandbox.login()) {
  const [method = '', url = ''] = request.split(' ');
  const headers: Record<string, string> = token ? { authorization: `Bearer ${token}` } : {};
  const reply = await sandbox.answer({ method, url, body, headers });
  return reply.body as Omit<Answer, 'context'> & { context: T };
}

interface Row {
  goodsInfoId: string;
  goodsInfoName: string;
  goodsInfoImg: string;
  brandId: number;
  marketPrice: number;
  buyCount: number;
  goodsStatus: number;
  marketingPluginLabels: { marketingType: number; pluginPrice?: number }[];
}
interface List {
  goodsInfoPage: { content: Row[]; totalElements: number };
}
interface Cart {
  stores: { storeId: number; goodsInfoIds: string[] }[];
  goodsInfos: Row[];
  goodsMarketings: { id: string; goodsInfoId: string; marketingId: number }[];
  marketingDetail: Record<string, object[]>;
}

const add = (goodsInfoId: string, goodsNum = 1) => ask('POST /site/purchase?req=1', { goodsInfoId, goodsNum });
const cart = async () => (await ask<Cart>('POST /site/cartInfo?req=1', {})).context;

describe('goods lists', () => {
  const everything = async (query: object) => {
    const rows: Row[] = [];
    for (let pageNum = 0; ; pageNum += 1) {
      const { goodsInfoPage } = (await ask<List>('POST /goods/skuList', { ...query, pageNum, pageSize: 100 })).context;
      rows.push(...goodsInfoPage.content);
      if (rows.length >= goodsInfoPage.totalElements || !goodsInfoPage.content.length) return { rows, goodsInfoPage };
    }
  };

  test('pages contain all goods exactly once, each with a picture that exists', async () => {
    const { rows, goodsInfoPage } = await everything({});
    expect(goodsInfoPage.totalElements).toBeGreaterThanOrEqual(2000);
    expect(new Set(rows.map(({ goodsInfoId }) => goodsInfoId)).size).toBe(goodsInfoPage.totalElements);
    const pictures = new Set(rows.map(({ goodsInfoImg }) => goodsInfoImg.replace('/pictures/', '')));
    const folder = `${__dirname}/../node_modules/@lobehub/fluent-emoji-3d/assets/`;
    expect([...pictures].filter((picture) => !existsSync(folder + picture))).toEqual([]);
  });

  test('the brands offered are those of the found goods, and choosing one keeps only its goods', async () => {
    const query = { keywords: '耳机', sortFlag: 3 };
    const { rows } = await everything(query);
    const options = await ask<{ brands: { brandId: number }[] }>('POST /goods/selectOptions', query);
    const brandIds = options.context.brands.map(({ brandId }) => brandId);
    expect(new Set(brandIds)).toEqual(new Set(rows.map(({ brandId }) => brandId)));
    const chosen = await everything({ ...query, brandIds: brandIds.slice(0, 1) });
    expect(chosen.rows).toEqual(rows.filter(({ brandId }) => brandId === brandIds[0]));
  });
});

describe('the cart', () => {
  test('added goods are in the cart once and are counted in lists', async () => {
    await add(known.plain, 2);
    await add(known.severalSpecs);
    await add(known.plain);
    const { goodsInfos, stores } = await cart();
    expect(goodsInfos.map(({ goodsInfoId, buyCount }) => [goodsInfoId, buyCount])).toEqual([
      [known.severalSpecs, 1],
      [known.plain, 3],
    ]);
    expect(stores.map(({ goodsInfoIds }) => goodsInfoIds)).toEqual([[known.severalSpecs], [known.plain]]);
    expect((await ask('GET /site/countGoods?req=1')).context).toBe(2);
    const list = await ask<List>('POST /goods/skuList', { keywords: '高山云雾绿茶 250g' });
    expect(list.context.goodsInfoPage.content[0]?.buyCount).toBe(3);
  });

  test.each([
    ['sold out', known.noStock, 1],
    ['more than the stock', known.plain, 100_000],
    ['above the purchase limit', known.purchaseLimit, 3],
    ['taken off sale', known.offShelf, 1],
    ['not for sale', known.notForSale, 1],
    ['from a closed store', known.closedStore, 1],
    ['a negative count', known.plain, -1],
    ['unknown', '1', 1],
  ])('goods that are %s are refused', async (_, goodsInfoId, count) => {
    expect((await add(goodsInfoId, count)).code).not.toBe('K000000');
    expect((await cart()).goodsInfos).toEqual([]);
  });

  test('a line stays in the cart when its goods sell out', async () => {
    await add(known.plain);
    sandbox.control('set stock', { skuId: known.plain, count: '0' });
    expect((await cart()).goodsInfos).toMatchObject([{ goodsInfoId: known.plain, goodsStatus: 1 }]);
    expect((await add(known.plain)).code).not.toBe('K000000');
  });

  test('the cart takes 50 kinds, and refuses a batch as a whole', async () => {
    const { context } = await ask<List>('POST /goods/skuList', { stockFlag: 1, sortFlag: 4, pageSize: 60 });
    const kinds = context.goodsInfoPage.content.filter(({ goodsStatus }) => goodsStatus === 0).slice(0, 51);
    const goodsInfos = kinds.map(({ goodsInfoId }) => ({ goodsInfoId, buyCount: 1 }));
    expect((await ask('POST /site/batchAdd', { goodsInfos })).code).toBe('K050031');
    expect((await cart()).goodsInfos).toEqual([]);
    expect((await ask('POST /site/batchAdd', { goodsInfos: goodsInfos.slice(1) })).code).toBe('K000000');
    expect((await cart()).goodsInfos).toHaveLength(50);
  });

  test('a line counts towards the promotion that the buyer has chosen', async () => {
    await add(known.promotions);
    const { goodsMarketings, marketingDetail } = await cart();
    const [first, exchange] = goodsMarketings;
    expect(exchange?.id).toBe('-1');
    const others = Object.keys(marketingDetail).map(Number);
    const other = others.find((id) => id !== first?.marketingId && id !== exchange?.marketingId);
    expect((await ask(`PUT /site/goodsMarketing/${known.promotions}/${other}?req=1`, {})).code).toBe('K000000');
    expect((await cart()).goodsMarketings[0]?.marketingId).toBe(other);
    expect((await ask(`PUT /site/goodsMarketing/${known.promotions}/1?req=1`, {})).code).not.toBe('K000000');
  });

  test("a guest's cart has no customer's prices and is not kept", async () => {
    const lines = { goodsInfoList: [{ goodsInfoId: known.enterprisePrice, buyCount: 2 }] };
    const guest = (await ask<Cart>('POST /site/front/cartInfo?req=1', lines, '')).context.goodsInfos[0];
    expect(guest).toMatchObject({ buyCount: 2, marketingPluginLabels: [] });
    expect((await ask('POST /site/cartInfo?req=1', lines, '')).code).toBe('K000015');
    await add(known.enterprisePrice);
    expect((await cart()).goodsInfos[0]?.marketingPluginLabels).toMatchObject([
      { marketingType: 109, pluginPrice: 128 },
    ]);
  });
});

test("fresh goods can't be bought where they aren't delivered", async () => {
  const [strawberries] = (await ask<List>('POST /goods/skuList', { keywords: '丹东99草莓', stockFlag: 1 })).context
    .goodsInfoPage.content;
  const at = (provinceId: number) =>
    ask<{ goodsInfo: Row & { stock: number } }>(`POST /goods/new/sku/byAddress/${strawberries?.goodsInfoId}`, {
      provinceId,
    });
  expect((await at(330000)).context.goodsInfo).toMatchObject({ goodsStatus: 0 });
  expect((await at(650000)).context.goodsInfo).toMatchObject({ goodsStatus: 4, stock: 0 });
});

test('a flash sale ends on time, and a rush reduces its stock', async () => {
  const records = async () =>
    (
      await ask<{ flashSaleGoodsVOS: { goodsInfoId: string; salesVolume: number }[] }>(
        'GET /flashsalebase/9006/isInProgress',
        undefined,
        '',
      )
    ).context.flashSaleGoodsVOS;
  const rush = (flashSaleGoodsNum: number) =>
    ask('POST /flashsale/rushToBuyFlashSaleGoods', { flashSaleGoodsId: Number(known.flashSale), flashSaleGoodsNum });
  expect((await rush(6)).code).not.toBe('K000000');
  expect((await rush(2)).code).toBe('K000000');
  expect((await rush(3)).code).toBe('K000000');
  expect((await records())[0]).toMatchObject({ goodsInfoId: known.flashSale, salesVolume: 3 });
  sandbox.mall.pass(1.6 * 3_600_000);
  expect(await records()).toEqual([]);
  expect((await rush(2)).code).toBe('K080175');
});

test('an address has to name all levels of its region, and belongs to its customer only', async () => {
  const place = { provinceId: '330000', cityId: '330100', areaId: '330106' };
  const person = { consigneeName: '周明远', consigneeNumber: '13987654321', deliveryAddress: '文三路90号' };
  const other = people(sandbox.mall).enter(people(sandbox.mall).customers.get('c1002') as Customer);
  const saved = await ask<{ deliveryAddressId: string }>('POST /customer/address', { ...person, ...place }, other);
  expect(saved.context).toMatchObject({ needComplete: true, isDefaltAddress: 1 });
  const { deliveryAddressId } = saved.context;
  const complete = { ...person, ...place, deliveryAddressId, streetId: '330106002' };
  expect((await ask('PUT /customer/addressInfo', complete)).code).toBe('K050010');
  expect((await ask('PUT /customer/addressInfo', complete, other)).context).toMatchObject({ needComplete: false });
});
