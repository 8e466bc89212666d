import { holdClock } from '~/test/world';
import type { StepperEvent } from '~/tykit/form/NumInput';
import { handleValue, skuAddShopCartMain, skuAddShopCartMainPro } from './startSale';

test.each<[StepperEvent['type'], number, number | undefined, number | undefined, number]>([
  ['add', 0, 5, undefined, 5],
  ['add', 5, 5, undefined, 6],
  ['input', 2, 5, undefined, 5],
  ['input', 8, 5, undefined, 8],
  ['minus', 6, 5, undefined, 5],
  ['minus', 5, 5, undefined, 0],
  ['minus', 5, 5, 5, 5],
  ['minus', 3, 5, undefined, 0],
  ['add', 0, 1, undefined, 99],
  ['add', 0, undefined, undefined, 99],
])('%s at %d, sold from %p on with the floor %p, gives %d', (type, currentValue, start, floor, next) => {
  expect(handleValue({ type, currentValue, nextValue: 99 }, start, floor)).toBe(next);
});

describe('changes of the cart', () => {
  beforeEach(holdClock);

  const goods = () => [{ goodsInfo: { goodsInfoId: 'a', buyCount: 0 } }, { goodsInfoId: 'b', buyCount: 0 }];
  /** Taps on the line of `goodsInfoId`, each with the count that it leads to. */
  function tap(goodsInfoId: string, counts: number[], flag: boolean | undefined, startSaleNum?: number) {
    const rows = goods();
    const nextCallBack = jest.fn();
    for (const count of counts)
      skuAddShopCartMain({ goodsInfoId, count, flag, startSaleNum, goods: rows, nextCallBack });
    return { rows, nextCallBack };
  }

  test('a series of taps becomes one change, counted from the start-sale count', () => {
    const more = tap('a', [5, 6, 7], true, 5);
    expect(more.rows[0]).toEqual({ goodsInfo: { goodsInfoId: 'a', buyCount: 7, buyCount_Prev: 6 } });
    expect(more.nextCallBack).not.toHaveBeenCalled();
    jest.advanceTimersByTime(660);
    expect(more.nextCallBack.mock.calls).toEqual([[7, true]]);
    const fewer = tap('a', [6, 5, 0], false, 5);
    jest.advanceTimersByTime(660);
    expect(fewer.nextCallBack.mock.calls).toEqual([[7, false]]);
  });

  test('taps are summed up for each line on its own', () => {
    const first = tap('a', [1, 2], true);
    jest.advanceTimersByTime(300);
    const second = tap('b', [1], true);
    jest.advanceTimersByTime(660);
    expect([first.nextCallBack.mock.calls, second.nextCallBack.mock.calls]).toEqual([[[2, true]], [[1, true]]]);
  });

  test('a typed count is sent at once and takes the place of waiting taps', () => {
    const taps = tap('a', [1, 2], true);
    const typed = tap('a', [9], undefined);
    expect(typed.nextCallBack.mock.calls).toEqual([[9]]);
    jest.advanceTimersByTime(660);
    expect(taps.nextCallBack).not.toHaveBeenCalled();
  });

  test('taps that cancel each other out send nothing', () => {
    const { nextCallBack: more } = tap('a', [1], true);
    const { nextCallBack: fewer } = tap('a', [0], false);
    jest.advanceTimersByTime(660);
    expect([more, fewer].flatMap((callback) => callback.mock.calls)).toEqual([]);
  });

  test('goods that the list does not hold change nothing', () => {
    const { nextCallBack } = tap('c', [1], true);
    jest.advanceTimersByTime(660);
    expect(nextCallBack).not.toHaveBeenCalled();
  });

  test('a control that keeps its own count is told the new one when the cart is changed', () => {
    const changeGoodsFn = jest.fn();
    const nextCallBack = jest.fn();
    const change = { goodsInfoId: 'a', flag: true, changeGoodsFn, nextCallBack };
    skuAddShopCartMainPro({ ...change, count: 1 });
    skuAddShopCartMainPro({ ...change, count: 2, valueParams: { value: 1 } });
    expect(changeGoodsFn).not.toHaveBeenCalled();
    jest.advanceTimersByTime(660);
    expect(changeGoodsFn.mock.calls).toEqual([[{ prevValue: 1, value: 2 }]]);
    expect(nextCallBack.mock.calls).toEqual([[2, true]]);
  });
});
