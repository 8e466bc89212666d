import type { FreightVO } from '~/api/records/checkout';
import { freightQuestion } from './freight';
import type { CheckoutState } from './state';

/** Freight and coupons depend on each other's amounts. After so many rounds they no longer change. */
const ROUNDS = 4;

/** Each step gets the order as the steps before it have left it, and gives the values that it changes. */
interface Steps<Order> {
  /** Absent when no answer came. */
  askFreight: (order: Order) => Promise<readonly FreightVO[] | undefined>;
  /** Coupons and points. */
  reduce: (order: Order) => Promise<Partial<Order>>;
  /** Cards pay a part of what is left after coupons and points. */
  payByCards: (order: Order) => Promise<Partial<Order>>;
}

/** Works out what an order costs. Gives nothing when a later pricing has begun meanwhile. */
export async function priceOrder<Order extends CheckoutState>(
  begun: Order,
  { askFreight, reduce, payByCards }: Steps<Order>,
  isLate: () => boolean,
): Promise<Partial<Order> | undefined> {
  let order = begun;
  let found: Partial<Order> = {};
  const take = (values: Partial<Order>) => {
    found = { ...found, ...values };
    order = { ...order, ...values };
  };
  let asked: string | undefined;
  for (let round = 0; round < ROUNDS; round += 1) {
    const question = JSON.stringify(freightQuestion(order) ?? '');
    if (question === asked) break;
    asked = question;
    const freights = await askFreight(order);
    if (isLate()) return undefined;
    const isKnown = round > 0 && JSON.stringify(freights) === JSON.stringify(order.freights);
    if (isKnown) break;
    if (freights) take({ freights } as Partial<Order>);
    take(await reduce(order));
    if (isLate()) return undefined;
  }
  take(await payByCards(order));
  take({ isPriced: true } as Partial<Order>);
  return isLate() ? undefined : found;
}
