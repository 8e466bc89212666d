import { cents, split, sum } from '../amounts';
import { refuse } from '../mall';
import type { Line } from './purchase';

interface Payment {
  /** What welfare-point cards pay, by goods. */
  uses: readonly { skuId: string; skuUsePirce: number }[];
  /** Yuan that points pay of what the cards leave. */
  pointsPrice: number;
}

/** How what a buyer pays falls on his lines: `splitPrice` is left to be paid in money, and each kind of money adds up. */
export function payShares<L extends Pick<Line, 'skuId' | 'splitPrice' | 'buyPoint' | 'num'>>(
  lines: readonly L[],
  { uses, pointsPrice }: Payment,
) {
  const unplaced = uses.map((use) => ({ ...use }));
  // The same goods can stand in two lines, one of them at an offer's price.
  const cards = lines.map(({ skuId, splitPrice }) => {
    let left = splitPrice;
    for (const use of unplaced.filter((one) => one.skuId === skuId)) {
      const share = Math.min(left, use.skuUsePirce);
      left = cents(left - share);
      use.skuUsePirce = cents(use.skuUsePirce - share);
    }
    return cents(splitPrice - left);
  });
  if (unplaced.some(({ skuUsePirce }) => skuUsePirce !== 0)) refuse('K080302', '福点抵扣超过商品金额');
  const unpaid = lines.map(({ splitPrice }, at) => cents(splitPrice - (cards[at] ?? 0)));
  if (pointsPrice > sum(unpaid)) refuse('K050012', '积分抵扣超过商品金额');
  const byPoints = split(pointsPrice, unpaid);
  return lines.map((line, at) => ({
    ...line,
    splitPrice: cents((unpaid[at] ?? 0) - (byPoints[at] ?? 0)),
    points: Math.round((byPoints[at] ?? 0) * 100) + line.buyPoint * line.num,
    fudianCardPrice: cards[at] ?? 0,
  }));
}
