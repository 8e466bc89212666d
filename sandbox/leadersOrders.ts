import { cents } from './amounts';
import { isSold } from './distribution';
import type { Mall } from './mall';
import type { Customer } from './people';
import { paidFor } from './trade/receipts';
import { leadersCommission, type Trade, tradesOf } from './trade/trades';

/** What neighbours have ordered through a leader, in one activity or in all, the newest first. */
export const leadersOrders = (mall: Mall, { customerId }: Pick<Customer, 'customerId'>, activityId = ''): Trade[] =>
  tradesOf(mall).filter(
    ({ community }) => community?.leaderId === customerId && (!activityId || community.activityId === activityId),
  );

/** Those that they have paid for: only these count in his figures. */
export const boughtThrough = (...orders: Parameters<typeof leadersOrders>): Trade[] =>
  leadersOrders(...orders).filter(isSold);

interface Brought {
  orders: number;
  /** Yuan that neighbours have paid, and not been paid back. */
  total: number;
  /** Yuan that have reached the leader: nothing before the goods are handed over. */
  commission: number;
}

/** What they have brought him: those that he has helped to sell, or those that he only hands out. */
export function broughtBy(mall: Mall, me: Customer, isAssisted: boolean): Brought {
  const paid = boughtThrough(mall, me).filter(({ community }) => community?.isAssisted === isAssisted);
  const all = (amount: (trade: Trade) => number) => cents(paid.reduce((sum, trade) => sum + amount(trade), 0));
  return {
    orders: paid.length,
    total: all(paidFor),
    commission: all((trade) => (trade.tradeState.flowState === 'COMPLETED' ? leadersCommission(trade) : 0)),
  };
}
