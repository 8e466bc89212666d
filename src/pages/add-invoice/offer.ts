import type { CustomerInvoiceVO } from '~/api/records/customers';
import type { RouteParams } from '~/core/routes';
import { type InvoiceKind, MOST_TITLES, type TitleKind, titlesOf } from '~/tykit/biz/invoice/titles';

type Kind = InvoiceKind | TitleKind;
export interface Choice {
  invoiceType: InvoiceKind;
  invoiceCommonType: TitleKind;
}

const others: Record<Kind, Kind> = {
  invoice_common: 'invoice_increment',
  invoice_increment: 'invoice_common',
  invoice_common_person: 'invoice_common_enterprise',
  invoice_common_enterprise: 'invoice_common_person',
};

/** Kinds that can't be added: the buyer already has the largest number of them, or the checkout needs another kind. */
export function refusedKinds(titles: readonly CustomerInvoiceVO[], params: RouteParams['AddInvoice']): Set<Kind> {
  const refused = new Set<Kind>();
  const { invoice_common_person: persons, invoice_common_enterprise: companies } = titlesOf(titles);
  if (titles.some(({ invoiceStyle }) => invoiceStyle === 0)) refused.add('invoice_increment');
  if (persons.length >= MOST_TITLES) refused.add('invoice_common_person');
  if (companies.length >= MOST_TITLES) refused.add('invoice_common_enterprise');
  for (const kind of [params.invoiceType, params.invoiceCommonType]) if (kind) refused.add(others[kind]);
  if (refused.has('invoice_common_person') && refused.has('invoice_common_enterprise')) refused.add('invoice_common');
  return refused;
}

/** Replaces chosen kinds that are refused by the kind that is left. */
export const possible = ({ invoiceType, invoiceCommonType }: Choice, refused: Set<Kind>): Choice => ({
  invoiceType: refused.has(invoiceType) ? (others[invoiceType] as InvoiceKind) : invoiceType,
  invoiceCommonType: refused.has(invoiceCommonType) ? (others[invoiceCommonType] as TitleKind) : invoiceCommonType,
});
