import type { GoodsIntervalPriceVO, GoodsVO } from '~/api/records/goods';
import type { OfferedSku } from '../spu/spuContext';

/** The price of one piece, from `count` pieces on. */
export interface IntervalPriceStep {
  id: number;
  price: number;
  count: number;
}

type Intervals = readonly GoodsIntervalPriceVO[];

const OF_ALL_SKUS = 0;
export const BY_COUNT = 1;

const toSteps = (intervals: Intervals): IntervalPriceStep[] =>
  intervals
    .map(({ intervalPriceId: id = 0, price = 0, count = 0 }) => ({ id, price, count }))
    .sort((a, b) => a.count - b.count);

/** The steps that hold for every SKU of the goods. */
export const goodsSteps = (intervals: Intervals = []) => toSteps(intervals.filter(({ type }) => type === OF_ALL_SKUS));

/** The steps of one SKU. Without any it has one price, whatever the count. */
export function getIntervalPrices(
  goods: GoodsVO | undefined,
  { intervalPriceIds = [], salePrice }: OfferedSku,
  intervals: Intervals = [],
): IntervalPriceStep[] {
  const ofSku = intervalPriceIds.flatMap((id) => intervals.find(({ intervalPriceId }) => intervalPriceId === id) ?? []);
  return goods?.priceType === BY_COUNT && ofSku.length ? toSteps(ofSku) : [{ id: 0, price: salePrice ?? 0, count: 1 }];
}

/** The price of one piece when `count` pieces are bought. Below the first step it is the highest price. */
export const priceFor = (steps: readonly IntervalPriceStep[], count: number): number =>
  steps.findLast((step) => step.count <= count)?.price ?? Math.max(0, ...steps.map(({ price }) => price));
