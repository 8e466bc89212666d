import type { FlashSaleGoodsVO, Time } from '~/api/records/promotions';
import { timeOf } from '../choose/spu/phases';

type Offered = Pick<FlashSaleGoodsVO, 'stock' | 'salesVolume' | 'minNum'>;
type Times = Pick<FlashSaleGoodsVO, 'activityFullTime' | 'endTime'> & { startTime?: Time };
type Rush = Offered & Times;

const TWO_HOURS = 7_200_000;

/** The start and the end of a sale. A flash sale may give only its start, and then lasts two hours. */
export const timesOf = ({ startTime, endTime, activityFullTime: begins }: Times) => ({
  startTime: startTime ?? begins,
  endTime: endTime ?? (begins === undefined ? undefined : timeOf(begins) + TWO_HOURS),
});

/** Whether the sale has nothing left to buy. The last pieces may be fewer than the smallest order. */
export const isSoldOut = ({ stock = 0, salesVolume = 0, minNum = 0 }: Offered): boolean =>
  stock - salesVolume < Math.max(1, minNum);

/** The present phase of a flash sale or a snap-up. */
export function rushPhase(rush: Rush, now: number) {
  const { startTime, endTime } = timesOf(rush);
  if (timeOf(endTime) < now) return 'over';
  if (!(timeOf(startTime) < now)) return 'ahead';
  return isSoldOut(rush) ? 'soldOut' : 'open';
}
export type RushPhase = ReturnType<typeof rushPhase>;

/** The share of the offered pieces that has been sold, in per cent. */
export const soldShare = ({ stock = 0, salesVolume = 0 }: Offered): number =>
  stock > 0 ? Math.min(100, Math.round((salesVolume / stock) * 100)) : 0;
