import { answerAlert, world } from '~/test/world';
import { maxPoints, orderTotal } from './amounts';
import { type SplitGoodsLine, splitCashCards, splitGiftCards, spreadPoints } from './cardSplit';
import { chooseCashCards } from './cashCardChoice';
import type { StoreBlock } from './choices';
import { askToSplit } from './views/splitQuestion';

const line = (skuId: string, splitPrice: number, more: Partial<SplitGoodsLine> = {}): SplitGoodsLine => ({
  storeInfo: { storeId: 1 },
  skuId,
  price: splitPrice,
  num: 1,
  splitPrice,
  pointSplitPrice: splitPrice,
  ...more,
});
const left = (lines: readonly SplitGoodsLine[]) => lines.map(({ splitPrice }) => splitPrice);

test('an order costs its goods, tax and freight, less everything that is taken off', () => {
  const amounts = { goodsTotalPrice: 100.1, totalTaxPrice: 0.2, discountsTotalPrice: 10, bargainTotalPrice: 1 };
  const reductions = { couponTotal: 5, totalDeliveryPrice: 8, freightCouponTotalPrice: 3, usePoint: 250 };
  expect(orderTotal({ ...amounts, ...reductions })).toBe(86.8);
  expect(orderTotal({ goodsTotalPrice: 100, freightCouponTotalPrice: 6 })).toBe(100);
});

test.each([
  ['a share of the goods, without the freight', { discountsTotalPrice: 10, couponTotal: 5 }, 50, 10_000, 4_250],
  ['no more than the buyer has', {}, 100, 80, 80],
  ['no more than the goods themselves leave over', { totalBuyPoint: 60 }, 100, 80, 20],
  ['nothing while the settings are missing', {}, undefined, 500, 0],
  ['nothing when the discounts exceed the price of the goods', { couponTotal: 120 }, 50, 500, 0],
])('points may pay %s', (_, off, maxDeductionRate, held, points) => {
  const amounts = { goodsTotalPrice: 100, totalDeliveryPrice: 8, ...off };
  expect(maxPoints(amounts, { maxDeductionRate }, held)).toBe(points);
});

test.each([
  [[10, 10, 10], 10, [6.67, 6.67, 6.66]],
  [[70, 30], 10, [63, 27]],
  [[70, 30], 0, [70, 30]],
  [[0], 5, [0]],
])('points are spread over lines of %j', (prices, money, expected) => {
  const spread = spreadPoints(
    prices.map((price, at) => line(`s${at}`, price)),
    money,
  );
  expect(left(spread)).toEqual(expected);
});

describe('welfare-point cards', () => {
  const card = { activityCustomerId: 1, ruleType: 0, scopeIds: ['a', 'b'], waitAmount: 30, balance: 30 };
  test.each([
    [
      'line by line',
      [card],
      [
        [
          ['a', 20],
          ['b', 10],
        ],
      ],
    ],
    ['not from an empty balance', [{ ...card, balance: 0 }], []],
    ['by category', [{ ...card, ruleType: 1, scopeIds: [7] }], [[['b', 15]]]],
    [
      'by store',
      [{ ...card, ruleType: 2, scopeIds: ['1'] }],
      [
        [
          ['a', 20],
          ['b', 10],
        ],
      ],
    ],
    [
      'one after the other',
      [{ ...card, waitAmount: 5 }, card],
      [
        [['a', 5]],
        [
          ['a', 15],
          ['b', 15],
        ],
      ],
    ],
  ])('pay %s', (_, cards, expected) => {
    const used = splitCashCards(cards, [line('a', 20), line('b', 15, { cateId: 7 })]);
    const paid = used.map((one) => one.fudianCardItemCommitList.map((use) => [use.skuId, use.skuUsePirce]));
    expect(paid).toEqual(expected);
  });
});

test.each([
  ['shares of its balance', [150], [100, 100, 100], [50, 50, 50]],
  ['the last line takes the remainder', [290], [100, 100, 100], [3.33, 3.33, 3.34]],
  ['shares are rounded up', [10], [10, 10, 10], [6.66, 6.66, 6.68]],
  ['never more than is due', [500], [100, 100], [0, 0]],
  ['a cent is not paid twice', [0.01], [1, 1, 1], [0.99, 1, 1]],
])('a gift card pays: %s', (_, balances, prices, expected) => {
  const lines = prices.map((price, at) => line(`s${at}`, price));
  const cards = balances.map((balance, at) => ({
    userGiftCardId: at,
    balance,
    skuIdList: lines.map(({ skuId }) => skuId),
  }));
  const split = splitGiftCards(cards, lines);
  expect(left(split.lines)).toEqual(expected);
});

describe('which welfare-point cards pay', () => {
  const special = {
    activityCustomerId: 's',
    activityType: 1,
    activityTimeEnd: '2027-05-01',
    ruleType: 0,
    scopeIds: ['a'],
  };
  const general = { ...special, activityCustomerId: 'g', activityType: 0, activityTimeEnd: '2027-05-03' };
  const late = { activityTimeEnd: '2027-06-01' };
  test.each([
    [
      'the one that ends first',
      [
        { ...general, waitAmount: 80 },
        { ...special, waitAmount: 80 },
      ],
      {},
      ['s'],
      80,
    ],
    [
      'general ones that pay everything',
      [
        { ...general, waitAmount: 80 },
        { ...special, ...late, waitAmount: 80 },
      ],
      {},
      ['g'],
      80,
    ],
    [
      'general ones for a part, where no special one pays everything',
      [
        { ...general, waitAmount: 50 },
        { ...special, waitAmount: 60 },
      ],
      {},
      ['g'],
      50,
    ],
    ['no special one while there is freight', [{ ...special, waitAmount: 80 }], { hasFreight: true }, [], 0],
    ['the chosen ones, with their present balance', [{ ...general, waitAmount: 30 }], { chosen: ['g'] }, ['g'], 30],
    ['none if the buyer has chosen none', [{ ...general, waitAmount: 30 }], { chosen: [] }, [], 0],
  ])('%s', (_, cards, more, ids, pays) => {
    const choice = chooseCashCards(cards, [line('a', 80)], { hasFreight: false, ...more });
    expect(choice.cards.map(({ activityCustomerId }) => activityCustomerId)).toEqual(ids);
    expect(choice.pays).toBe(pays);
  });
});

test('the buyer is asked once whether the order may be split, and not if he already picks the goods up', async () => {
  const store = { tradeItems: [{ providerId: 7 }] } as unknown as StoreBlock;
  const go = jest.fn();
  askToSplit(store, go);
  askToSplit(store, go);
  expect(world.alerts).toHaveLength(1);
  await answerAlert('确定');
  expect(go).toHaveBeenCalledTimes(1);
  askToSplit({ ...store, deliveryStoreId: 1 }, go);
  expect(world.alerts).toHaveLength(1);
});
