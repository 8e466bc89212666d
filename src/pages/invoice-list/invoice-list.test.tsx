import { fireEvent, screen } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import InvoiceList from './index';

const ADD = '添加发票抬头';
const addPerson = (companyName: string) => ask('POST /customer/invoice', { body: { invoiceStyle: 1, companyName } });

beforeEach(logIn);

test('a refused VAT title shows the reason, and a new title is listed when the buyer returns', async () => {
  world.sandbox.control('judge a VAT title', { checkState: '2', rejectReason: '营业执照不清晰' });
  const { leave, comeBack } = openScreen(InvoiceList, {}, 'InvoiceList');
  await screen.findByText('营业执照不清晰');
  screen.getByText('已驳回');
  fireEvent.press(screen.getByText(ADD));
  fireEvent.press(screen.getByLabelText('修改林小满'));
  expect(world.opened).toEqual([{ routeName: 'AddInvoice' }, { routeName: 'EditInvoice', customerInvoiceId: 2 }]);
  leave();
  await addPerson('林建国');
  await comeBack();
  await screen.findByText('林建国');
});

test("a buyer with the largest number of titles is told that he can't add more", async () => {
  const all = Array.from({ length: 21 }, (_, at) => ({ customerInvoiceId: at + 1, invoiceStyle: at % 10 ? 1 : 2 }));
  const context = { customerInvoiceVOList: [{ customerInvoiceId: 99, invoiceStyle: 0, checkState: 0 }, ...all] };
  world.sandbox.fail('GET /customer/invoice', { code: 'K000000', context });
  openScreen(InvoiceList, {}, 'InvoiceList');
  await screen.findByText('审核中');
  fireEvent.press(screen.getByText(ADD));
  expect([world.tips, world.opened]).toEqual([['发票抬头已达到上限，不可新增'], []]);
});
