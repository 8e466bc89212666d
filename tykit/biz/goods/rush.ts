import type { FlashSaleGoodsVO, Time } from '~/api/records/promotions';
import { timeOf } from '../choose/spu/phases';

type Rush = Pick<FlashSaleGoodsVO, 'stock' | 'salesVolume' | 'endTime'> & { startTime?: Time };

/** How goods of a flash sale or a snap-up stand. */
export function rushPhase({ startTime, endTime, stock = 0, salesVolume = 0 }: Rush, now: number) {
  if (timeOf(endTime) < now) return 'over';
  if (!(timeOf(startTime) < now)) return 'ahead';
  return stock > salesVolume ? 'open' : 'soldOut';
}
export type RushPhase = ReturnType<typeof rushPhase>;

/** How much of what is offered has been sold, of 100. */
export const soldShare = ({ stock = 0, salesVolume = 0 }: Rush): number =>
  stock > 0 ? Math.min(100, Math.round((salesVolume / stock) * 100)) : 0;
