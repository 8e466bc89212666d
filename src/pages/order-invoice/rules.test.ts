import type { CustomerInvoiceVO } from '~/api/records/customers';
import { startChoices } from '~/tykit/biz/checkout/choices';
import { titlesOf } from '~/tykit/biz/invoice/titles';
import { startForm, withInvoice, withoutInvoice } from './rules';

const vat = { customerInvoiceId: 1, invoiceStyle: 0, checkState: 1, companyName: '云栖科技' };
const person = { customerInvoiceId: 2, invoiceStyle: 1, companyName: '林小满' };
const company = {
  customerInvoiceId: 3,
  invoiceStyle: 2,
  companyName: '云栖科技',
  taxpayerNumber: '91330106MA2B0K9X3T',
};
const projects = [
  { projectId: 'p1', projectName: '办公用品', projectUpdateTime: '2026-06-01 09:00:00' },
  { projectId: 'p2', projectName: '明细' },
];
const choice = startChoices({ supplier: { storeId: 1, supplierId: 1 } } as never);

test.each<[string, CustomerInvoiceVO[], string, string]>([
  ['titles of all kinds', [vat, person, company], 'invoice_common', 'invoice_common_person'],
  ['only a company', [company], 'invoice_common', 'invoice_common_enterprise'],
  ['only a VAT qualification', [vat], 'invoice_increment', 'invoice_common_enterprise'],
  ['no title', [], 'invoice_increment', 'invoice_common_enterprise'],
])(
  'for a buyer with %s the form begins with an invoice that he can have',
  (_, titles, invoiceType, invoiceCommonType) => {
    expect(startForm(titlesOf(titles), projects, undefined)).toMatchObject({ invoiceType, invoiceCommonType });
  },
);

test.each<[string, Partial<ReturnType<typeof startForm>>]>([
  ['a company', { invoiceCommonType: 'invoice_common_enterprise', commonCheckProjectId: 'p1' }],
  ['a person', { invoiceCommonType: 'invoice_common_person', commonCheckProjectId: 'p2' }],
  ['a VAT qualification', { invoiceType: 'invoice_increment' }],
])('an invoice to %s is restored as it was chosen', (_, chosen) => {
  const titles = titlesOf([vat, person, company]);
  const form = { ...startForm(titles, projects, undefined), ...chosen };
  const { invoice } = withInvoice(choice, form, titles, projects);
  expect(startForm(titles, projects, invoice)).toMatchObject(chosen);
});

test('a VAT invoice lists the details and keeps the fields of ordinary invoices', () => {
  const titles = titlesOf([vat, company]);
  const ordinary = withInvoice(choice, startForm(titles, projects, undefined), titles, projects);
  const form = { ...startForm(titles, projects, undefined), invoiceType: 'invoice_increment' as const };
  const special = withInvoice(ordinary, form, titles, projects);
  expect(special).toMatchObject({ VATInvoice: vat, invoice: { type: 1, projectKey: 'p2', title: '云栖科技' } });
  expect(withoutInvoice(special).invoice).toMatchObject({ type: -1, title: '', projectKey: '' });
});

test('a store without its own descriptions writes the details', () => {
  const titles = titlesOf([person]);
  expect(withInvoice(choice, startForm(titles, [], undefined), titles, []).invoice).toMatchObject({
    flag: 0,
    title: '林小满',
    projectName: '明细',
  });
});
