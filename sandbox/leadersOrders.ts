import { cents } from './amounts';
import { isSold } from './distribution';
import type { Mall } from './mall';
import type { Customer } from './people';
import { paidFor } from './trade/receipts';
import { leadersCommission, type Trade, tradesOf } from './trade/trades';

/** Orders that neighbours have placed through a leader, in one activity or in all, the newest first. */
export const leadersOrders = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>, activityId = ''): Trade[] =>
  tradesOf(mall).filter(
    ({ community }) => community?.leaderId === customerId && (!activityId || community.activityId === activityId),
  );

/** Only paid orders. Unpaid ones don't count in the leader's figures. */
export const boughtThrough = (...orders: Parameters<typeof leadersOrders>): Trade[] =>
  leadersOrders(...orders).filter(isSold);

interface Brought {
  orders: number;
  /** Yuan that neighbours have paid, without refunds. */
  total: number;
  /** The leader's commission in yuan. It is paid when the goods are handed over. */
  commission: number;
}

/** Sums of a leader's orders: either those of activities that he helps to sell, or those that he only hands out. */
export function broughtBy(mall: Mall, me: Customer, isAssisted: boolean): Brought {
  const paid = boughtThrough(mall, me).filter(({ community }) => community?.isAssisted === isAssisted);
  const all = (amount: (trade: Trade) => number) => cents(paid.reduce((sum, trade) => sum + amount(trade), 0));
  return {
    orders: paid.length,
    total: all(paidFor),
    commission: all((trade) => (trade.tradeState.flowState === 'COMPLETED' ? leadersCommission(trade) : 0)),
  };
}
