import type { CustomerInvoiceVO } from '~/api/records/customers';

/** An ordinary invoice, or a special VAT invoice. */
export type InvoiceKind = 'invoice_common' | 'invoice_increment';
/** The recipient of an ordinary invoice: a person or a company. */
export type TitleKind = 'invoice_common_person' | 'invoice_common_enterprise';

export const invoiceKinds: [InvoiceKind, string][] = [
  ['invoice_common', '普通发票'],
  ['invoice_increment', '增值税专用发票'],
];
export const titleKinds: [TitleKind, string][] = [
  ['invoice_common_person', '个人'],
  ['invoice_common_enterprise', '单位'],
];

/** The server's values of `invoiceStyle`. */
export const VAT = 0;
export const PERSON = 1;
export const COMPANY = 2;
export const styleNames: Record<number, string> = {
  [VAT]: '增值税专用发票',
  [PERSON]: '普通发票-个人',
  [COMPANY]: '普通发票-单位',
};

/** The most titles that a buyer may have for persons, and again for companies. */
export const MOST_TITLES = 10;

/** The buyer's invoice titles by kind. */
export interface Titles {
  invoice_increment: CustomerInvoiceVO;
  invoice_common_person: readonly CustomerInvoiceVO[];
  invoice_common_enterprise: readonly CustomerInvoiceVO[];
}

export function titlesOf(all: readonly CustomerInvoiceVO[]): Titles {
  const ofStyle = (style: number) => all.filter(({ invoiceStyle }) => invoiceStyle === style);
  const [vat = {}] = ofStyle(VAT);
  return {
    invoice_increment: vat,
    invoice_common_person: ofStyle(PERSON),
    invoice_common_enterprise: ofStyle(COMPANY),
  };
}

export const hasVat = ({ invoice_increment }: Titles): boolean => invoice_increment.customerInvoiceId !== undefined;
