import type { FlashSaleGoodsVO, Time } from '~/api/records/promotions';
import { timeOf } from '../choose/spu/phases';

type Offered = Pick<FlashSaleGoodsVO, 'stock' | 'salesVolume' | 'minNum'>;
type Rush = Offered & Pick<FlashSaleGoodsVO, 'endTime'> & { startTime?: Time };

/** Nobody can buy at its price any more. The last pieces may be fewer than one buyer has to take. */
export const isSoldOut = ({ stock = 0, salesVolume = 0, minNum = 0 }: Offered): boolean =>
  stock - salesVolume < Math.max(1, minNum);

/** How goods of a flash sale or a snap-up stand. */
export function rushPhase({ startTime, endTime, ...offered }: Rush, now: number) {
  if (timeOf(endTime) < now) return 'over';
  if (!(timeOf(startTime) < now)) return 'ahead';
  return isSoldOut(offered) ? 'soldOut' : 'open';
}
export type RushPhase = ReturnType<typeof rushPhase>;

/** How much of what is offered has been sold, of 100. */
export const soldShare = ({ stock = 0, salesVolume = 0 }: Offered): number =>
  stock > 0 ? Math.min(100, Math.round((salesVolume / stock) * 100)) : 0;
