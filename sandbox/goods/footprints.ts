import { held, type Mall } from '../mall';
import type { Customer } from '../people';

const THREE_MONTHS = 92 * 24 * 3_600_000;

interface Footprint {
  id: string;
  goodsInfoId: string;
  time: number;
}
/** Goods that customers have looked at: the latest view of each SKU, the newest first. */
const all = held(() => ({ lists: new Map<string, Footprint[]>(), number: 0 }));
export function footprints(mall: Mall) {
  const { lists } = all(mall);
  return {
    of: ({ customerId }: Customer) =>
      (lists.get(customerId) ?? []).filter(({ time }) => time > mall.now() - THREE_MONTHS),
    view({ customerId }: Customer, goodsInfoId: string): void {
      const number = ++all(mall).number;
      const others = (lists.get(customerId) ?? []).filter((footprint) => footprint.goodsInfoId !== goodsInfoId);
      lists.set(customerId, [{ id: `f${number}`, goodsInfoId, time: mall.now() }, ...others]);
    },
    forget: ({ customerId }: Customer, ids: string[]) =>
      void lists.set(
        customerId,
        (lists.get(customerId) ?? []).filter(({ id }) => !ids.includes(id)),
      ),
  };
}
