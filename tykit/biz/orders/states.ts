import type { TradeState, TradeVO } from '~/api/records/trade';
import { calendarAt } from '~/core/util/date';

/** The keys are a flow state, or a flow state and a pay state. */
const TEXTS: Record<string, string> = {
  INIT: '待审核',
  'GROUPON NOT_PAID': '待付款',
  'GROUPON UNCONFIRMED': '待确认',
  'GROUPON PAID': '待发货',
  'WAIT_PAY_EARNEST NOT_PAID': '待支付定金',
  'WAIT_PAY_TAIL PAID_EARNEST': '待支付尾款',
  'AUDIT PAID_EARNEST': '待支付尾款',
  // The buyer has reported a bank transfer for the deposit or the rest.
  'WAIT_PAY_EARNEST UNCONFIRMED': '待确认',
  'WAIT_PAY_TAIL UNCONFIRMED': '待确认',
  AUDIT: '待发货',
  DELIVERED_PART: '部分发货',
  DELIVERED: '待收货',
  CONFIRMED: '已收货',
  COMPLETED: '已完成',
  VOID: '已作废',
};

/** Whether a payment is due now: for an order, a deposit, or the rest after a deposit. */
export function awaitsMoney({ tradeState = {} }: { tradeState?: Partial<TradeState> }): boolean {
  const { flowState, payState = 'NOT_PAID' } = tradeState;
  return flowState !== 'VOID' && (payState === 'NOT_PAID' || payState === 'PAID_EARNEST');
}

/** An order's status in a word; empty for a state without a text. */
export function orderStatusText(flow?: string, pay?: string, paymentOrder?: string): string {
  const isUnpaid = pay === 'NOT_PAID' || pay === 'UNCONFIRMED';
  if (flow === 'AUDIT' && isUnpaid && paymentOrder === 'PAY_FIRST') return '待付款';
  return TEXTS[`${flow} ${pay}`] ?? TEXTS[`${flow}`] ?? '';
}

/** The status of an order in lists. Orders that await pick-up have a text of their own. */
export function getStatusDesc({ tradeState, paymentOrder, pickupFlag, tradeVOList = [] }: Partial<TradeVO>): string {
  const text = orderStatusText(tradeState?.flowState, tradeState?.payState, paymentOrder);
  return pickupFlag && !tradeVOList.length && text === '待收货' ? '待自提' : text;
}

/** The kind of an order, if the buyer has to know it. */
export function getTag({ pickupFlag, orderTag }: Pick<TradeVO, 'pickupFlag' | 'orderTag'>): string | undefined {
  if (pickupFlag) return '自提订单';
  if (orderTag?.virtualFlag) return '虚拟订单';
  return orderTag?.electronicCouponFlag ? '卡券订单' : undefined;
}

/** Virtual goods and card coupons, which are not sent. */
export const isVirtual = ({ orderTag }: Pick<TradeVO, 'orderTag'>): boolean =>
  Boolean(orderTag?.virtualFlag || orderTag?.electronicCouponFlag);

/** Whether an order has parcels to track. A pick-up order has none, unless part of it is sent. */
export const hasParcels = (order: TradeVO): boolean =>
  !isVirtual(order) && !(order.pickupFlag && !order.tradeDelivers?.length && !order.tradeVOList?.length);

export interface NextDelivery {
  /** Starts at 1. */
  period: number;
  /** "2027-01-08". */
  date: string;
  weekday: string;
}

/** The next delivery of a periodic purchase. */
export function nextDelivery(order: Partial<TradeVO>): NextDelivery | undefined {
  const { orderTag, tradeBuyCycle, tradeState, tradeDelivers = [] } = order;
  const isOver = ['VOID', 'COMPLETED', 'DELIVERED'].includes(tradeState?.flowState ?? 'VOID');
  if (!orderTag?.buyCycleFlag || tradeState?.payState !== 'PAID' || isOver) return undefined;
  const next = tradeBuyCycle?.deliveryPlanS?.find(({ cycleDeliveryState }) => cycleDeliveryState === 0);
  const date = next?.deliveryDate;
  const weekday = date && '日一二三四五六'[calendarAt(date).weekday];
  return date && weekday ? { period: tradeDelivers.length + 1, date, weekday } : undefined;
}

/** The number of deliveries of a periodic purchase; 1 for all other orders. */
export const getDeliveryCycleNum = ({ orderTag, tradeBuyCycle }: Partial<TradeVO>): number =>
  (orderTag?.buyCycleFlag && tradeBuyCycle?.deliveryCycleNum) || 1;

/** Whether the order's pick-up code is shown. */
export function hasCode({ writeOffInfo, isReturn, tradeState, paymentOrder, tradeGroupon }: TradeVO): boolean {
  const { flowState: flow, payState } = tradeState;
  const isWaiting =
    ['AUDIT', 'DELIVERED_PART', 'DELIVERED'].includes(flow) || (flow === 'GROUPON' && payState === 'PAID');
  const isUnpaid = paymentOrder === 'PAY_FIRST' && (payState === 'UNCONFIRMED' || payState === 'NOT_PAID');
  return (
    Boolean(writeOffInfo?.writeOffCode) &&
    writeOffInfo?.writeOffStatus !== 1 &&
    !isReturn &&
    isWaiting &&
    payState !== 'PAID_EARNEST' &&
    !isUnpaid &&
    !(tradeGroupon && tradeGroupon.grouponOrderStatus !== 2)
  );
}
