import type { TradeVO } from '~/api/records/trade';
import { msg, tip } from '~/core/msg';
import { applyRefund } from './applyRefund';
import type { Operation } from './buttons';
import { openAddressChange, openCalendar, openDeposit, openLogistics, openVirtualReturn } from './open';
import { addShopCart, callForPickup, cancelOrder, payOrder, writeOff } from './operations';

interface Listing {
  /** Renews the list. */
  reload: () => unknown;
  isVirtualList?: boolean;
}

/** Whether the whole order is sent in one parcel. */
export function isOneParcel({ tradeItems, tradeDelivers = [] }: TradeVO): boolean {
  const [first, last] = [tradeDelivers[0]?.logistics, tradeDelivers.at(-1)?.logistics];
  return tradeItems.length === 1 && Boolean(first && last) && first?.logisticNo === last?.logisticNo;
}

type HandingOut = Extract<Operation, '核销' | '无码核销' | '通知取货'>;

/** Runs an operation of a community leader. */
export function handOut(text: HandingOut, tid: string, reload: () => unknown): unknown {
  const done = () => {
    tip('操作成功');
    reload();
  };
  if (text === '核销') return msg.emit('router: goToNext', { routeName: 'ScanCode' });
  return text === '无码核销' ? writeOff(tid, done) : callForPickup(tid, done);
}

/** Runs the operation of an order's button in a list. */
export function _operationButtons(text: Operation, order: TradeVO, { reload, isVirtualList }: Listing): unknown {
  const { id } = order;
  const toDetail = () => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: id });
  switch (text) {
    case '去付款':
      return payOrder(order);
    case '取消订单':
      return cancelOrder(id, reload);
    case '支付定金':
      return openDeposit(order);
    case '支付尾款':
      return toDetail();
    case '确认收货':
      return msg.emit('router: goToNext', { routeName: 'ShipRecord', tId: id, type: 0, orderType: 0 });
    case '退货退款':
      if (openVirtualReturn(order)) return undefined;
      return applyRefund(id, { tellsOwnReason: !isVirtualList, choosesAlways: isVirtualList, reload });
    case '物流信息':
      if (!isVirtualList) return openLogistics(order, order.tradeItems.length === 1);
      if (!isOneParcel(order)) return openLogistics(order, false);
      return msg.emit('router: goToNext', {
        routeName: 'LogisticInfo',
        orderId: id,
        deliverId: order.tradeDelivers?.[0]?.deliverId,
      });
    case '再次购买':
      return addShopCart(order);
    case '修改地址':
      // That screen needs the order's present address, to leave it out of the choice. If the list's record of the order
      // lacks the address, the order's detail opens, which has it.
      return order.consignee ? openAddressChange(order) : toDetail();
    case '配送日历':
      return openCalendar(order);
    case '核销':
    case '无码核销':
    case '通知取货':
      return handOut(text, id, reload);
    default:
      // The codes are shown in the order's detail.
      return toDetail();
  }
}
