import { msg, tip } from '~/core/msg';
import { type ApiResponse, tipFailure } from '~/core/request/answer';

/** There is no such order, or it is another customer's. */
export const NOT_FOUND = 'K050010';

/** An order that can't be shown gives way to those that can. */
export function leadToOrders(refusal: ApiResponse): void {
  const isUnknown = refusal.code === NOT_FOUND;
  if (isUnknown) tip('订单不存在');
  else tipFailure(refusal);
  msg.emit('router: replace', { routeName: 'OrderList', ...(isUnknown && { orderPay: true }) });
}
