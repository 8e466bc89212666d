import { returnStockFlag } from '../spu/stock';
import {
  calculateSpeInfo,
  changeNum,
  changeSpecDetail,
  createImmutableData,
  namedSku,
  type Relations,
  type SpecChooseModel,
} from './model';

/** Goods in so many colours and sizes. A SKU's id consists of the colour's and the size's number: "1-101". */
function goods(colours: number, sizes: number, missing: readonly string[] = []) {
  const [first, second] = [colours, sizes].map((length, at) =>
    Array.from({ length }, (_, number) => ({ specId: at + 1, specDetailId: at * 100 + number + 1 })),
  );
  const skus = (first ?? [])
    .flatMap((colour) => (second ?? []).map((size) => [colour.specDetailId, size.specDetailId]))
    .map((mockSpecDetailIds) => ({
      goodsInfoId: mockSpecDetailIds.join('-'),
      mockSpecDetailIds,
      stock: 9,
      count: null,
    }))
    .filter(({ goodsInfoId }) => !missing.includes(goodsInfoId));
  const relations: Relations = skus.flatMap(({ goodsInfoId, mockSpecDetailIds }) =>
    mockSpecDetailIds.map((specDetailId) => ({ goodsInfoId, specDetailId })),
  );
  const specs = { goodsSpecs: [{ specId: 1 }, { specId: 2 }], goodsSpecDetails: [...(first ?? []), ...(second ?? [])] };
  return { skus, relations, specs };
}

const offered = ({ goodsSpecs }: SpecChooseModel) =>
  goodsSpecs.map(({ specDetails }) =>
    specDetails.filter(({ disabled }) => !disabled).map((value) => value.specDetailId),
  );

describe('with the records of all SKUs', () => {
  const { skus, specs } = goods(2, 3, ['2-103']);
  const opened = calculateSpeInfo(createImmutableData({ ...specs, goodsInfos: skus, skuId: '1-101' }));

  test('the choice names a SKU, and values that no SKU has beside it are not offered', () => {
    expect([opened.goodsInfo?.goodsInfoId, offered(opened)]).toEqual([
      '1-101',
      [
        [1, 2],
        [101, 102, 103],
      ],
    ]);
    const other = changeSpecDetail(opened, 2, 0);
    expect([other.goodsInfo?.goodsInfoId, offered(other)]).toEqual([
      '2-101',
      [
        [1, 2],
        [101, 102],
      ],
    ]);
  });

  test('without a choice for each spec there is no SKU, but still the picture of the last one', () => {
    const open = changeSpecDetail(changeSpecDetail(opened, 103, 1), null, 0);
    expect([open.goodsInfo, open.goodsInfoCache?.goodsInfoId, offered(open)]).toEqual([
      undefined,
      '1-103',
      [[1], [101, 102, 103]],
    ]);
  });
});

test('with the record of only one SKU, the others are offered and found as well', () => {
  const { skus, relations, specs } = goods(2, 2, ['2-102']);
  const opened = calculateSpeInfo(
    createImmutableData({ ...specs, goodsInfos: skus.slice(0, 1), skuId: '1-101' }),
    relations,
  );
  const other = changeSpecDetail(opened, 2, 0, relations);
  expect([other.goodsInfo, offered(other)]).toEqual([undefined, [[1, 2], [101]]]);
  expect(namedSku(other, 2, relations)).toEqual({ target: '2-101', fallback: '2-101' });
  expect(namedSku(changeSpecDetail(other, 102, 1, relations), 102, relations)).toEqual({ fallback: '1-102' });
});

test('goods without specs are their only SKU', () => {
  const { goodsInfo } = calculateSpeInfo(createImmutableData({ goodsInfos: [{ goodsInfoId: 'a', stock: 1 }] }));
  expect(goodsInfo?.goodsInfoId).toBe('a');
});

test.each([
  ['one', { stock: 9, count: null }, 1],
  ['nothing when sold out', { stock: 0, count: null }, 0],
  ['nothing when the smallest order is more than there is', { stock: 2, count: 3 }, 0],
  ['the start-sale count', { stock: 9, count: null, startSaleNum: 5 }, 5],
  ['the start-sale count, also when sold out', { stock: 0, count: null, startSaleNum: 5 }, 5],
])('the count begins with %s', (_, sku, num) => {
  const context = { skuId: 'a', goodsInfos: [{ goodsInfoId: 'a', ...sku }] };
  expect(createImmutableData(context).goodsInfo?.num).toBe(num);
});

test.each([
  [1, null, false],
  ['2', '2', false],
  [1, 2, true],
  [null, 0, true],
  ['many', 0, true],
])('of a stock of %p, with %p as the smallest order, nothing can be bought: %p', (stock, count, isOut) => {
  expect(returnStockFlag(stock, count)).toBe(isOut);
});

test("another count takes over the source's price when it has one", () => {
  const model = calculateSpeInfo(createImmutableData({ goodsInfos: [{ goodsInfoId: 'a', salePrice: 10 }] }));
  const next = changeNum(model, { num: 4, goodsInfoId: 'a', vopPrice: 8 });
  expect(next.goodsInfo).toMatchObject({ num: 4, salePrice: 8 });
  expect(changeNum(next, { num: 5, goodsInfoId: 'a', vopPrice: 0 }).goodsInfos).toMatchObject([
    { num: 5, salePrice: 8 },
  ]);
});

test('of 200 SKUs another is chosen within a frame', () => {
  const { skus, relations, specs } = goods(20, 10);
  let model = calculateSpeInfo(createImmutableData({ ...specs, goodsInfos: skus, skuId: '1-101' }), relations);
  const start = performance.now();
  for (let colour = 1; colour <= 20; colour++) model = changeSpecDetail(model, colour, 0, relations);
  expect(model.goodsInfo?.goodsInfoId).toBe('20-101');
  expect((performance.now() - start) / 20).toBeLessThan(16);
});
