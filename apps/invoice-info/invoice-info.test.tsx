import { screen } from '@testing-library/react-native';
import type { TradeInvoiceVO } from '~/api/records/trade';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import InvoiceInfo from './index';

beforeEach(logIn);

const to = { projectName: '明细', contacts: '林小满', phone: '', address: '文三路90号' };

test.each<[string, TradeInvoiceVO, string[], string[]]>([
  ['a person', { type: 0, generalInvoice: { title: '林小满', flag: 0 } }, ['普通发票', '林小满'], ['纳税人识别号']],
  ['a company without a tax number', { type: 0, generalInvoice: { title: '云栖', flag: 1 } }, ['云栖', '无'], []],
  ['a VAT title', { type: 1, specialInvoice: { account: '3301' } }, ['增值税专用发票', '3301'], ['发票抬头']],
])('an invoice to %s', async (_, invoice, shown, absent) => {
  world.sandbox.fail('/trade/invoice/O1/0', { code: 'K000000', context: { ...to, ...invoice } });
  openScreen(InvoiceInfo, { tid: 'O1' }, 'InvoiceInfo');
  await screen.findByText('林小满  文三路90号');
  for (const text of shown) screen.getByText(text);
  for (const text of absent) expect(screen.queryByText(text)).toBeNull();
});
