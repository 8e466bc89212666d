import type { FlashSaleGoodsVO, Time } from '~/api/records/promotions';
import { timeOf } from '../choose/spu/phases';

type Offered = Pick<FlashSaleGoodsVO, 'stock' | 'salesVolume' | 'minNum'>;
type Times = Pick<FlashSaleGoodsVO, 'activityFullTime' | 'endTime'> & { startTime?: Time };
type Rush = Offered & Times;

const TWO_HOURS = 7_200_000;

/** When goods are on sale: a flash sale may name only the hour at which it begins. */
export const timesOf = ({ startTime, endTime, activityFullTime: begins }: Times) => ({
  startTime: startTime ?? begins,
  endTime: endTime ?? (begins === undefined ? undefined : timeOf(begins) + TWO_HOURS),
});

/** Nobody can buy at its price any more. The last pieces may be fewer than one buyer has to take. */
export const isSoldOut = ({ stock = 0, salesVolume = 0, minNum = 0 }: Offered): boolean =>
  stock - salesVolume < Math.max(1, minNum);

/** How goods of a flash sale or a snap-up stand. */
export function rushPhase(rush: Rush, now: number) {
  const { startTime, endTime } = timesOf(rush);
  if (timeOf(endTime) < now) return 'over';
  if (!(timeOf(startTime) < now)) return 'ahead';
  return isSoldOut(rush) ? 'soldOut' : 'open';
}
export type RushPhase = ReturnType<typeof rushPhase>;

/** How much of what is offered has been sold, of 100. */
export const soldShare = ({ stock = 0, salesVolume = 0 }: Offered): number =>
  stock > 0 ? Math.min(100, Math.round((salesVolume / stock) * 100)) : 0;
