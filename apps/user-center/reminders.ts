import type { AwaitingOrder } from '~/api/records/trade';
import type { LogisticsLog } from '~/api/records/unconfirmed';
import { add } from '~/core/util/decimal';
import { createdAt } from '~/tykit/biz/orders/createdAt';

/** An order that waits to be paid. */
export interface OrderTipItem {
  key: 'orderTips';
  id: string;
  /** Of its first goods. */
  pic?: string;
  orderTimeOut?: string;
  createTime?: string;
  /** What has been taken off; null: nothing. */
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

/** What the buyer is reminded of: first what he has to pay, then what is on its way. */
export const remindersOf = (orders: readonly AwaitingOrder[] = [], parcels: readonly LogisticsLog[] = []) => [
  ...orders.map(orderTip),
  ...parcels,
];

/** What has happened to a parcel, by the server's code. */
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
