import { held, type Mall, refuse } from '../mall';
import type { Customer } from '../people';

export interface Line {
  goodsInfoId: string;
  count: number;
  /** The promotion that the buyer chose among those of the SKU. */
  marketingId?: number;
  /** The SKU's price when it was put in. */
  firstPurchasePrice: number;
}

/** Customers' carts, by customer id. The newest line comes first. */
const all = held(() => new Map<string, Line[]>());
export const carts = (mall: Mall) => ({
  of: ({ customerId }: Customer): Line[] => all(mall).get(customerId) ?? [],
  set: ({ customerId }: Customer, next: Line[]) => void all(mall).set(customerId, next),
});

/** Reads the number of pieces from a request. */
export function countOf(value: unknown): number {
  const count = Number(value);
  return Number.isInteger(count) && count > 0 ? count : refuse('K000009', '商品数量有误');
}

/** A cart line as a guest's device sends it. */
export interface GuestLine {
  goodsInfoId: string;
  goodsNum?: number;
  buyCount?: number;
}

/** Pieces of each SKU in the cart: the customer's own cart, or the one that a guest sends along. */
export function buyCounts(mall: Mall, me: Customer | undefined, guest: unknown): Map<string, number> {
  if (me)
    return new Map(
      carts(mall)
        .of(me)
        .map(({ goodsInfoId, count }) => [goodsInfoId, count]),
    );
  const sent = Array.isArray(guest) ? (guest as GuestLine[]) : [];
  return new Map(sent.map(({ goodsInfoId, goodsNum, buyCount }) => [String(goodsInfoId), goodsNum ?? buyCount ?? 1]));
}
