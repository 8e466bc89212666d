import { cents } from '../goods/catalogue';
import type { Line } from './purchase';
import { split, sum } from './split';

interface Paid {
  /** Yuan that points pay. */
  pointsPrice: number;
  /** What welfare-point cards pay, by goods. */
  uses: readonly { skuId: string; skuUsePirce: number }[];
  /** What a deposit saves. */
  saved: number;
}

/** How what a buyer pays for a store's goods falls on their lines: the shares add up to each kind of money. */
export function payShares<L extends Pick<Line, 'skuId' | 'splitPrice'>>(
  lines: readonly L[],
  { pointsPrice, uses, saved }: Paid,
) {
  const cards = lines.map(({ skuId }) =>
    sum(uses.filter((use) => use.skuId === skuId).map(({ skuUsePirce }) => skuUsePirce)),
  );
  const withoutCards = lines.map(({ splitPrice }, at) => cents(splitPrice - (cards[at] ?? 0)));
  const byPoints = split(pointsPrice, withoutCards);
  const money = withoutCards.map((amount, at) => cents(amount - (byPoints[at] ?? 0)));
  const off = split(saved, money);
  return lines.map((line, at) => ({
    ...line,
    splitPrice: cents((money[at] ?? 0) - (off[at] ?? 0)),
    points: Math.round((byPoints[at] ?? 0) * 100),
    fudianCardPrice: cards[at] ?? 0,
  }));
}
