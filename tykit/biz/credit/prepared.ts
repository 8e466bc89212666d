import type { RepayableTrade } from '~/api/records/credit';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { add } from '~/core/util/decimal';

/** A repayment that the buyer is preparing. It is stored, because he leaves its screen to choose orders. */
export interface Prepared {
  orderIds: readonly string[];
  /** The sum owed for these orders. */
  repayAmount: number;
  repayNotes: string;
  /** 0: in the app, 1: by bank transfer. */
  repayType: 0 | 1;
}
export type Chosen = Pick<Prepared, 'orderIds' | 'repayAmount'>;

/** Large enough for all unpaid orders to come in one page, because "全选" selects all of them. */
export const ALL_OWED = 999;

/** Reduces the chosen orders to those that can still be repaid. */
export function stillOwed(orders: readonly RepayableTrade[], ids: readonly string[]): Chosen {
  const chosen = orders.filter(({ id, canCheckFlag }) => canCheckFlag && ids.includes(id));
  return {
    orderIds: chosen.map(({ id }) => id),
    repayAmount: chosen.reduce((all, { tradePrice }) => add(all, Number(tradePrice.totalPrice ?? 0)), 0),
  };
}

const { ONLINE_RELATED_ORDER, ONLINE_REPAY_NOTE, ONLINE_REPAY_TYPE } = cache;

export const prepared = {
  async read(): Promise<Prepared> {
    const [chosen, note, type] = await Promise.all([
      storage.getJson<Partial<Chosen>>(ONLINE_RELATED_ORDER),
      storage.get(ONLINE_REPAY_NOTE),
      storage.get(ONLINE_REPAY_TYPE),
    ]);
    const { orderIds = [], repayAmount = 0 } = chosen ?? {};
    return { orderIds, repayAmount, repayNotes: note ?? '', repayType: type === '1' ? 1 : 0 };
  },
  keepOrders: (chosen: Chosen) => storage.setJson(ONLINE_RELATED_ORDER, chosen),
  keepNote: (note: string) => storage.set(ONLINE_REPAY_NOTE, note),
  keepType: (type: 0 | 1) => storage.set(ONLINE_REPAY_TYPE, String(type)),
  /** Called when the repayment was sent or given up. */
  forget: () => storage.remove(ONLINE_RELATED_ORDER, ONLINE_REPAY_NOTE, ONLINE_REPAY_TYPE),
};
