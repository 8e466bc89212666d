import type { MarketingLevelVO } from '~/api/records/cart';
import { getMarketingText, type Promotion } from './levels';
import type { PriceItem } from './totals';

const items = (...lines: [price: number, count: number][]): PriceItem[] =>
  lines.map(([marketPrice, buyCount]) => ({ marketPrice, buyCount }));
const promotion = (marketingType: number, ...marketingRules: MarketingLevelVO[]): Promotion => ({
  marketingType,
  marketingRules,
});

const off = promotion(0, { fullAmount: 100, reduction: 10 });
const fold = promotion(1, { fullCount: 3, discount: 0.8 });
const bundle = promotion(3, { choiceCount: 3, fullAmount: 99 });
const half = promotion(4, { number: 2, discount: 5 });

test.each([
  [off, items([60, 1]), '满100元减10元，还差40.00元', '满减'],
  [off, items([60, 2]), '您已满足满100元减10元', '满减'],
  [off, [], '满100元减10元，还差100.00元', '满减'],
  [fold, items([10, 2]), '满3件享8折，还差1件', '满折'],
  [promotion(1, { fullAmount: 0, fullCount: 3, discount: 0.8 }), items([10, 2]), '满3件享8折，还差1件', '满折'],
  [
    promotion(0, { fullAmount: 200, reduction: 30 }, { fullAmount: 100, reduction: 10 }),
    items([60, 1]),
    '满100元减10元，还差40.00元',
    '满减',
  ],
  [promotion(2, { fullAmount: 200 }), items([125, 2]), '您已满足满200元获赠品', '满赠'],
  [bundle, items([10, 2]), '3件99元，还差1件', '一口价优惠'],
  [promotion(4, { number: 2, discount: 0 }), items([10, 2]), '您已满足买1送1', '买1送1'],
  [half, items([10, 1]), '第2件享5折，还差1件', '第2件5折'],
  [promotion(0), items([10, 1]), undefined, undefined],
  [undefined, items([10, 1]), undefined, undefined],
])('%j with %j shows %s', (rules, lines, text, label) => {
  expect(getMarketingText(rules, lines)).toMatchObject({ ...(text && { text, label }) });
  expect(getMarketingText(rules, lines).text).toBe(text);
});

const twoLevels = [
  { choiceCount: 2, fullAmount: 100 },
  { choiceCount: 6, fullAmount: 200 },
];
const pieces = items([40, 1], [80, 1], [60, 1], [70, 1], [50, 1]);
test.each([
  ['nothing taken off without a promotion', undefined, items([0.1, 3], [0.2, 1]), 0.5, 0.5],
  ['yuan off, down to nothing', promotion(0, { fullAmount: 5, reduction: 10 }), items([6, 1]), 6, 0],
  [
    'the highest level that is reached',
    promotion(0, { fullAmount: 50, reduction: 5 }, { fullAmount: 100, reduction: 20 }),
    items([60, 2]),
    120,
    100,
  ],
  ['a discount, to the cent', fold, items([19.99, 3]), 59.97, 47.98],
  ['half price for the cheapest', half, items([10, 3], [30, 1]), 60, 50],
  ['bundles of the most expensive pieces', promotion(3, ...twoLevels.slice(0, 1)), pieces, 300, 240],
  ['one bundle where there are several levels', promotion(3, ...twoLevels), pieces, 300, 250],
  ['no bundle that costs more than its pieces', bundle, items([10, 3], [50, 3]), 180, 129],
])('%s', (_, rules, lines, totalPrice, tradePrice) => {
  expect(getMarketingText(rules, lines).totalPriceInfos).toMatchObject({ totalPrice, tradePrice });
});

test('points and rebates count for each piece, and without a rebate there is no sum', () => {
  const lines = [
    { marketPrice: 1, buyCount: 2, buyPoint: 50, rebateValue: 0.3 },
    { marketPrice: 1, buyCount: 1 },
  ];
  const { totalPriceInfos } = getMarketingText(undefined, lines);
  expect(totalPriceInfos).toMatchObject({ totalBuyPoint: 100, totalRebateValue: 0.6 });
  expect(getMarketingText(undefined, items([1, 1])).totalPriceInfos.totalRebateValue).toBeUndefined();
});
