import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { answerAlert, emitted, logIn, world } from '~/test/world';
import EditInvoice from './index';

beforeEach(logIn);

const goneBack = () => waitFor(() => expect(emitted('router: back')).toHaveLength(1));

test('the checkout learns of a changed title, and the other fields are sent back unchanged', async () => {
  openScreen(EditInvoice, { customerInvoiceId: 3, isFromApply: true }, 'EditInvoice');
  fireEvent.changeText(await screen.findByDisplayValue('杭州云栖科技有限公司'), '云栖科技');
  expect(screen.queryByText('删除')).toBeNull();
  fireEvent.press(screen.getByText('提交'));
  await goneBack();
  expect(await storage.get(cache.UPDATE_INVOICE_INFO_ID)).toBe('3');
  expect(world.sandbox.calls.findLast(({ url }) => url.startsWith('/customer/invoice'))?.body).toMatchObject({
    customerInvoiceId: 3,
    companyName: '云栖科技',
    bankNo: '3301040160001234567',
  });
});

test('a title is deleted after a confirmation', async () => {
  openScreen(EditInvoice, { customerInvoiceId: 2 }, 'EditInvoice');
  await screen.findByText('普通发票-个人');
  fireEvent.press(screen.getByText('删除'));
  expect(world.alerts).toEqual(['删除 删除该发票抬头？']);
  await answerAlert('确定');
  await goneBack();
  const { context } = await ask('GET /customer/invoice');
  expect(context?.customerInvoiceVOList).toHaveLength(2);
});

test('a bank account number is shown in groups of four, can be edited in the middle, and is saved without blanks', async () => {
  openScreen(EditInvoice, { customerInvoiceId: 1 }, 'EditInvoice');
  const number = await screen.findByDisplayValue('3301 0401 6000 1234 567');
  fireEvent.changeText(number, '3301 041 6000 1234 567');
  fireEvent.changeText(number, '3301 0421 6000 1234 567');
  expect(screen.queryByText('删除')).toBeNull();
  fireEvent.press(screen.getByText('提交'));
  await goneBack();
  const { context } = await ask('GET /customer/invoiceInfo/id/:customerInvoiceId', { customerInvoiceId: 1 });
  expect(context).toMatchObject({ bankNo: '3301042160001234567', checkState: 0 });
});
