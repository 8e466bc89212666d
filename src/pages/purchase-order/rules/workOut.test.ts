import type { CartGoodsVO, CartInfo, MarketingLevelVO } from '~/api/records/cart';
import { calcFreightNotFree } from '~/api/records/freight';
import { fnClassificationOperation } from './blocks';
import { NO_GIFTS } from './gifts';
import { countWarning, lineOf } from './lines';
import { type CartFacts, shareOut, workOut } from './workOut';

type Sku = Partial<CartGoodsVO> & { types?: Record<number, number> };
/** A SKU for 10 yuan. `types` are the kinds of its promotions, by id. */
const sku = (goodsInfoId: string, { types = {}, ...more }: Sku = {}): CartGoodsVO => ({
  goodsInfoId,
  storeId: 1,
  buyCount: 1,
  marketPrice: 10,
  stock: 100,
  marketingPluginLabels: Object.entries(types).map(([marketingId, marketingType]) => ({
    marketingId,
    marketingType,
    marketingDesc: `活动${marketingId}`,
    subType: 0,
  })),
  ...more,
});

function cartOf(goodsInfos: CartGoodsVO[], levels: Record<string, MarketingLevelVO[]>, chosen: Record<string, string>) {
  const labels = goodsInfos.flatMap(({ marketingPluginLabels = [] }) => marketingPluginLabels);
  const answer: Partial<CartInfo> = {
    stores: [{ storeId: 1 }, { storeId: 2 }],
    goodsInfos,
    marketingDetail: levels,
    goodsMarketings: [
      ...Object.entries(chosen).map(([goodsInfoId, marketingId]) => ({ id: goodsInfoId, goodsInfoId, marketingId })),
      ...labels
        .filter(({ marketingType }) => marketingType === 8)
        .map(({ marketingId = 0 }) => ({ id: '-1', goodsInfoId: '', marketingId })),
    ],
  };
  return (choice: Partial<CartFacts> = {}) =>
    workOut({
      ...fnClassificationOperation(answer),
      checkedIds: goodsInfos.map(({ goodsInfoId }) => goodsInfoId),
      giftInfosObj: {},
      checkedPreferentialIdList: [],
      isEdit: false,
      filterStatus: null,
      ...choice,
    });
}

test('lines of one store with the same promotion are priced together, whatever other labels they have', () => {
  const twoExchanges = { types: { 8: 8, 9: 8 } };
  const cart = cartOf(
    [
      sku('a', { types: { 5: 0, 8: 8 }, marketPrice: 60 }),
      sku('b', { types: { 5: 0 }, marketPrice: 40 }),
      sku('c', { types: { 5: 0 }, storeId: 2 }),
      sku('d', twoExchanges),
      sku('lost', { types: { 8: 8 } }),
    ],
    { 5: [{ fullAmount: 100, reduction: 20, reductionLevelId: 51 }] },
    { a: '5', b: '5', c: '5', lost: '5' },
  );
  const { settlementPriceInfos, marketingTextObj, paid } = cart();
  expect(settlementPriceInfos).toMatchObject({ totalPrice: 130, tradePrice: 110, discountPrice: 20 });
  expect(Object.keys(marketingTextObj)).toEqual(['1_5', '1_', '2_5']);
  expect(paid).toEqual({ a: 48, b: 32, c: 10, d: 10, lost: 10 });
});

test.each([
  [100, [1, 1, 1], [33.33, 33.34, 33.33]],
  [0.01, [5, 5], [0.01, 0]],
  [0, [0, 0], [0, 0]],
])('%d divided by the weights %j', (amount, weights, shares) => {
  expect(shareOut(amount, weights)).toEqual(shares);
});

describe('"全选"', () => {
  const lines = [
    sku('plain'),
    sku('cycle', { isBuyCycle: 1 }),
    sku('presale', { types: { 3: 102 } }),
    sku('soldOut', { goodsStatus: 1 }),
    sku('gone', { goodsStatus: 2 }),
  ];
  test.each([
    [['plain'], false, true],
    [[], false, false],
    [['cycle'], false, false],
    [['plain', 'cycle', 'presale'], true, false],
    [['plain', 'cycle', 'presale', 'soldOut'], true, true],
  ])('with %j ticked and edit mode %s', (checkedIds, isEdit, isAllCheck) => {
    expect(cartOf(lines, {}, {})({ checkedIds, isEdit }).isAllCheck).toBe(isAllCheck);
  });

  test('lines that can only be deleted are no longer ticked after the edit mode', () => {
    const ticked = lines.map(({ goodsInfoId }) => goodsInfoId);
    expect(cartOf(lines, {}, {})({ checkedIds: ticked }).checkedIds).toEqual(['plain', 'cycle']);
  });
});

test.each([
  [null, ['a', 'b', 'c'], ['d']],
  [1, ['b'], []],
  [2, ['c'], ['d']],
] as const)('the filter %s shows %j, and of the goods no longer sold %j', (filterStatus, shown, gone) => {
  const lines = ['a', 'b', 'c', 'd'].map((id, at) => sku(id, { goodsStatus: [0, 1, 4, 2][at] }));
  const { shownStores, invalidGoodsList } = cartOf(lines, {}, {})({ filterStatus });
  expect(shownStores.flatMap(({ goodsGroupList }) => goodsGroupList.flatMap((group) => group.goodsInfoIds))).toEqual(
    shown,
  );
  expect(invalidGoodsList.map(({ goodsInfoId }) => goodsInfoId)).toEqual(gone);
});

describe('gifts', () => {
  const level = (id: number, fullAmount: number, giftType: number) => ({
    giftLevelId: id,
    giftType,
    fullAmount,
    fullGiftDetailList: [1, 2].map((at) => ({
      giftDetailId: id * 10 + at,
      productNum: at,
      goodsInfo: { goodsInfoId: `g${id}${at}` },
    })),
  });
  const cart = cartOf(
    [sku('a', { types: { 5: 2 }, buyCount: 15 })],
    { 5: [level(1, 100, 0), level(2, 200, 1)] },
    { a: '5' },
  );
  const idsOf = (choice?: { selectedGiftDetailIdList: unknown[] }) => choice?.selectedGiftDetailIdList;

  test('all gifts of a level are chosen, or the first one, and the choice is kept as long as the level', () => {
    const { giftInfosObj } = cart();
    expect(giftInfosObj[5]).toMatchObject({
      currentGiftLevelId: 1,
      currentGoodsInfos: [{ productNum: 1 }, { productNum: 2 }],
    });
    const one = { currentGoodsInfos: [], selectedGiftDetailIdList: [12], currentGiftLevelId: 1, reachedLevelId: 1 };
    expect(idsOf(cart({ giftInfosObj: { 5: one } }).giftInfosObj[5])).toEqual([12]);
    expect(idsOf(cart({ giftInfosObj: { 5: { ...one, reachedLevelId: 2 } } }).giftInfosObj[5])).toEqual([11, 12]);
    expect(idsOf(cart({ giftInfosObj: { 5: NO_GIFTS } }).giftInfosObj[5])).toEqual([]);
    expect(cart({ checkedIds: [] }).giftInfosObj).toEqual({});
  });
});

test('an exchange offer has the price of the level in which it was chosen, as long as that level is reached', () => {
  const offer = (preferentialAmount: number) => [{ goodsInfoId: 'x', preferentialAmount }];
  const cart = cartOf(
    [sku('a', { types: { 8: 8 }, buyCount: 15 }), sku('bundled', { types: { 8: 8, 3: 3 }, buyCount: 99 })],
    {
      8: [
        { preferentialLevelId: 1, fullAmount: 100, preferentialDetailList: offer(9) },
        { preferentialLevelId: 2, fullCount: 15, preferentialDetailList: offer(5) },
        { preferentialLevelId: 3, fullAmount: 200, preferentialDetailList: offer(1) },
      ],
    },
    { bundled: '3' },
  );
  expect(cart({ checkedPreferentialIdList: ['8_2_x', '8_3_x'] })).toMatchObject({
    checkedPreferentialIdList: ['8_2_x'],
    preferentialAmount: 5,
  });
  expect(cart({ checkedPreferentialIdList: ['8_1_x'], checkedIds: ['bundled'] }).preferentialAmount).toBe(0);
});

test.each([
  [{ stock: 2, maxCount: 5, buyCount: 3 }, '库存2'],
  [{ stock: 2, maxCount: 2, buyCount: 3 }, '可购2'],
  [{ stock: 9, maxCount: 0, buyCount: 3 }, ''],
  [{ stock: 10, startSaleNum: 5, buyCount: 3 }, '5起订'],
  [{ stock: 2, startSaleNum: 5, buyCount: 3 }, '5起订|库存2'],
  [{ stock: 0, startSaleNum: 5, buyCount: 3 }, ''],
])('%j warns: %s', (goods, warning) => {
  expect(countWarning(lineOf(sku('a', goods)))).toBe(warning);
});

test.each([
  [{ freightStartNum: 2, freightStartPrice: 10, freightPlusNum: 3, freightPlusPrice: 4 }, 18],
  [{ freightStartNum: 6, freightStartPrice: 10, freightPlusNum: 3, freightPlusPrice: 4 }, 10],
  [{ freightStartNum: 2, freightStartPrice: 10, freightPlusNum: 0, freightPlusPrice: 4 }, 26],
  [{ valuationType: 1, freightStartNum: 1, freightStartPrice: 10, freightPlusNum: 1, freightPlusPrice: 4 }, 18],
])('the freight for six pieces of half a kilo by %j is %d', (rule, freight) => {
  const line = lineOf(sku('a', { buyCount: 6, goodsWeight: 0.5 }));
  expect(calcFreightNotFree({ valuationType: 0, ...rule }, [line])).toBe(freight);
});

test("a wholesale price depends on the count, a special price doesn't", () => {
  const steps = [
    { count: 5, price: 8 },
    { count: 1, price: 10 },
    { count: 9, price: 6 },
  ];
  const wholesale = { saleType: 0, buyCount: 6, intervalPriceList: steps };
  expect(lineOf(sku('a', wholesale)).marketPrice).toBe(8);
  const labels = [{ marketingType: 107, pluginPrice: 7 }];
  expect(lineOf(sku('a', { ...wholesale, marketingPluginLabels: labels })).marketPrice).toBe(7);
});
