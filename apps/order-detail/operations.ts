import type { TradeState, TradeVO } from '~/api/records/trade';
import { toDate } from '~/core/util/date';
import {
  _isBuyCycleFlag,
  CANCELLABLE,
  canModifyAddress,
  checkOrderCanComfirm,
  isIn,
  isReturnable,
  isSent,
  type Operations,
  ofCommunity,
  offered,
  RECEIVABLE,
  UNPAID,
} from '~/tykit/biz/orders/buttons';
import { hasParcels, isVirtual } from '~/tykit/biz/orders/states';

interface DetailRules {
  /** Buyers can change the address of an order that hasn't been shipped. */
  buyerModifyConsigneeFlag: boolean;
  /** A community leader views the order of one of his residents. */
  communityOrder: boolean;
}

/** The buttons for the order on show. */
export function operationsOf(
  order: TradeVO | undefined,
  { buyerModifyConsigneeFlag, communityOrder }: DetailRules,
): Operations {
  if (!order) return { available: [], id: '' };
  if (communityOrder) return { available: ofCommunity(order), id: order.id };
  const { orderTag, pickupFlag, canReturnFlag, tradeState } = order;
  const isSendable = !isVirtual(order);
  return {
    id: order.id,
    available: offered([
      [
        '配送日历',
        Boolean(orderTag?.buyCycleFlag) &&
          isIn(order, 'AUDIT PAID', 'DELIVERED_PART PAID', 'COMPLETED PAID', 'DELIVERED PAID'),
      ],
      ['去付款', isIn(order, ...UNPAID)],
      ['修改地址', !pickupFlag && canModifyAddress(order, buyerModifyConsigneeFlag)],
      ['支付定金', isIn(order, 'WAIT_PAY_EARNEST NOT_PAID')],
      ['支付尾款', isIn(order, 'WAIT_PAY_TAIL PAID_EARNEST', 'AUDIT PAID_EARNEST')],
      ['取消订单', isIn(order, ...CANCELLABLE)],
      ['退货退款', Boolean(canReturnFlag) && _isBuyCycleFlag(order) && isReturnable(order)],
      ['物流信息', hasParcels(order) && isSent(order) && tradeState.flowState !== 'VOID'],
      ['确认收货', isSendable && (pickupFlag ? checkOrderCanComfirm(order) : isIn(order, ...RECEIVABLE))],
    ]),
  };
}

/** The phase of the payment period for the rest of a deposit sale. */
export function tailPhase(
  { tailStartTime, tailEndTime }: Partial<TradeState>,
  now: number,
): 'before' | 'open' | 'over' {
  if (tailEndTime && toDate(tailEndTime).getTime() <= now) return 'over';
  return tailStartTime && toDate(tailStartTime).getTime() > now ? 'before' : 'open';
}
