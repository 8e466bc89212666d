import type { TradeVO } from '~/api/records/trade';
import type { Destination } from '~/core/events/router';
import { toDate } from '~/core/util/date';

/** What the buyer is told of an order that was made in a group. */
export type GroupOrderState = 'unpaid' | 'waiting' | 'complete' | 'refunded' | 'lapsed';

export const stateTexts: Record<GroupOrderState, string> = {
  unpaid: '待支付',
  waiting: '拼团中，已支付',
  complete: '拼团成功，已支付',
  refunded: '拼团失败，金额退回',
  lapsed: '拼团失败，订单未支付',
};

const WAITING = 1;
const COMPLETE = 2;
const FAILED = 3;

/**
 * By the mall's clock: a group whose time is over has failed, also before the mall says so. For an order that has been
 * called off it is over, too.
 */
export function stateOf({ tradeGroupon, tradeState, grouponInstance, orderTimeOut }: TradeVO, now: number) {
  const isOver = (time?: string) => tradeState.flowState === 'VOID' || Boolean(time && toDate(time).getTime() < now);
  const { grouponOrderStatus: status } = tradeGroupon ?? {};
  if (tradeState.payState === 'PAID') {
    if (status === WAITING) return isOver(grouponInstance?.endTime) ? 'refunded' : 'waiting';
    if (status === COMPLETE) return 'complete';
    if (status === FAILED) return 'refunded';
  }
  if (tradeState.payState === 'NOT_PAID') {
    if (status === FAILED || (status === WAITING && isOver(orderTimeOut))) return 'lapsed';
  }
  return 'unpaid';
}

/** Where a tap on the order leads. */
export function destinationOf({ id, tradeGroupon }: TradeVO, state: GroupOrderState): Destination {
  if (state === 'unpaid') return { routeName: 'OrderList', tabKey: 'payState-NOT_PAID' };
  if (state === 'waiting') return { routeName: 'GroupBuyDetail', grouponNo: tradeGroupon?.grouponNo ?? '' };
  return { routeName: 'OrderDetail', oId: id };
}
