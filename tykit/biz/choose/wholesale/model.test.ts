import type { OfferedSku, SpuContext } from '../spu/spuContext';
import { buttonsOf, type Offer } from './buttons';
import {
  buyGoodsInfos,
  changeNum,
  changeSpecDetail,
  createImmutableData,
  getPriceRange,
  skuRows,
  type WholesaleModel,
} from './model';
import { variants } from './variants';

const [RED, BLUE, GREEN, S, M, L] = [11, 12, 13, 21, 22, 23];
const sku = (goodsInfoId: string, mockSpecDetailIds: number[], more: Partial<OfferedSku> = {}): OfferedSku => ({
  goodsInfoId,
  mockSpecDetailIds,
  stock: 100,
  count: null,
  salePrice: 10,
  ...more,
});
const step = (intervalPriceId: number, count: number, price: number, type = 0) => ({
  intervalPriceId,
  count,
  price,
  type,
});
const shirts: SpuContext = {
  skuId: 'redS',
  goods: { goodsId: '1', priceType: 1, allowPriceSet: 0 },
  goodsInfos: [sku('redM', [RED, M]), sku('redS', [RED, S]), sku('blueL', [BLUE, L], { intervalPriceIds: [5, 4] })],
  goodsSpecs: [{ specId: 1 }, { specId: 2 }],
  goodsSpecDetails: [
    ...[RED, BLUE, GREEN].map((specDetailId) => ({ specId: 1, specDetailId })),
    ...[S, M, L].map((specDetailId) => ({ specId: 2, specDetailId })),
  ],
  goodsIntervalPrices: [step(3, 50, 8), step(1, 1, 10), step(2, 10, 9), step(4, 20, 6, 2), step(5, 5, 7, 2)],
};

const count = (model: WholesaleModel, id: string, num: number) => {
  const row = skuRows(model).find((one) => one.sku.goodsInfoId === id);
  if (!row) throw new Error(`${id} is not on show`);
  return changeNum(model, row, num);
};
const shown = (model: WholesaleModel) => skuRows(model).map((row) => row.sku.goodsInfoId);
const batch = (model: WholesaleModel) => buyGoodsInfos(skuRows(model));
const only = (goodsInfo: OfferedSku, more: Partial<SpuContext> = {}) =>
  createImmutableData({ ...shirts, goodsInfos: [goodsInfo], ...more });
const withoutSpecs = { goodsSpecs: [], goodsSpecDetails: [] };

test('the choice shows a row for each available size, and keeps the counts of hidden rows', () => {
  const opened = createImmutableData(shirts);
  expect(shown(opened)).toEqual(['redS', 'redM']);
  expect(opened.choice.goodsSpecs[0]?.specDetails.map(({ disabled }) => disabled)).toEqual([false, false, true]);

  const blue = count(changeSpecDetail(count(opened, 'redM', 3), BLUE, 0), 'blueL', 2);
  expect(batch(blue)).toEqual([{ goodsInfoId: 'blueL', buyCount: 2, price: 10 }]);
  expect(batch(changeSpecDetail(blue, RED, 0))).toEqual([{ goodsInfoId: 'redM', buyCount: 3, price: 10 }]);
  expect(shown(changeSpecDetail(blue, null, 0))).toEqual([]);
  expect(batch(count(blue, 'blueL', 0))).toEqual([]);
});

test.each([
  [0, 10],
  [9, 10],
  [10, 9],
  [49, 9],
  [50, 8],
])('%i pieces cost %d each', (num, price) => {
  expect(skuRows(count(createImmutableData(shirts), 'redS', num))[0]).toMatchObject({ num, price });
});

const blueL = sku('blueL', [BLUE, L], { intervalPriceIds: [5, 4, 99] });
test.each([
  ['the goods', shirts.goods, {}, [10, 9, 8]],
  ['each SKU', { goodsId: '1', priceType: 1, allowPriceSet: 1 }, {}, [7, 6]],
  ['the only SKU', shirts.goods, withoutSpecs, [7, 6]],
  ['neither', { goodsId: '1', priceType: 0 }, {}, [10]],
])('prices by count: those of %s', (_, goods, more, prices) => {
  const [row] = skuRows(only(blueL, { goods, ...more }));
  expect(row?.intervalPrices.map(({ price }) => price)).toEqual(prices);
  // Below the first step the highest price holds.
  expect(row?.price).toBe(prices[0]);
});

test.each([
  ['more than the stock', { stock: 20 }, {}, 20],
  ['goods that are sold out', { stock: 0 }, {}, 0],
  ['more than the limit for one buyer', { maxCount: 6 }, {}, 6],
  ['goods with less left than the smallest order', { stock: 4, count: 5 }, {}, 0],
])('a buyer can not take %s', (_, traits, more, taken) => {
  expect(skuRows(count(only(sku('redS', [RED, S], traits), more), 'redS', 35))[0]?.num).toBe(taken);
});

test('the price range is that of all SKUs', () => {
  const goodsInfos = [
    sku('1', [], { salePrice: 12, intervalMinPrice: 8, intervalMaxPrice: 9 }),
    sku('2', [], { salePrice: 11, intervalMinPrice: 7, intervalMaxPrice: 8 }),
  ];
  expect(getPriceRange({ ...shirts, goodsInfos })).toEqual([7, 9]);
  expect(getPriceRange({ goodsInfos })).toEqual([11, 12]);
  expect(getPriceRange({})).toEqual([0, 0]);
});

test('only resold goods have a line price for all SKUs', () => {
  const goodsInfos = [sku('redS', [RED, S], { linePrice: 15, marketPrice: 10 })];
  const prices = (linePrice: number) =>
    [variants.kit, variants.distribution].map(({ lineShowPrice }) =>
      lineShowPrice(createImmutableData({ ...shirts, goodsInfos, goods: { goodsId: '1', linePrice } })),
    );
  expect([prices(20), prices(0)]).toEqual([
    [15, 20],
    [15, undefined],
  ]);
});

const CART = { text: '加入购物车', action: 'add' };
const BUY = { text: '立即购买', action: 'pay' };
const cases: [string, Partial<Offer>, object[]][] = [
  ['the spec row', { goodsBuyTypes: '0,1' }, [CART, BUY]],
  ['the spec row of goods that are only bought at once', { goodsBuyTypes: '1' }, [BUY]],
  ['goods that can not be bought', {}, []],
  ['coupons to take', { goodsBuyTypes: '1', waitGetLength: 2 }, [{ text: '领券购买', action: 'pay' }]],
  ['no pieces', { goodsBuyTypes: '0,1', pieces: 0 }, [{ text: '加入购物车' }, { text: '立即购买' }]],
  ['goods that may not be bought now', { openType: '3', isDisabledBtn: true }, [{ text: '加入购物车' }]],
  ['a list', { isList: true, goodsBuyTypes: '0,1' }, [CART]],
  ['the buy bar', { openType: '1' }, [{ text: '确定', action: 'add' }]],
  ['the buy bar, at once', { openType: '1', isPay: true }, [{ text: '确定', action: 'pay' }]],
];
test.each(cases)('buttons: %s', (_, offer, buttons) => {
  expect(buttonsOf({ pieces: 3, ...offer })).toEqual(buttons);
});
