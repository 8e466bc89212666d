import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import InvoiceList from '~/src/pages/invoice-list';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, pass, world } from '~/test/world';
import UserAccount from '../user-account';
import UserFinance from './index';

beforeEach(logIn);

test('finance e-mails are offered with payments by the enterprise UnionPay', async () => {
  openScreen(UserFinance, {}, 'UserFinance');
  for (const text of ['财务邮箱', '银行账户', '发票管理']) fireEvent.press(await screen.findByText(text));
  expect(world.opened.map(({ routeName }) => routeName)).toEqual(['UserEmail', 'UserAccount', 'InvoiceList']);
});

test('finance e-mails are hidden while that gateway is closed', async () => {
  world.sandbox.fail('/pay/queryUnionB2bConfig', { code: 'K000000', context: { payGateway: { isOpen: 0 } } });
  openScreen(UserFinance, {}, 'UserFinance');
  await pass(50);
  expect(asked()).toHaveLength(1);
  expect(screen.queryByText('财务邮箱')).toBeNull();
});

test.each([
  ['invoice title', InvoiceList, '/customer/invoice', '添加发票抬头', 'AddInvoice'],
  ['bank account', UserAccount, '/customer/accountList', '新增银行账户', 'UserAccountEdit'],
])(
  'a customer without %s can add the first, even if the mall refuses the empty list',
  async (_name, Screen, path, add, routeName) => {
    world.sandbox.fail(`GET ${path}`, { code: 'K000003', message: '该数据不存在' });
    openScreen(Screen);
    fireEvent.press(await screen.findByText(add));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName }]));
  },
);
