import type { TradeState, TradeVO } from '~/api/records/trade';
import { calendarAt } from '~/core/util/date';

/** By flow state, or by flow and pay state. */
const TEXTS: Record<string, string> = {
  INIT: '待审核',
  'GROUPON NOT_PAID': '待付款',
  'GROUPON UNCONFIRMED': '待确认',
  'GROUPON PAID': '待发货',
  'WAIT_PAY_EARNEST NOT_PAID': '待支付定金',
  'WAIT_PAY_TAIL PAID_EARNEST': '待支付尾款',
  'AUDIT PAID_EARNEST': '待支付尾款',
  // A transfer that was reported for either part of a deposit sale.
  'WAIT_PAY_EARNEST UNCONFIRMED': '待确认',
  'WAIT_PAY_TAIL UNCONFIRMED': '待确认',
  AUDIT: '待发货',
  DELIVERED_PART: '部分发货',
  DELIVERED: '待收货',
  CONFIRMED: '已收货',
  COMPLETED: '已完成',
  VOID: '已作废',
};

/** Whether money is due now: for an order, a deposit, or the rest after it. */
export function awaitsMoney({ tradeState = {} }: { tradeState?: Partial<TradeState> }): boolean {
  const { flowState, payState = 'NOT_PAID' } = tradeState;
  return flowState !== 'VOID' && (payState === 'NOT_PAID' || payState === 'PAID_EARNEST');
}

/** An order's status in a word; empty for a state without one. */
export function orderStatusText(flow?: string, pay?: string, paymentOrder?: string): string {
  const isUnpaid = pay === 'NOT_PAID' || pay === 'UNCONFIRMED';
  if (flow === 'AUDIT' && isUnpaid && paymentOrder === 'PAY_FIRST') return '待付款';
  return TEXTS[`${flow} ${pay}`] ?? TEXTS[`${flow}`] ?? '';
}

/** What lists show as an order's status: goods that are picked up are not received. */
export function getStatusDesc({ tradeState, paymentOrder, pickupFlag, tradeVOList = [] }: Partial<TradeVO>): string {
  const text = orderStatusText(tradeState?.flowState, tradeState?.payState, paymentOrder);
  return pickupFlag && !tradeVOList.length && text === '待收货' ? '待自提' : text;
}

/** What kind of order it is, where that matters to the buyer. */
export function getTag({ pickupFlag, orderTag }: Pick<TradeVO, 'pickupFlag' | 'orderTag'>): string | undefined {
  if (pickupFlag) return '自提订单';
  if (orderTag?.virtualFlag) return '虚拟订单';
  return orderTag?.electronicCouponFlag ? '卡券订单' : undefined;
}

/** Virtual goods and card coupons: nothing is sent. */
export const isVirtual = ({ orderTag }: Pick<TradeVO, 'orderTag'>): boolean =>
  Boolean(orderTag?.virtualFlag || orderTag?.electronicCouponFlag);

/** Whether there are parcels to follow: none of what is fetched at a pick-up point, unless a part of it is sent. */
export const hasParcels = (order: TradeVO): boolean =>
  !isVirtual(order) && !(order.pickupFlag && !order.tradeDelivers?.length && !order.tradeVOList?.length);

export interface NextDelivery {
  /** Counts from 1. */
  period: number;
  /** "2027-01-08". */
  date: string;
  weekday: string;
}

/** The delivery of a periodic purchase that comes next. */
export function nextDelivery(order: Partial<TradeVO>): NextDelivery | undefined {
  const { orderTag, tradeBuyCycle, tradeState, tradeDelivers = [] } = order;
  const isOver = ['VOID', 'COMPLETED', 'DELIVERED'].includes(tradeState?.flowState ?? 'VOID');
  if (!orderTag?.buyCycleFlag || tradeState?.payState !== 'PAID' || isOver) return undefined;
  const next = tradeBuyCycle?.deliveryPlanS?.find(({ cycleDeliveryState }) => cycleDeliveryState === 0);
  const date = next?.deliveryDate;
  const weekday = date && '日一二三四五六'[calendarAt(date).weekday];
  return date && weekday ? { period: tradeDelivers.length + 1, date, weekday } : undefined;
}

/** How often a periodic purchase is delivered; everything else comes once. */
export const getDeliveryCycleNum = ({ orderTag, tradeBuyCycle }: Partial<TradeVO>): number =>
  (orderTag?.buyCycleFlag && tradeBuyCycle?.deliveryCycleNum) || 1;

/** Whether a code for handing out the goods is shown. */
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
