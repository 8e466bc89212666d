import type { ListedSku } from '~/api/records/discovery';
import { layoutOf } from '~/tykit/list/GroupedList';
import { type BrandChoice, brandIdsOf, chosenAmong, groupBrands, tick } from './brands';
import { displayFieldOf, everyColumn, only } from './columns';
import { saleInfoOf, storeLabelOf } from './facts';
import { clearFilters, inOrder, inSortOrder, NO_FILTERS } from './filters';
import { nextSort, type SortName, type SortType, sortFlagOf, UNSORTED } from './sort';

test('columns that are switched on keep their places', () => {
  const columns = [
    { configType: 'shopping_cart', status: 1 },
    { configType: 'price', status: 1 },
    { configType: 'spec', status: 0 },
    { configType: 'weight', status: 1 },
  ];
  expect(displayFieldOf(columns)).toEqual([10, 0, -1]);
});

test.each<[SortName[], SortType, flags: [number | null, number | null]]>([
  [[], UNSORTED, [0, null]],
  [['price'], { type: 'price', sort: 'asc' }, [3, 3]],
  [['price', 'price'], { type: 'price', sort: 'desc' }, [2, 2]],
  [['dateTime'], { type: 'dateTime', sort: 'desc' }, [1, 1]],
  [['dateTime', 'dateTime'], { type: 'dateTime', sort: 'asc' }, [1, 1]],
  [['price', 'default', 'default'], UNSORTED, [0, null]],
])('after the taps %j the order is %j', (taps, order, flags) => {
  const sortType = taps.reduce(nextSort, UNSORTED);
  expect(sortType).toEqual(order);
  expect([sortFlagOf(sortType), sortFlagOf(sortType, '茶')]).toEqual(flags);
});

const tea = { brandId: 5, brandName: '半盏' };
const shoes = { brandId: 7, brandName: '履记' };
const odd = { brandId: 9, brandName: '37度半' };

test('brands are grouped by initial, those without one last, and recommended ones separately', () => {
  const groups = groupBrands({ 其他: [odd], B: [tea], 推荐: [tea, odd], L: [shoes] });
  expect(groups.list.map(({ title }) => title)).toEqual(['B', 'L', '#']);
  expect(groups.recommendList).toEqual([{ title: '推荐', list: [tea, odd] }]);
  expect(layoutOf(groups.list, 35, 49)).toEqual([
    { offset: 0, length: 84 },
    { offset: 84, length: 84 },
    { offset: 168, length: 84 },
  ]);
  expect(groupBrands({ 推荐: [tea] }).list).toEqual([]);
  expect(groupBrands()).toEqual({ list: [], recommendList: [] });
});

test('brands are chosen from one list at a time', () => {
  const groups = groupBrands({ B: [tea], L: [shoes], 推荐: [tea] });
  const choice: BrandChoice = chosenAmong(groups, ['5', 7]);
  expect(brandIdsOf(choice)).toEqual([5, 7]);
  expect(brandIdsOf(tick(choice, 'list', 7))).toEqual([5]);
  expect(brandIdsOf(tick(choice, 'recommendList', 5))).toEqual([]);
});

test('another category clears the filters that depend on it, and keeps labels, stock and price', () => {
  const stays = { selectedLabelIds: [8], stockFlag: 1, salePriceLow: '10' } as const;
  const chosen = {
    ...NO_FILTERS,
    ...stays,
    selectSelfCompany: true,
    selectedBrandIds: [5],
    selectedCateIds: [3],
    propDetails: [{ propId: 1, detailIds: [2] }],
  };
  expect(clearFilters(chosen)).toEqual({ ...NO_FILTERS, ...stays });
});

test('a price range is compared as numbers', () => {
  const between = (salePriceLow: string | null, salePriceHigh: string | null) => {
    const range = inOrder({ ...NO_FILTERS, salePriceLow, salePriceHigh });
    return [range.salePriceLow, range.salePriceHigh];
  };
  expect(between('100', '50')).toEqual(['50', '100']);
  expect(between('9', '50')).toEqual(['9', '50']);
  expect(between('100', null)).toEqual(['100', null]);
});

test('properties are sorted by their numbers, or by id if they have none', () => {
  const properties = [
    { propId: 4, sort: 2 },
    { propId: 3, sort: 1 },
  ];
  expect(inSortOrder(properties).map(({ propId }) => propId)).toEqual([3, 4]);
  expect(inSortOrder(properties.map((one) => ({ ...one, sort: 0 }))).map(({ propId }) => propId)).toEqual([3, 4]);
});

const sku = (more: Partial<ListedSku>): ListedSku => ({ goodsInfoId: '1', ...more });

test.each([
  [
    { isSamClub: true, isSelf: true },
    { text: '京东山姆', type: 'red' },
  ],
  [
    { isSelf: true, companyTypeDesc: '品牌直供' },
    { text: '京东自营', type: 'red' },
  ],
  [
    { companyTypeDesc: '品牌直供', companyType: 0 },
    { text: '品牌直供', type: 'green' },
  ],
  [{ companyType: 0 }, {}],
  [{ companyType: 1 }, undefined],
])('the store of %j is called %j', (fields, label) => {
  expect(storeLabelOf(sku(fields), true)).toEqual(label);
});

test('without evaluations only sales are shown, in some lists even if their column is off', () => {
  const sold = sku({ goodsSalesNum: 12_345, goodsEvaluateNum: 50, goodsFavorableCommentNum: 49 });
  expect(saleInfoOf(sold, everyColumn, { isShow: true })).toEqual(['1.2万+销量', '50评价', '98%好评']);
  expect(saleInfoOf(sold, only('comments_num'), { isShow: true })).toEqual(['50评价']);
  expect(saleInfoOf(sold, [], { tellsSales: true })).toEqual(['1.2万+销量']);
  expect(saleInfoOf(sold, only('comments_num'), {})).toEqual([]);
  expect(saleInfoOf(sku({}), only('sales_volume'), {})).toEqual(['暂无销量']);
});
