import type { Mall } from '../mall';
import type { Receipt } from './receipts';

/** What is paid at the cashier, as things stand. */
export interface Bill {
  isPaid: boolean;
  amount: number;
  /** Where the movement of the buyer's money is to name something else than the bill. */
  orderNo?: string;
  /** Credit is not repaid by credit. */
  takesNoCredit?: true;
  /** Refuses what may not be paid now. */
  check?(): void;
  /** An outside app is to pay it. */
  handOver?(payChannelType: string): void;
  pay(how: Receipt['how']): void;
}
/** Finds a bill by its number; only the customer's own, where one is named. */
type Find = (mall: Mall, id: string, customerId?: string) => Bill | undefined;

const kinds: Find[] = [];

/** Lets the cashier take money for something that is no order. */
export const takeMoneyFor = (find: Find): void => void kinds.push(find);

export function otherBill(...asked: Parameters<Find>): Bill | undefined {
  for (const find of kinds) {
    const bill = find(...asked);
    if (bill) return bill;
  }
  return undefined;
}
