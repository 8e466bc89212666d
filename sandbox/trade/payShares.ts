import { cents, split, sum } from '../amounts';
import { refuse } from '../mall';
import type { Line } from './purchase';

interface Payment {
  /** Yuan that welfare-point cards pay, by SKU. */
  uses: readonly { skuId: string; skuUsePirce: number }[];
  /** Yuan that points pay after the cards. */
  pointsPrice: number;
}

/** Divides a payment among the lines of a purchase. `splitPrice` is what is left to pay with money. */
export function payShares<L extends Pick<Line, 'skuId' | 'splitPrice' | 'buyPoint' | 'num'>>(
  lines: readonly L[],
  { uses, pointsPrice }: Payment,
) {
  const unplaced = uses.map((use) => ({ ...use }));
  // A SKU can have two lines, one of them at an exchange price.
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
