import { cents } from '../amounts';
import { book } from '../ledgers';
import type { Mall } from '../mall';
import type { Trade } from './trades';

/** The server's code for refunds on the customer's account. */
export const REFUNDED = 7;

/** A payment received for an order. */
export interface Receipt {
  time: number;
  how: '余额支付' | '授信支付' | '线下支付' | '第三方支付' | '无需支付';
  amount: number;
  /** Yuan of it that were refunded. */
  givenBack: number;
  /** The buyer has repaid the credit that he used for it. */
  isRepaid?: boolean;
}

/** Yuan paid for an order, without refunds. */
export const paidFor = ({ receipts }: Pick<Trade, 'receipts'>): number =>
  cents(receipts.reduce((all, { amount, givenBack }) => all + amount - givenBack, 0));

/** Refunds money the way it was paid, the last payment first: to balance or credit, or by the outside app. */
export function payBack(mall: Mall, trade: Trade, amount: number, reference: { returnOrderNo?: string }): void {
  let left = amount;
  for (const receipt of trade.receipts.toReversed()) {
    const part = cents(Math.min(left, receipt.amount - receipt.givenBack));
    const isOwed = receipt.how === '授信支付' && !receipt.isRepaid;
    const money = isOwed ? 'credit' : ['余额支付', '授信支付'].includes(receipt.how) ? 'balance' : undefined;
    if (money && part > 0)
      book(mall, money, trade.customerId, {
        amount: part,
        serviceType: REFUNDED,
        reference: { orderNo: trade.id, ...reference },
      });
    receipt.givenBack = cents(receipt.givenBack + part);
    left = cents(left - part);
  }
}
