import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { digest, people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, world } from '~/test/world';
import { hasTokenOf } from '~/tykit/biz/account/incomplete';
import { registerInfo } from '~/tykit/biz/account/registerInfo';
import { userAgreement } from '~/tykit/biz/account/userAgreement';
import Register from './index';
import { RegisterStore } from './store';

jest.mock('expo-image-picker', () => ({
  launchImageLibraryAsync: async () => ({ assets: [{ uri: 'file:///licence.png' }] }),
}));
jest.mock('~/platform/permissions', () => ({
  hasPermissions: async () => true,
  requestPermission: async () => true,
}));

const NEW = '13700000001';

const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const press = (text: string) =>
  act(async () => void fireEvent.press(screen.queryByText(text) ?? screen.getByLabelText(text)));
/** Presses a button twice in quick succession. */
const pressTwice = (text: string) =>
  act(async () => {
    fireEvent.press(screen.getByText(text));
    fireEvent.press(screen.getByText(text));
  });
const sent = (path: string) => world.sandbox.calls.filter(({ url }) => url === path).map(({ body }) => body);

async function fill(password = 'mall2027') {
  type('请输入手机号', NEW);
  await press('获取验证码');
  type('请输入验证码', world.sandbox.mall.log.at(-1)?.slice(-6) ?? '');
  type('请输入密码', password);
}

test('a person registers with an invite code, which logs out the present customer', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1', needsInviteCode: '1' });
  await logIn();
  const earlier = session.token;
  openScreen(Register);
  await screen.findByPlaceholderText('请输入邀请码');
  await fill();
  await press('注册');
  expect(world.tips.at(-1)).toBe('请填写邀请码');
  type('请输入邀请码', 'LXM2027A');
  await press('注册');
  await waitFor(() => expect(emitted('router: afterLogin')).toHaveLength(1));
  expect(people(world.sandbox.mall).holder(earlier)).toBeUndefined();
  expect(people(world.sandbox.mall).holder(session.token)?.account).toBe(NEW);
  expect(sent('/register')).toMatchObject([{ customerPassword: digest('mall2027'), inviteCode: 'LXM2027A' }]);
});

test('an enterprise registers its account, and can then add its company', async () => {
  await logIn();
  openScreen(Register);
  fireEvent.press(await screen.findByText('企业用户注册'));
  await fill();
  await press('下一步');
  expect(hasTokenOf(people(world.sandbox.mall).byAccount(NEW)?.customerId)).toBe(true);
});

test('invite settings that come as text are understood', async () => {
  world.sandbox.fail('/getRegisterLimitType', { code: 'K000000', context: { registerLimitType: '1', openFlag: '1' } });
  openScreen(Register);
  await screen.findByPlaceholderText('请输入邀请码');
});

test.each([
  ['has no agreement', { code: 'K000000', context: {} }, ''],
  ['does not answer', 'no connection' as const, userAgreement],
])('the agreement on show when the mall %s', async (_what, fault, text) => {
  world.sandbox.fail('/system/baseConfig', fault);
  const store = new RegisterStore();
  await store.init();
  expect(store.state().get('registerContent')).toBe(text);
});

test.each([
  ['a mall that takes codes asks for one in a separate step', '1', 'mall2027'],
  ['a mall that takes none registers at once', '0', undefined],
])('if the form did not load the rule for invite codes, %s', async (_what, takesInviteCodes, kept) => {
  world.sandbox.control('registration rules', { takesInviteCodes });
  world.sandbox.fail('/getRegisterLimitType', 'no connection', 1);
  openScreen(Register);
  await fill();
  await press('注册');
  const isAsked = Boolean(kept);
  await waitFor(() => expect(world.opened).toEqual(isAsked ? [{ routeName: 'InviteCode' }] : []));
  await waitFor(() => expect(emitted('router: afterLogin')).toHaveLength(isAsked ? 0 : 1));
  expect(registerInfo.get()?.customerPassword).toBe(kept);
});

test('the new account can add details if the mall asks for them', async () => {
  world.sandbox.control('registration rules', { asksDetails: '1' });
  openScreen(Register);
  await fill();
  await press('注册');
  expect(world.tips.at(-1)).toBe('注册成功，请完善账户信息');
  const customerId = people(world.sandbox.mall).byAccount(NEW)?.customerId;
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'ImproveInformation', customerId }]), {
    timeout: 3_000,
  });
  expect(hasTokenOf(customerId)).toBe(true);
});

test('an enterprise adds its company and waits for the review, and its password is never stored', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  world.sandbox.fail('/getRegisterLimitType', 'no connection', 1);
  openScreen(Register);
  fireEvent.press(await screen.findByText('企业用户注册'));
  await fill('six666');
  await pressTwice('下一步');
  expect(await storage.get(cache.REGISTER_INFO)).toBeNull();
  expect(registerInfo.get()).toMatchObject({ customerAccount: NEW, customerPassword: 'six666' });
  screen.getByText('邀请码');
  await press('公司性质');
  await press('私营');
  await press('确定');
  type('请按营业执照填写', '云栖科技');
  type('即纳税人识别号（税号）', '91330106MA2B0K9X');
  world.sandbox.fail('/common/uploadResource', { code: 'K000000', context: ['/uploads/1.png'] });
  await press('上传图片');
  await screen.findByLabelText('我的相册');
  await press('我的相册');
  await screen.findByLabelText('查看大图');
  await pressTwice('提交');
  expect(sent('/registerEnterprise')).toMatchObject([{ firstRegisterFlag: true }, { firstRegisterFlag: false }]);
  const customer = people(world.sandbox.mall).byAccount(NEW);
  expect(customer).toMatchObject({ enterpriseCheckState: 1, company: { enterpriseName: '云栖科技' } });
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'ImproveResult' }]);
  expect([session.token, registerInfo.get()]).toEqual(['', undefined]);
});

test('an enterprise can register even if the mall’s setting for it loads late', async () => {
  holdClock();
  world.sandbox.fail('/vas/setting/list', { late: 4_000 });
  openScreen(Register);
  await screen.findByText('企业用户注册');
});

test('giving up an enterprise’s registration needs a confirmation, and drops the registration', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockReturnValue();
  openScreen(Register);
  fireEvent.press(await screen.findByText('企业用户注册'));
  await fill();
  await press('下一步');
  type('请按营业执照填写', '云栖科技');
  await press('返回');
  expect(screen.getByPlaceholderText('请按营业执照填写').props.value).toBe('云栖科技');
  expect(registerInfo.get()).toBeDefined();
  await act(async () => alert.mock.calls[0]?.[2]?.find(({ text }) => text === '离开')?.onPress?.());
  expect(registerInfo.get()).toBeUndefined();
  expect(screen.getByPlaceholderText('请输入密码').props.value).toBe('');
});

test('a number that already has an account can log in with the same entries', async () => {
  openScreen(Register);
  type('请输入手机号', '13987654321');
  type('请输入密码', 'mall2027');
  await press('获取验证码');
  expect(world.tips).toEqual(['该手机号已注册，请直接登录']);
  await pressTwice('已有账号，直接登录');
  expect(emitted('router: afterLogin')).toHaveLength(1);
  expect(people(world.sandbox.mall).holder(session.token)?.customerId).toBe('c1002');
});

test('an approved enterprise is logged in, even if the server sends its state as text', async () => {
  const context = { token: 't', customerId: 'c1001', customerDetail: {}, checkState: '1', enterpriseCheckState: '2' };
  world.sandbox.fail('POST /login', { code: 'K000000', context });
  openScreen(Register);
  type('请输入手机号', '13812345678');
  type('请输入密码', 'mall2027');
  await press('已有账号，直接登录');
  expect(emitted('router: afterLogin')).toHaveLength(1);
});

test('an account without its owner’s details completes them here before it is logged in', async () => {
  world.sandbox.control('registration rules', { reviewsPeople: '0' });
  Object.assign(people(world.sandbox.mall).byAccount('13812345678') ?? {}, {
    name: '',
    checkState: 0,
    enterpriseCheckState: 0,
  });
  openScreen(Register);
  type('请输入手机号', '13812345678');
  type('请输入密码', 'mall2027');
  await press('已有账号，直接登录');
  expect(session.token).toBe('');
  type('请填写您的称呼或您公司的名称', '周明远');
  type('请输入', '周明远');
  type('请填写联系人常用手机号', '13812345678');
  await press('提交');
  expect(world.tips.at(-1)).toBe('登录成功!');
  expect(session.token).toBeTruthy();
});

test('the entries for one account do not show for the next one', async () => {
  const known = people(world.sandbox.mall);
  for (const account of ['13812345678', '13987654321'])
    Object.assign(known.byAccount(account) ?? {}, { name: '', checkState: 0, enterpriseCheckState: 0 });
  const nickname = '请填写您的称呼或您公司的名称';
  const logInAs = async (account: string) => {
    type('请输入手机号', account);
    type('请输入密码', 'mall2027');
    await press('已有账号，直接登录');
    return screen.getByPlaceholderText(nickname).props.value;
  };
  openScreen(Register);
  await logInAs('13812345678');
  type(nickname, '周明远');
  await press('返回');
  expect(await logInAs('13987654321')).toBe('');
});
