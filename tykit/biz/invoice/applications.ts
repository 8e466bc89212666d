import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

/** The states of an invoice, by the server's number. */
const states = ['开票中', '已开票', '已取消', '推送中', '开票失败', '红冲中', '已红冲'];

export const invoiceStateText = (state?: number): string => states[state ?? -1] ?? '';

export const ISSUING = 0;
export const CALLED_OFF = 2;
export const FAILED = 4;

/** The only kind of invoice that is issued after the purchase. */
export const ORDINARY = '增值税普通发票';

/** "0": orders that can have an invoice, "1": requested invoices. */
export type InvoiceTab = '0' | '1';

/** Sets the tab that the list of invoices shows when the buyer returns to it. */
export const showNext = (tab: InvoiceTab): Promise<unknown> => storage.set(cache.INVOICE_LIST_KEY, tab);

/** Reads that tab, and then removes it, so that it counts only once. */
export async function tabToShow(): Promise<InvoiceTab | undefined> {
  const tab = await storage.get(cache.INVOICE_LIST_KEY);
  if (tab) await storage.remove(cache.INVOICE_LIST_KEY);
  return tab === '0' || tab === '1' ? tab : undefined;
}
