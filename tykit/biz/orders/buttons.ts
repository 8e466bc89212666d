import { ThirdPlatformType } from '~/api/records/goods';
import type { FlowState, PayState, TradeVO } from '~/api/records/trade';
import { isVirtual, orderStatusText } from './states';

/** The operations that a buyer has for an order, named by the texts of their buttons. */
export type Operation =
  | '再次购买'
  | '去付款'
  | '支付定金'
  | '支付尾款'
  | '修改地址'
  | '取消订单'
  | '退货退款'
  | '核销码'
  | '物流信息'
  | '确认收货'
  | '提货码'
  | '配送日历'
  | '无码核销'
  | '核销'
  | '通知取货';

export interface Operations {
  available: Operation[];
  /** The order's id. */
  id: string;
}

type Order = Partial<TradeVO>;
type Pair = `${FlowState} ${PayState}`;

/** Whether the order is in one of these flow and pay states. */
export const isIn = ({ tradeState }: Order, ...pairs: readonly Pair[]): boolean =>
  pairs.includes(`${tradeState?.flowState} ${tradeState?.payState}` as Pair);
export const isSent = ({ tradeState }: Order): boolean =>
  tradeState?.deliverStatus === 'PART_SHIPPED' || tradeState?.deliverStatus === 'SHIPPED';

export const UNPAID: readonly Pair[] = [
  'AUDIT NOT_PAID',
  'DELIVERED_PART NOT_PAID',
  'DELIVERED NOT_PAID',
  'CONFIRMED NOT_PAID',
  'GROUPON NOT_PAID',
];
export const CANCELLABLE: readonly Pair[] = ['INIT NOT_PAID', 'AUDIT NOT_PAID', 'GROUPON NOT_PAID'];
export const RECEIVABLE: readonly Pair[] = ['DELIVERED NOT_PAID', 'DELIVERED PAID', 'DELIVERED UNCONFIRMED'];

/** A periodic purchase can be returned only before its first delivery. */
export const _isBuyCycleFlag = (order: Order): boolean =>
  !order.orderTag?.buyCycleFlag || !(isSent(order) || order.tradeState?.flowState === 'COMPLETED');

/** Whether an order's state allows a return. Goods from abroad: only before they are sent and after completion. */
export function isReturnable(order: Order): boolean {
  if (order.crossBorderFlag) return isIn(order, 'AUDIT PAID', 'COMPLETED PAID');
  const isUnderWay = isIn(order, 'AUDIT PAID', 'DELIVERED_PART PAID', 'DELIVERED PAID');
  return isUnderWay || (!order.orderTag?.virtualFlag && isIn(order, 'COMPLETED PAID'));
}

/** Orders of some platforms are returned there, so the detail's bar and a list's further buttons hide the operation. */
export const offersReturn = ({ sellPlatformType }: Order): boolean => sellPlatformType !== 0;

/** Sources that accept no change of address after an order was placed. */
const FIXED_ADDRESS: readonly number[] = [ThirdPlatformType.JD, ThirdPlatformType.HUAWEI];

export const canModifyAddress = (order: Order, buyerModifyConsigneeFlag = false): boolean =>
  buyerModifyConsigneeFlag &&
  order.tradeState?.deliverStatus === 'NOT_YET_SHIPPED' &&
  order.tradeState.flowState !== 'VOID' &&
  !isVirtual(order) &&
  !order.buyerHasModifiedConsignee &&
  !order.thirdPlatformTypes?.some((type) => FIXED_ADDRESS.includes(Number(type)));

/** The sent parts of a pick-up order can be confirmed as received once all of them are on their way. */
export function checkOrderCanComfirm({ tradeVOList = [] }: Order): boolean {
  const sent = tradeVOList.filter(({ id }) => !id?.startsWith('S'));
  return tradeVOList.length > 0 && sent.every(({ tradeState }) => tradeState?.flowState === 'DELIVERED');
}

export interface ListRules {
  /** The mall lets buyers change the address of orders that have not been sent. */
  buyerModifyConsigneeFlag?: boolean;
  /** The list of virtual goods and coupons, which offers only payment, cancellation and returns. */
  isVirtualList?: boolean;
  /** The list of a community leader, who hands out the goods of residents. */
  isCommunity?: boolean;
}

/** The buttons of an order in a list. */
export function _caculateButton(order: Order | undefined, rules: ListRules = {}): Operations {
  if (!order) return { available: [], id: '' };
  const id = order.id ?? '';
  if (rules.isCommunity) return { available: ofCommunity(order), id };
  if (order.pickupFlag) return { available: _caculateZTButton(order, rules), id };
  const { buyerModifyConsigneeFlag, isVirtualList = false } = rules;
  const isMovable = !isVirtualList && !isVirtual(order);
  const isVoid = order.tradeState?.flowState === 'VOID';
  return {
    id,
    available: offered([
      ['再次购买', isMovable && order.tradeState?.payState === 'PAID' && !isVoid],
      ...payment(order),
      ['修改地址', !isVirtualList && canModifyAddress(order, buyerModifyConsigneeFlag)],
      ['取消订单', isIn(order, ...CANCELLABLE)],
      ...afterSales(order, isVirtualList),
      ['物流信息', isMovable && isSent(order) && !isVoid],
      ['确认收货', isMovable && isIn(order, ...RECEIVABLE)],
    ]),
  };
}

/** The buttons of an order that the buyer picks up. */
function _caculateZTButton(order: Order, { isVirtualList }: ListRules): Operation[] {
  const { flowState = 'VOID', payState } = order.tradeState ?? {};
  const isDeposit = payState === 'PAID_EARNEST' && !isVirtualList;
  return offered([
    ...payment(order),
    ['取消订单', isIn(order, ...CANCELLABLE)],
    ['退货退款', isAllowed(order) && isReturnable({ ...order, orderTag: undefined })],
    ['物流信息', isSent(order) && flowState !== 'VOID' && flowState !== 'COMPLETED'],
    ['确认收货', checkOrderCanComfirm(order)],
    ['提货码', hasPickupCode(order) && !isDeposit],
  ]);
}

/** The operations that a community leader has for handing out an order. */
export function ofCommunity({
  pickupFlag,
  tradeState,
  paymentOrder,
  writeOffInfo,
  tradeVOList = [],
}: Order): Operation[] {
  if (!pickupFlag || tradeState?.flowState === 'VOID') return [];
  const isOpen = writeOffInfo?.writeOffStatus === 0;
  const status = orderStatusText(tradeState?.flowState, tradeState?.payState, paymentOrder);
  return offered([
    ['无码核销', isOpen],
    ['核销', isOpen],
    ['通知取货', !tradeVOList.length && status === '待发货'],
  ]);
}

type Offer<Text = Operation> = readonly [text: Text, isOffered: boolean];
/** The texts whose condition is true. */
export const offered = <Text extends string = Operation>(offers: readonly Offer<Text>[]): Text[] =>
  offers.flatMap(([text, isOffered]) => (isOffered ? text : []));

const payment = (order: Order): Offer[] => [
  ['去付款', isIn(order, ...UNPAID, 'AUDIT PAID_EARNEST')],
  ['支付定金', isIn(order, 'WAIT_PAY_EARNEST NOT_PAID')],
  ['支付尾款', isIn(order, 'WAIT_PAY_TAIL PAID_EARNEST')],
];

const isAllowed = ({ canReturnFlag, tradeState }: Order) =>
  Boolean(canReturnFlag) && tradeState?.flowState !== 'GROUPON';

function afterSales(order: Order, isVirtualList: boolean): Offer[] {
  const isOpen = isAllowed(order) && isReturnable(order);
  const hasCode = isOpen && !order.crossBorderFlag && Boolean(order.orderTag?.virtualFlag);
  return [
    ['退货退款', isOpen && (isVirtualList || order.crossBorderFlag || _isBuyCycleFlag(order))],
    ['核销码', hasCode && (isVirtualList || !order.isReturn)],
  ];
}

/** Goods of this plug-in type are handed out only after payment. */
const PAID_FIRST = 2;

/** Whether the order has a code for the pick-up point. */
function hasPickupCode(order: Order): boolean {
  const { tradeState, writeOffInfo, tradeItems = [], isReturn, paymentOrder, tradeGroupon } = order;
  const { flowState = 'VOID', payState = 'NOT_PAID' } = tradeState ?? {};
  const isWaiting = ['AUDIT', 'DELIVERED_PART', 'DELIVERED'].includes(flowState) || isIn(order, 'GROUPON PAID');
  const isUnpaid = paymentOrder === 'PAY_FIRST' && (payState === 'UNCONFIRMED' || payState === 'NOT_PAID');
  return (
    isWaiting &&
    writeOffInfo?.writeOffStatus !== 1 &&
    !(Number(tradeItems[0]?.pluginType) === PAID_FIRST && payState !== 'PAID') &&
    !isReturn &&
    !isUnpaid &&
    !(tradeGroupon && tradeGroupon.grouponOrderStatus !== 2)
  );
}

/** Whether a button is drawn filled. Beside a pick-up code no other button is. */
export function isFillBtn(text: Operation, available: readonly Operation[]): boolean {
  if (available.includes('提货码')) return text === '提货码';
  return text === '去付款' || text === '确认收货' || text === '核销';
}

/** A periodic purchase has a delivery calendar while it is active. */
export const hasCalendar = ({ orderTag, tradeState }: Order): boolean =>
  Boolean(orderTag?.buyCycleFlag && tradeState) &&
  !['INIT', 'VOID'].includes(tradeState?.flowState ?? '') &&
  tradeState?.payState !== 'NOT_PAID';
