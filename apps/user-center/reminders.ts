import type { AwaitingOrder } from '~/api/records/trade';
import type { LogisticsLog } from '~/api/records/unconfirmed';
import { add } from '~/core/util/decimal';
import { createdAt } from '~/tykit/biz/orders/createdAt';

/** The reminder of an unpaid order. */
export interface OrderTipItem {
  key: 'orderTips';
  id: string;
  /** The picture of the order's first goods. */
  pic?: string;
  orderTimeOut?: string;
  createTime?: string;
  /** The discount of the order; null without one. */
  marketingDiscountPrice: number | null;
}

export type Reminder = OrderTipItem | LogisticsLog;

export const isOrderTip = (reminder: Reminder): reminder is OrderTipItem => 'key' in reminder;

const orderTip = ({ id, tradeItems, orderTimeOut, tradeState, tradePrice }: AwaitingOrder): OrderTipItem => ({
  key: 'orderTips',
  id,
  pic: tradeItems?.[0]?.pic,
  orderTimeOut,
  createTime: createdAt({ tradeState }),
  marketingDiscountPrice: add(tradePrice?.discountsPrice ?? 0, tradePrice?.pointsPrice ?? 0) || null,
});

/** The customer's reminders: unpaid orders first, then parcels. */
export const remindersOf = (orders: readonly AwaitingOrder[] = [], parcels: readonly LogisticsLog[] = []) => [
  ...orders.map(orderTip),
  ...parcels,
];

/** The state of a parcel, by the server's code. */
const LogisticsStateText: Record<number, string> = {
  0: '运输中',
  1: '已揽收',
  2: '问题件',
  3: '已签收',
  4: '已退回',
  5: '派件中',
  6: '退回中',
  7: '转投',
  14: '收件人扫签',
};
export const logisticsState = ({ state }: LogisticsLog): string =>
  LogisticsStateText[Number(state ?? -1)] ?? '物流更新';
