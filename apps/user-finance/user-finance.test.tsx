import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, pass, world } from '~/test/world';
import UserFinance from './index';

beforeEach(logIn);

test('finance e-mails are for who can pay by the enterprise UnionPay', async () => {
  openScreen(UserFinance, {}, 'UserFinance');
  for (const text of ['财务邮箱', '银行账户', '发票管理']) fireEvent.press(await screen.findByText(text));
  expect(world.opened.map(({ routeName }) => routeName)).toEqual(['UserEmail', 'UserAccount', 'InvoiceList']);
});

test('while that gateway is closed there are none', async () => {
  world.sandbox.fail('/pay/queryUnionB2bConfig', { code: 'K000000', context: { payGateway: { isOpen: 0 } } });
  openScreen(UserFinance, {}, 'UserFinance');
  await pass(50);
  expect(asked()).toHaveLength(1);
  expect(screen.queryByText('财务邮箱')).toBeNull();
});
