import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { digest, people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import { hasTokenOf } from '~/tykit/biz/account/incomplete';
import { typedPhone } from '~/tykit/biz/account/typedPhone';
import Login from './index';

const PHONE = '13987654321';

afterEach(() => void jest.restoreAllMocks());

const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));
const logInNow = () => act(async () => void fireEvent.press(screen.getByTestId('login')));
const customer = () => people(world.sandbox.mall).byAccount(PHONE);

async function byPassword(password = 'mall2027') {
  openScreen(Login);
  await press('我已阅读并同意');
  await press('账号密码登录');
  type('请输入手机号', PHONE);
  type('请输入密码', password);
  await logInNow();
}

test('a refused enterprise ends another customer’s login, and can correct its information', async () => {
  await logIn();
  Object.assign(customer() ?? {}, { enterpriseCheckState: 3, company: {} });
  await byPassword();
  expect(hasTokenOf('c1002')).toBe(true);
});

test('by SMS code: asks for consent, then continues with the visitor’s cart', async () => {
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: known.plain, goodsNum: 2 }]);
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  openScreen(Login);
  type('请输入手机号', PHONE);
  await press('获取验证码');
  type('请输入验证码', world.sandbox.mall.log.at(-1)?.slice(-6) ?? '');
  await logInNow();
  expect(asked()).not.toContain('POST /login/verification');
  await act(async () => alert.mock.calls[0]?.[2]?.find(({ text }) => text === '同意')?.onPress?.());
  await waitFor(() => expect(emitted('router: afterLogin')).toHaveLength(1));
  expect(session.token).toBeTruthy();
  await waitFor(() => expect(asked()).toContainEqual(expect.stringContaining('POST /site/batchAdd')));
});

test('accepts the longest password that can be registered', async () => {
  Object.assign(customer() ?? {}, { passwordDigest: digest('mall2027mall2027mall') });
  await byPassword('mall2027mall2027mall');
  expect(session.token).toBeTruthy();
});

test('the typed number is taken over into the registration', async () => {
  openScreen(Login);
  type('请输入手机号', PHONE);
  await press('新用户注册');
  expect(world.opened).toEqual([{ routeName: 'Register' }]);
  expect(typedPhone.take()).toBe(PHONE);
});

test('a locked account shows its reason and disables the button only for its number', async () => {
  world.sandbox.fail('POST /login', { code: 'K010007', message: '账号已锁定' });
  await byPassword();
  expect(screen.getByTestId('login')).toHaveTextContent('账号已锁定');
  expect(screen.getByTestId('login')).toBeDisabled();
  type('请输入手机号', '13812345678');
  expect(screen.getByTestId('login')).toHaveTextContent('登录');
  expect(screen.getByTestId('login')).toBeEnabled();
});

test.each([
  ['a person under review', { checkState: 0 }, 'ImproveInformation'],
  ['a refused person', { checkState: 2 }, 'ImproveInformation'],
  ['an enterprise under review', { enterpriseCheckState: 1, company: {} }, 'ImproveIepInfo'],
  ['a refused enterprise', { enterpriseCheckState: 3, company: {} }, 'ImproveIepInfo'],
])('%s is not logged in, but can complete the account', async (_who, state, routeName) => {
  Object.assign(customer() ?? {}, state);
  await byPassword();
  await waitFor(() => expect(world.opened).toEqual([{ routeName, customerId: 'c1002' }]));
  expect(session.token).toBe('');
  expect(hasTokenOf('c1002')).toBe(true);
  expect(people(world.sandbox.mall).holder(session.accountToken)?.customerId).toBe('c1002');
  const stored = await storage.getJson(cache.PENDING_AND_REFUSED);
  expect(Boolean(stored)).toBe(routeName === 'ImproveInformation');
});

test('a customer whose account is being closed is logged in and asked about it', async () => {
  Object.assign(customer() ?? {}, { logOutStatus: 1 });
  await byPassword();
  expect(world.opened).toEqual([{ routeName: 'CancellationSuccess' }]);
  expect(session.token).toBeTruthy();
});

test('with its own banner the mall offers no other way in, and late answers leave the entries alone', async () => {
  world.sandbox.fail('/system/baseConfig', { code: 'K000000', context: { pcBanner: 'x' } });
  openScreen(Login);
  type('请输入手机号', PHONE);
  await waitFor(() => expect(screen.queryAllByText(/新用户注册|账号密码登录/).length).toBe(0));
  expect(screen.getByPlaceholderText('请输入手机号').props.value).toBe(PHONE);
});
