import { createChoice } from './model';

const skus = [
  { goodsInfoId: '1', stock: 9, count: 3 },
  { goodsInfoId: '2', stock: 2, count: 3 },
  { goodsInfoId: '3', stock: 9, maxCount: 2 },
  { goodsInfoId: '4', stock: 0 },
];

test('each SKU starts with the smallest count that is sold, or with 0', () => {
  const { goodsInfos } = createChoice({ skuId: '1', goodsInfos: skus });
  expect(goodsInfos.map(({ num }) => num)).toEqual([3, 0, 1, 0]);
});
