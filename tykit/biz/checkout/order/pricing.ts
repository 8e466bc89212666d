import type { FreightVO } from '~/api/records/checkout';
import { freightQuestion } from './freight';
import type { CheckoutState } from './state';

/** Freight and coupons depend on each other's amounts, which no longer change after so many rounds. */
const ROUNDS = 4;

/** Each step gets the order with the changes of the steps before it, and returns the values that it changes. */
interface Steps<Order> {
  /** Absent when the request failed. */
  askFreight: (order: Order) => Promise<readonly FreightVO[] | undefined>;
  /** Applies coupons and points. */
  reduce: (order: Order) => Promise<Partial<Order>>;
  /** Lets cards pay a part of the amount that coupons and points leave. */
  payByCards: (order: Order) => Promise<Partial<Order>>;
}

/** Calculates the price of an order. Returns nothing when a later calculation has begun in the meantime. */
export async function priceOrder<Order extends CheckoutState>(
  unpriced: Order,
  { askFreight, reduce, payByCards }: Steps<Order>,
  isLate: () => boolean,
): Promise<Partial<Order> | undefined> {
  let order = unpriced;
  let changes: Partial<Order> = {};
  const take = (values: Partial<Order>) => {
    changes = { ...changes, ...values };
    order = { ...order, ...values };
  };
  let lastQuestion: string | undefined;
  for (let round = 0; round < ROUNDS; round += 1) {
    const question = JSON.stringify(freightQuestion(order) ?? '');
    if (question === lastQuestion) break;
    lastQuestion = question;
    const freights = await askFreight(order);
    if (isLate()) return undefined;
    const isUnchanged = round > 0 && JSON.stringify(freights) === JSON.stringify(order.freights);
    if (isUnchanged) break;
    if (freights) take({ freights } as Partial<Order>);
    take(await reduce(order));
    if (isLate()) return undefined;
  }
  take(await payByCards(order));
  take({ isPriced: true } as Partial<Order>);
  return isLate() ? undefined : changes;
}
