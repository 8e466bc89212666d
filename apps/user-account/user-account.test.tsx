import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, world } from '~/test/world';
import UserAccountEdit from '../user-account-edit';
import UserAccount from './index';

const add = (customerAccountNo: string) =>
  ask('POST /customer/account', {
    body: { customerAccountId: '', customerBankName: '工商银行', customerAccountName: '云栖', customerAccountNo },
  });
const ADD = '新增银行账户';

beforeEach(logIn);

test('a new account is entered in two visits, saved without blanks, and shown in groups of four', async () => {
  const first = openScreen(UserAccountEdit, { add: true, accountId: '-1' }, 'UserAccountEdit');
  fireEvent.changeText(screen.getByPlaceholderText('请输入您开户行的名称'), '  ');
  fireEvent.press(screen.getByText('保存'));
  await waitFor(() => expect(world.tips).toEqual(['请填写开户行']));
  fireEvent.changeText(screen.getByPlaceholderText('请输入您开户行的名称'), '招商银行');
  fireEvent.changeText(screen.getByPlaceholderText('请输入您的账户名称'), '云栖');
  first.unmount();
  const { unmount } = openScreen(UserAccountEdit, { add: true, accountId: '-1' }, 'UserAccountEdit');
  screen.getByDisplayValue('云栖');
  fireEvent.changeText(screen.getByPlaceholderText('请输入您的账号'), '6225 8802 12');
  fireEvent.press(screen.getByText('保存'));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  const { context } = await ask('GET /customer/accountList');
  expect(context).toMatchObject([{ customerAccountNo: '6225880212' }]);
  unmount();
  openScreen(UserAccount, {}, 'UserAccount');
  await screen.findByText('6225 8802 12');
});

test('an empty list offers to add an account, a full one does not', async () => {
  const { leave, comeBack } = openScreen(UserAccount, {}, 'UserAccount');
  await screen.findByText('暂无银行账户哦');
  screen.getByText('银行卡');
  fireEvent.press(screen.getByText(ADD));
  expect(world.opened).toEqual([{ routeName: 'UserAccountEdit', add: true, accountId: '-1' }]);
  leave();
  for (const number of ['1', '2', '3', '4', '5']) await add(number);
  await comeBack();
  await screen.findByText('银行账户');
  fireEvent.press(screen.getByText(ADD));
  expect([world.tips, world.opened.length]).toEqual([['最多可添加5条银行账户信息'], 1]);
});
