import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, world } from '~/test/world';
import { addressFault } from './address';
import UserEmail from './index';

const ADDRESS = 'finance@example.com';
const add = (emailAddress: string) =>
  ask('POST /customer/email', { body: { customerEmailId: '', customerId: '', emailAddress } });
const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('输入邮箱账号'), text);
const confirm = () => fireEvent.press(screen.getByText('确定'));

beforeEach(logIn);

test('the dialog stays open until the mall accepts the address', async () => {
  openScreen(UserEmail, {}, 'UserEmail');
  fireEvent.press(await screen.findByText('新增财务邮箱'));
  confirm();
  await screen.findByText('请输入邮箱地址');
  type(ADDRESS);
  expect(screen.queryByText('请输入邮箱地址')).toBeNull();
  world.sandbox.fail('/customer/email', { code: 'K1', message: '邮箱不可用' }, 1);
  confirm();
  await waitFor(() => expect(world.tips).toEqual(['邮箱不可用']));
  screen.getByDisplayValue(ADDRESS);
  confirm();
  await screen.findByText(ADDRESS);
  expect(screen.queryByText('取消')).toBeNull();
});

test('an address can be changed and deleted, and a refusal is reported', async () => {
  await add(ADDRESS);
  openScreen(UserEmail, {}, 'UserEmail');
  fireEvent.press(await screen.findByLabelText(`编辑${ADDRESS}`));
  type('pay@example.com');
  confirm();
  await screen.findByText('pay@example.com');
  world.sandbox.fail('DELETE /customer/email/:id', { code: 'K1', message: '不行' }, 1);
  for (const _ of ['refused', 'done']) {
    fireEvent.press(screen.getByText('删除'));
    await answerAlert('确定');
  }
  await waitFor(() => expect(world.tips).toEqual(['编辑成功!', '不行', '删除成功']));
  await waitFor(() => expect(screen.queryByText('pay@example.com')).toBeNull());
});

test('no more than five addresses can be added', async () => {
  for (const name of ['a', 'b', 'c', 'd', 'e']) await add(`${name}@example.com`);
  openScreen(UserEmail, {}, 'UserEmail');
  await screen.findByText('e@example.com');
  expect(screen.queryByText('新增财务邮箱')).toBeNull();
});

test.each([
  ['a.b-c_1@mail.example.com', true],
  [' a@example.com', false],
  ['a@example.c', false],
  ['a@example.store', false],
  ['a@@example.com', false],
  ['a.@example.com', false],
  ['  ', false],
])('whether "%s" is a valid address: %s', (text, isRight) => expect(!addressFault(text)).toBe(isRight));
