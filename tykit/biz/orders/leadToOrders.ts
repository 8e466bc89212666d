import { msg, tip } from '~/core/msg';
import { type ApiResponse, tipFailure } from '~/core/request/answer';

/** The order doesn't exist, or belongs to another customer. */
export const NOT_FOUND = 'K050010';

/** When an order can't be shown, tells the reason and opens the list of orders instead. */
export function leadToOrders(refusal: ApiResponse): void {
  const isUnknown = refusal.code === NOT_FOUND;
  if (isUnknown) tip('订单不存在');
  else tipFailure(refusal);
  msg.emit('router: replace', { routeName: 'OrderList', ...(isUnknown && { orderPay: true }) });
}
