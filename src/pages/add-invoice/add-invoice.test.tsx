import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import AddInvoice from './index';
import { possible, refusedKinds } from './offer';

beforeEach(logIn);

const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const submit = () => fireEvent.press(screen.getByText('提交'));
const titles = async () => (await ask('GET /customer/invoice')).context?.customerInvoiceVOList ?? [];

test('a new buyer adds a company, and is told about missing details', async () => {
  session.token = world.sandbox.login('13987654321');
  openScreen(AddInvoice, {}, 'AddInvoice');
  fireEvent.press(await screen.findByText('单位'));
  type('请输入发票抬头', '明远餐饮');
  submit();
  await waitFor(() => expect(world.tips).toEqual(['请填写纳税人识别号']));
  type('请输入正确的纳税人识别号', '91330106MA2B0K9X3T');
  submit();
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await titles()).toMatchObject([{ invoiceStyle: 2, companyName: '明远餐饮' }]);
  expect(await storage.get(cache.UPDATE_INVOICE_INFO_ID)).toBeNull();
});

test('a new buyer sees what a VAT title requires, with an example', async () => {
  session.token = world.sandbox.login('13987654321');
  openScreen(AddInvoice, {}, 'AddInvoice');
  fireEvent.press(await screen.findByText('增值税专用发票'));
  type('请按营业执照填写', '明远餐饮');
  type('请输入纳税人识别号', '91330106MA2B0K9X3T');
  type('请输入注册电话', '0571-88886666');
  type('请输入注册地址', '文三路90号');
  type('请输入银行基本户号', '33010401600');
  screen.getByDisplayValue('3301 0401 600');
  type('请输入开户行', '工商银行');
  submit();
  await waitFor(() => expect(world.tips).toEqual(['请上传营业执照']));
  fireEvent.press(screen.getByLabelText('营业执照示例'));
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.queryByLabelText('关闭')).toBeNull();
});

test('the checkout gets a title of the kind that it has asked for, once', async () => {
  openScreen(AddInvoice, { invoiceType: 'invoice_common', invoiceCommonType: 'invoice_common_person' }, 'AddInvoice');
  await screen.findByRole('radio', { name: '单位', disabled: true });
  type('请输入发票抬头', '林建国');
  world.sandbox.fail('POST /customer/invoice', 'lost answer', 1);
  submit();
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  submit();
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect((await titles()).filter(({ companyName }) => companyName === '林建国')).toHaveLength(1);
  expect(await storage.get(cache.UPDATE_INVOICE_INFO_ID)).toBeTruthy();
});

const many = (invoiceStyle: number, length: number) => Array.from({ length }, () => ({ invoiceStyle }));

test.each([
  ['no', [], 'invoice_common', 'invoice_common_person'],
  ['10 personal', many(1, 10), 'invoice_common', 'invoice_common_enterprise'],
  ['10 personal and 10 company', [...many(1, 10), ...many(2, 10)], 'invoice_increment', 'invoice_common_enterprise'],
])('a buyer with %s titles can add the kinds that are left', (_, all, invoiceType, invoiceCommonType) => {
  const first = { invoiceType: 'invoice_common', invoiceCommonType: 'invoice_common_person' } as const;
  expect(possible(first, refusedKinds(all, {}))).toEqual({ invoiceType, invoiceCommonType });
});
