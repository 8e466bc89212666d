import type { ReturnApplyLine, ReturnOrderVO } from '~/api/records/returns';
import { add, mul, sub } from '~/core/util/decimal';
import { wholeCents } from './lines';

const CAME_TO_NOTHING = ['VOID', 'REJECT_RECEIVE', 'REJECT_REFUND'];

/** Returns that have taken something from their order, or are about to. */
export const counting = (returns: readonly ReturnOrderVO[]): ReturnOrderVO[] =>
  returns.filter(({ returnFlowState = '' }) => !CAME_TO_NOTHING.includes(returnFlowState));

/** Money for the pieces that go back: whole cents for each, and the last pieces of a line take all that is left of it. */
function moneyFor(
  { skuId, num, canReturnNum = 0, price, splitPrice }: ReturnApplyLine,
  returns: readonly ReturnOrderVO[],
): number {
  if (num < canReturnNum) return mul(wholeCents(price), num);
  return returns
    .flatMap(({ returnItems = [] }) => returnItems)
    .filter((item) => item.skuId === skuId)
    .reduce((left, item) => sub(left, item.splitPrice), splitPrice ?? 0);
}

/** Points likewise, by what all pieces so far come to, so that no point is lost between two returns. */
function pointsFor({ num, canReturnNum = 0, skuBuyNum = num, skuPoint = 0, points = 0 }: ReturnApplyLine): number {
  const gone = skuBuyNum - canReturnNum;
  const upTo = (count: number) => Math.floor(mul(skuPoint, count));
  return (num < canReturnNum ? upTo(gone + num) : points) - upTo(gone);
}

/** What the buyer gets back for the chosen lines. */
export const refundFor = (chosen: readonly ReturnApplyLine[], returns: readonly ReturnOrderVO[]) => ({
  price: wholeCents(chosen.reduce((all, line) => add(all, moneyFor(line, counting(returns))), 0)),
  points: chosen.reduce((all, line) => all + pointsFor(line), 0),
});
