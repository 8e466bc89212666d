import { held, type Mall } from '../mall';
import type { Customer } from '../people';

/** Ids of customers' favourite SKUs, the newest first. */
const all = held(() => new Map<string, string[]>());
export function favourites(mall: Mall) {
  const lists = all(mall);
  const of = ({ customerId }: Customer) => lists.get(customerId) ?? [];
  return {
    of,
    has: (customer: Customer, goodsInfoId: string) => of(customer).includes(goodsInfoId),
    set: (customer: Customer, goodsInfoIds: string[]) => void lists.set(customer.customerId, goodsInfoIds),
  };
}
