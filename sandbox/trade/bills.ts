import type { Mall } from '../mall';
import type { Receipt } from './receipts';

/** Something that the cashier can take money for. */
export interface Bill {
  isPaid: boolean;
  amount: number;
  /** The number to name in the buyer's account statement, if it isn't the bill's. */
  orderNo?: string;
  /** Credit can't be repaid with credit. */
  takesNoCredit?: true;
  /** Refuses if the bill can't be paid now. */
  check?(): void;
  /** Called before the buyer pays in an outside app. */
  handOver?(payChannelType: string): void;
  pay(how: Receipt['how']): void;
}
/** Finds a bill by its number. With `customerId`, only among that customer's bills. */
type Find = (mall: Mall, id: string, customerId?: string) => Bill | undefined;

const kinds: Find[] = [];

/** Lets the cashier take money for bills that are not orders. */
export const takeMoneyFor = (find: Find): void => void kinds.push(find);

export function otherBill(...args: Parameters<Find>): Bill | undefined {
  for (const find of kinds) {
    const bill = find(...args);
    if (bill) return bill;
  }
  return undefined;
}
