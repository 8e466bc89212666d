import type { CustomerInvoiceVO, DeliveryAddressVO, InvoiceProjectListVO } from '~/api/records/customers';
import { DETAILS, type OrderConfirmItem } from '~/tykit/biz/checkout/choices';
import type { InvoiceKind, TitleKind, Titles } from '~/tykit/biz/invoice/titles';

const APPROVED = 1;

/** Whether the buyer has a title for this kind of invoice. */
export function isPossible(titles: Titles, kind: InvoiceKind | TitleKind): boolean {
  if (kind === 'invoice_increment') return titles.invoice_increment.checkState === APPROVED;
  if (kind !== 'invoice_common') return titles[kind].length > 0;
  return titles.invoice_common_person.length + titles.invoice_common_enterprise.length > 0;
}

export interface InvoiceForm {
  invoiceType: InvoiceKind;
  invoiceCommonType: TitleKind;
  /** Id of the title for an ordinary invoice. At first it is the first title. */
  invoice_checked: string;
  commonCheckProjectId: string;
}

/** The form's first content: the invoice that was chosen before, or else a kind for which the buyer has titles. */
export function startForm(
  titles: Titles,
  projects: readonly InvoiceProjectListVO[],
  before: OrderConfirmItem['invoice'] | undefined,
): InvoiceForm {
  const form: InvoiceForm = {
    invoiceType: isPossible(titles, 'invoice_common') ? 'invoice_common' : 'invoice_increment',
    invoiceCommonType: isPossible(titles, 'invoice_common_person')
      ? 'invoice_common_person'
      : 'invoice_common_enterprise',
    invoice_checked: '',
    commonCheckProjectId: projects[0]?.projectId ?? DETAILS.projectId,
  };
  if (before?.type === 1) return { ...form, invoiceType: 'invoice_increment' };
  if (before?.type !== 0) return form;
  return {
    invoiceType: 'invoice_common',
    invoiceCommonType: Number(before.flag) === 0 ? 'invoice_common_person' : 'invoice_common_enterprise',
    invoice_checked: String(before.customerInvoiceId ?? ''),
    commonCheckProjectId:
      projects.find(({ projectId }) => projectId === before.projectKey)?.projectId ?? form.commonCheckProjectId,
  };
}

export function chosenTitle(
  titles: Titles,
  { invoiceCommonType, invoice_checked }: Pick<InvoiceForm, 'invoiceCommonType' | 'invoice_checked'>,
): CustomerInvoiceVO | undefined {
  const ofKind = titles[invoiceCommonType];
  return ofKind.find(({ customerInvoiceId }) => String(customerInvoiceId) === invoice_checked) ?? ofKind[0];
}

/** The store's choices with this invoice. Fields for other kinds of invoices stay unchanged. */
export function withInvoice(
  choice: OrderConfirmItem,
  form: InvoiceForm,
  titles: Titles,
  projects: readonly InvoiceProjectListVO[],
): OrderConfirmItem {
  const project = projects.find(({ projectId }) => projectId === form.commonCheckProjectId);
  if (form.invoiceType === 'invoice_increment') {
    // VAT invoices always list the details.
    const details = projects.find(({ projectName }) => projectName === DETAILS.projectName) ?? project ?? DETAILS;
    const { invoiceStyle } = titles.invoice_increment;
    return {
      ...choice,
      VATInvoice: titles.invoice_increment,
      invoice: {
        ...choice.invoice,
        type: 1,
        invoiceStyle,
        projectKey: details.projectId,
        projectName: details.projectName,
        projectUpdateTime: null,
      },
    };
  }
  const title = chosenTitle(titles, form) ?? {};
  const { projectId, projectName, projectUpdateTime }: InvoiceProjectListVO = project ?? DETAILS;
  return {
    ...choice,
    invoice: {
      ...choice.invoice,
      type: 0,
      flag: form.invoiceCommonType === 'invoice_common_person' ? 0 : 1,
      title: title.companyName,
      identification: title.taxpayerNumber,
      customerInvoiceId: title.customerInvoiceId,
      invoiceStyle: title.invoiceStyle,
      projectKey: projectId,
      projectName,
      projectUpdateTime,
    },
  };
}

/** The store's choices without an invoice. */
export const withoutInvoice = (choice: OrderConfirmItem): OrderConfirmItem => ({
  ...choice,
  sperator: false,
  defaultInvoiceAddr: {},
  invoice: {
    ...choice.invoice,
    type: -1,
    title: '',
    identification: '',
    projectKey: '',
    projectName: '',
    projectUpdateTime: null,
    customerInvoiceId: '',
    invoiceStyle: undefined,
  },
});

/** The store's choices with the invoice's address. */
export const sentTo = (
  choice: OrderConfirmItem,
  sperator: boolean,
  own: Partial<DeliveryAddressVO>,
  delivery: Partial<DeliveryAddressVO>,
): OrderConfirmItem => ({ ...choice, sperator, defaultInvoiceAddr: sperator ? own : delivery });
