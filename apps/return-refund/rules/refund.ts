import type { ReturnApplyLine, ReturnOrderVO } from '~/api/records/returns';
import { add, mul, sub } from '~/core/util/decimal';
import { wholeCents } from './lines';

const CAME_TO_NOTHING = ['VOID', 'REJECT_RECEIVE', 'REJECT_REFUND'];

/** The returns that count against their order: those that weren't cancelled or refused. */
export const counting = (returns: readonly ReturnOrderVO[]): ReturnOrderVO[] =>
  returns.filter(({ returnFlowState = '' }) => !CAME_TO_NOTHING.includes(returnFlowState));

/** The money for the returned pieces: whole cents for each. The last pieces take all that is left of their line. */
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

/** The points for the returned pieces. Rounding goes by the total of all returns, so that no point is lost. */
function pointsFor({ num, canReturnNum = 0, skuBuyNum = num, skuPoint = 0, points = 0 }: ReturnApplyLine): number {
  const gone = skuBuyNum - canReturnNum;
  const upTo = (count: number) => Math.floor(mul(skuPoint, count));
  return (num < canReturnNum ? upTo(gone + num) : points) - upTo(gone);
}

/** The refund for the chosen lines. */
export const refundFor = (chosen: readonly ReturnApplyLine[], returns: readonly ReturnOrderVO[]) => ({
  price: wholeCents(chosen.reduce((all, line) => add(all, moneyFor(line, counting(returns))), 0)),
  points: chosen.reduce((all, line) => all + pointsFor(line), 0),
});
