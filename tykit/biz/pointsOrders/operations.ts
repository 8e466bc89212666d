import type { TradeVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { applyRefund } from '../orders/applyRefund';
import { CANCELLABLE, isIn, type Operation, offered, RECEIVABLE, UNPAID } from '../orders/buttons';
import { openVirtualReturn } from '../orders/open';
import { cancelOrder, defaultPay } from '../orders/operations';
import { isVirtual } from '../orders/states';

/** The operations available for an order paid with points. */
export const operationsOf = (order: TradeVO): Operation[] =>
  offered([
    ['去付款', isIn(order, ...UNPAID)],
    ['确认收货', isIn(order, ...RECEIVABLE) && !isVirtual(order)],
    ['取消订单', isIn(order, ...CANCELLABLE)],
    ['退货退款', Boolean(order.canReturnFlag) && order.tradeState.flowState !== 'GROUPON'],
  ]);

/** Runs an operation; `reload` then updates the order. */
export function operate(text: Operation, order: TradeVO, reload: () => unknown): unknown {
  const { id } = order;
  switch (text) {
    case '去付款':
      return defaultPay(id);
    case '确认收货':
      return msg.emit('router: goToNext', { routeName: 'ShipRecord', tId: id, type: 0 });
    case '取消订单':
      return cancelOrder(id, reload);
    default:
      return openVirtualReturn(order) || applyRefund(id, { tellsFailure: true, reload });
  }
}
