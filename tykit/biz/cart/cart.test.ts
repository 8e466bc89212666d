import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { Fault } from '~/sandbox';
import { known } from '~/sandbox/goods/known';
import { holdClock, logIn, pass, world } from '~/test/world';
import { batchAdd, purchaseBatch, purchaseNumInfo } from './customerCart';
import { rushToBuyingFlashSaleGoodsInfo } from './flashSale';
import { guestChoices, guestLines, postPurchase, putPurchase, putSkuMarketingCache } from './guestCart';
import { mergePurchase } from './mergePurchase';
import { changePurchase, deletePurchase, purchase, purchaseAsAnybody } from './purchase';

const { plain, severalSpecs, noStock, flashSale } = known;
const choice = (goodsInfoId: string, num = 2) => ({
  goodsInfo: { goodsInfoId, num },
  goodsInfoCache: { goodsInfoImg: 'tea.webp' },
});

/** What the buyer and the other screens were told, in order. */
let told: unknown[];
const offs: (() => void)[] = [];
beforeEach(() => {
  told = [];
  offs.push(msg.on('app:tip', ({ text }) => told.push(text)));
  for (const name of ['app:showaddsuccess', 'goodsDetails:backReload', 'router: goToNext'] as const)
    offs.push(msg.on(name, (payload) => told.push([name, payload])));
  for (const name of ['purchaseNum:refresh', 'purchase:refresh', 'loginModal:toggleVisible'] as const)
    offs.push(msg.on(name, () => told.push(name)));
});
afterEach(() => {
  for (const off of offs.splice(0)) off();
});

const inCart = async () => (await purchaseNumInfo()).goodsInfos;
const onDevice = () => storage.getJson(cache.PURCHASE_CACHE);
const sent = (path: string) => world.sandbox.calls.filter(({ url }) => url.startsWith(path)).map(({ body }) => body);

describe('a customer', () => {
  beforeEach(logIn);

  test.each([
    ['nothing is chosen', {}, false, ['请先选择采购商品！']],
    ['goods are added', choice(plain), false, ['加入成功', 'purchaseNum:refresh']],
    ['they are added in a list', choice(plain), true, [['app:showaddsuccess', 'tea.webp'], 'purchaseNum:refresh']],
    ['they are sold out', choice(noStock), false, ['该商品已售罄']],
  ])('is told when %s', async (_, chosen, isList, expected) => {
    await purchase(chosen, undefined, isList);
    expect(told).toEqual(expected);
  });

  test('adds goods with their store and their price', async () => {
    await storage.setJson(cache.LOCATE_INFO, { storeId: 7 });
    await purchase(choice(plain), 'o2o');
    expect(sent('/site/purchase?')).toEqual([{ goodsInfoId: plain, goodsNum: 2, storeId: 7, firstPurchasePrice: 128 }]);
  });

  test.each([
    ['no connection', '网络错误'],
    [{ code: 'K000000', context: {} }, '商品不存在'],
  ] as const)('adds no goods whose price is unknown: %j', async (fault, message) => {
    world.sandbox.fail(`/goods/new/sku/${plain}`, fault, 2);
    await purchase(choice(plain));
    expect(await changePurchase([severalSpecs], { goodsInfoId: plain })).toBe(false);
    expect(told).toEqual([message, message, 'purchaseNum:refresh', 'purchase:refresh']);
    expect(await inCart()).toEqual([]);
  });

  const [old, other] = [
    { goodsInfoId: plain, buyCount: 3 },
    { goodsInfoId: severalSpecs, buyCount: 1 },
  ];
  test.each([
    ['', '', undefined, 1, [other], undefined],
    [' that is refused', '/site/batchAdd', { code: 'K050026', message: '库存不足' }, 1, [old], '库存不足'],
    [', without an answer', '/site/batchAdd', 'no connection', 1, [old], '没有收到结果，可能已经加入，请先查看购物车'],
    [', old line kept', 'DELETE /site/purchase', 'no connection', 1, [other, old], '网络错误'],
    [' in a full cart', '/site/batchAdd', { code: 'K050031' }, 1, [other], undefined],
    [' that a full cart refuses', '/site/batchAdd', { code: 'K050031', message: '满' }, 2, [old], '满'],
    [
      ' that a full cart refuses, and then the old line too',
      '/site/batchAdd',
      { code: 'K050031' },
      3,
      [],
      '更换失败，原商品已移出购物车，请重新添加',
    ],
  ] as const)('replaces a line with another SKU%s', async (_, path, fault, times, left, message) => {
    await purchase(choice(plain, 3));
    told = [];
    if (fault) world.sandbox.fail(path, fault, times);
    expect(await changePurchase([plain], { goodsInfoId: severalSpecs })).toBe(!message);
    expect(await inCart()).toEqual(left);
    expect(told).toEqual([...(message ? [message] : []), 'purchaseNum:refresh', 'purchase:refresh']);
  });

  test('loses no line of a full cart whose deletion was carried out without an answer', async () => {
    await purchase(choice(plain, 3));
    holdClock();
    world.sandbox.fail('/site/batchAdd', { code: 'K050031' }, 1);
    world.sandbox.fail('DELETE /site/purchase', 'lost answer', 1);
    const replaced = changePurchase([plain], { goodsInfoId: severalSpecs });
    await pass(90_000);
    expect([await replaced, await inCart()]).toEqual([true, [other]]);
  });

  test('changes only the count of a line', async () => {
    await purchase(choice(plain, 3));
    await changePurchase([plain], { goodsInfoId: plain, num: 2 });
    expect(await inCart()).toEqual([{ goodsInfoId: plain, buyCount: 2 }]);
  });

  test('adds a batch once for a double tap, and again for a later tap', async () => {
    const goodsInfos = [{ goodsInfoId: plain, buyCount: 2 }];
    await Promise.all([batchAdd({ goodsInfos }), batchAdd({ goodsInfos })]);
    expect(await inCart()).toEqual([{ goodsInfoId: plain, buyCount: 2 }]);
    await batchAdd({ goodsInfos });
    expect(await inCart()).toEqual([{ goodsInfoId: plain, buyCount: 4 }]);
  });

  test('sends the price of each SKU in a batch', async () => {
    await purchaseBatch([
      { goodsInfoId: plain, buyCount: 1 },
      { goodsInfoId: severalSpecs, buyCount: 1 },
    ]);
    expect(sent('/site/batchAdd')).toEqual([
      {
        goodsInfos: [
          { goodsInfoId: plain, buyCount: 1, firstPurchasePrice: 128 },
          { goodsInfoId: severalSpecs, buyCount: 1, firstPurchasePrice: 299 },
        ],
        firstPurchasePrice: null,
      },
    ]);
  });

  test.each([
    [
      'in line',
      undefined,
      ['router: goToNext', { routeName: 'FlashSaleGoodsPanicBuying', flashSaleGoodsId: 9006001, flashSaleGoodsNum: 2 }],
    ],
    ['busy', 'K080178', '抢购业务繁忙，稍后再试'],
    ['over', 'K080175', ['goodsDetails:backReload', { skuId: flashSale }]],
    ['refused', 'K080176', '系统繁忙，请稍后再试'],
    ['not received', 'no connection', '网络错误'],
  ])('sends one request for repeated taps in a flash sale: %s', async (_, code, expected) => {
    holdClock();
    const fault = code === 'no connection' ? code : code && { code };
    if (fault) world.sandbox.fail('/flashsale/rushToBuyFlashSaleGoods', fault);
    for (let tap = 0; tap < 3; tap++) rushToBuyingFlashSaleGoodsInfo(Number(flashSale), 2, { skuId: flashSale });
    await pass(1_000);
    expect(told).toEqual([expected]);
  });
});

describe('a visitor', () => {
  test('logs in before goods are added, except where visitors have a cart', async () => {
    await purchase(choice(plain));
    expect([told, await onDevice()]).toEqual([['loginModal:toggleVisible'], undefined]);
    await purchaseAsAnybody(choice(plain));
    await purchaseAsAnybody(choice(severalSpecs, 1));
    await purchaseAsAnybody(choice(plain, 1));
    expect(told.slice(1, 3)).toEqual(['加入成功', 'purchaseNum:refresh']);
    expect(await onDevice()).toEqual([
      { businessModel: 'duv', goodsInfoId: severalSpecs, goodsNum: 1 },
      { businessModel: 'duv', goodsInfoId: plain, goodsNum: 3 },
    ]);
  });

  test('changes and deletes lines on the device', async () => {
    await purchaseAsAnybody(choice(plain));
    await purchaseAsAnybody(choice(flashSale));
    await changePurchase([plain], { goodsInfoId: severalSpecs, num: 4 });
    const changed = { businessModel: 'duv', goodsInfoId: severalSpecs, goodsNum: 4 };
    expect(await onDevice()).toEqual([{ ...changed, goodsInfoId: flashSale, goodsNum: 2 }, changed]);
    await deletePurchase([flashSale]);
    expect(await onDevice()).toEqual([changed]);
  });

  test('has one line for each SKU, and no quick change is lost', async () => {
    await storage.setJson(cache.PURCHASE_CACHE, [
      null,
      { goodsInfoId: plain, goodsNum: 2 },
      // As earlier versions have stored it where the mall sends numbers.
      { goodsInfoId: Number(plain), goodsNum: 0 },
    ]);
    await Promise.all([postPurchase(plain, 4), postPurchase(severalSpecs, 1), putPurchase(severalSpecs, 5)]);
    const counts = (await guestLines()).map(({ goodsInfoId, goodsNum }) => [goodsInfoId, goodsNum]);
    expect(counts).toEqual([
      [severalSpecs, 5],
      [plain, 7],
    ]);
  });

  test('has one choice of promotion for each SKU', async () => {
    await Promise.all([putSkuMarketingCache(plain, 1), putSkuMarketingCache(plain, 2)]);
    expect(await guestChoices()).toEqual([{ goodsInfoId: plain, marketingId: 2 }]);
  });

  test.each<[string, Fault]>([
    ['is lost', 'lost answer'],
    ['comes half a minute later', { late: 30_000 }],
  ])('has his cart moved once by a login, even if the answer %s', async (_how, fault) => {
    await purchaseAsAnybody(choice(plain));
    await logIn();
    holdClock();
    world.sandbox.fail('/site/batchAdd', fault, 1);
    void mergePurchase();
    await pass(90_000);
    void mergePurchase();
    await pass(1_000);
    expect(await inCart()).toEqual([{ goodsInfoId: plain, buyCount: 2 }]);
  });

  test('keeps his cart if he logs out again before the mall has received it', async () => {
    await purchaseAsAnybody(choice(plain));
    const cart = await onDevice();
    await logIn();
    holdClock();
    world.sandbox.fail('/site/batchAdd', 'no connection');
    void mergePurchase();
    await pass(10_000);
    Object.assign(session, { token: '', customerId: '' });
    await pass(90_000);
    expect(await onDevice()).toEqual(cart);
  });

  test('keeps goods beyond the stock on the device while the stock is unknown', async () => {
    await purchaseAsAnybody(choice(plain, 9_999));
    const cart = await onDevice();
    await logIn();
    world.sandbox.fail(`/goods/new/sku/${plain}`, 'no connection');
    await mergePurchase();
    expect(await onDevice()).toEqual(cart);
  });

  test('is told when the device can not store the cart', async () => {
    await purchaseAsAnybody(choice(plain));
    told = [];
    const full = jest.spyOn(storage, 'setJson').mockRejectedValue(new Error('disk full'));
    await purchaseAsAnybody(choice(severalSpecs));
    await changePurchase([plain], { goodsInfoId: severalSpecs });
    full.mockRestore();
    expect(told).toEqual(['加入失败', '删除失败，请重试！']);
    expect(await onDevice()).toMatchObject([{ goodsInfoId: plain }]);
  });
});
