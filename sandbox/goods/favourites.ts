import { held } from '../mall';
import type { Customer } from '../people';

/** SKUs that customers marked as favourites, newest first. */
export const favourites = held(() => {
  const lists = new Map<string, string[]>();
  const of = ({ customerId }: Customer) => lists.get(customerId) ?? [];
  return {
    of,
    has: (customer: Customer, goodsInfoId: string) => of(customer).includes(goodsInfoId),
    set: (customer: Customer, goodsInfoIds: string[]) => void lists.set(customer.customerId, goodsInfoIds),
  };
});
