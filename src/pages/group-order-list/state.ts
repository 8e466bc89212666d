import { GrouponStatus } from '~/api/records/promotions';
import type { TradeVO } from '~/api/records/trade';
import type { Destination } from '~/core/events/router';
import { toDate } from '~/core/util/date';

/** The states of a group order that the buyer sees. */
export type GroupOrderState = 'unpaid' | 'waiting' | 'complete' | 'refunded' | 'lapsed';

export const stateTexts: Record<GroupOrderState, string> = {
  unpaid: '待支付',
  waiting: '拼团中，已支付',
  complete: '拼团成功，已支付',
  refunded: '拼团失败，金额退回',
  lapsed: '拼团失败，订单未支付',
};

/**
 * The state at a given time: a group whose time is over has failed, even if the server hasn't marked it yet. A
 * cancelled order has left its group.
 */
export function stateOf({ tradeGroupon, tradeState, grouponInstance, orderTimeOut }: TradeVO, now: number) {
  const isOver = (time?: string) => tradeState.flowState === 'VOID' || Boolean(time && toDate(time).getTime() < now);
  const { grouponOrderStatus: status } = tradeGroupon ?? {};
  if (tradeState.payState === 'PAID') {
    if (status === GrouponStatus.WAITING) return isOver(grouponInstance?.endTime) ? 'refunded' : 'waiting';
    if (status === GrouponStatus.COMPLETE) return 'complete';
    if (status === GrouponStatus.FAILED) return 'refunded';
  }
  if (tradeState.payState === 'NOT_PAID') {
    if (status === GrouponStatus.FAILED || (status === GrouponStatus.WAITING && isOver(orderTimeOut))) return 'lapsed';
  }
  return 'unpaid';
}

/** The screen that a tap on the order opens. */
export function destinationOf({ id, tradeGroupon }: TradeVO, state: GroupOrderState): Destination {
  if (state === 'unpaid') return { routeName: 'OrderList', tabKey: 'payState-NOT_PAID' };
  if (state === 'waiting') return { routeName: 'GroupBuyDetail', grouponNo: tradeGroupon?.grouponNo ?? '' };
  return { routeName: 'OrderDetail', oId: id };
}
