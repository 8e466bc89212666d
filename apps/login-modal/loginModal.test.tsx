import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler } from 'react-native';
import { expireLogin } from '~/core/login';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { LoginResponse } from '~/core/types';
import { onePass } from '~/platform/onePass';
import { wechat } from '~/platform/wechat';
import { digest, people } from '~/sandbox/people';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import { AliOnePassService } from '~/tykit/biz/account/AliOnePassService';
import { hasTokenOf } from '~/tykit/biz/account/incomplete';
import { LoginModal } from '.';

jest.mock('react-native-webview', () => ({ WebView: () => null }));

const PHONE = '13812345678';
const NEW = '13700000001';

beforeEach(() => void render(<LoginModal />));
afterEach(() => void jest.restoreAllMocks());

const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));
const logInNow = () => act(async () => void fireEvent.press(screen.getByTestId('login')));
const isOpen = () => Boolean(screen.queryByTestId('login-close'));
const lastCode = () => world.sandbox.mall.log.at(-1)?.slice(-6) ?? '';
const sent = (path: string) => world.sandbox.calls.filter(({ url }) => url === path).map(({ body }) => body);

async function open(event: { callBack?: () => void; needLogin?: boolean } = {}) {
  await act(async () => msg.emit('loginModal:toggleVisible', event));
}
async function byPassword(account: string, password = 'mall2027') {
  await press('账号密码登录');
  type('请输入手机号', account);
  type('请输入密码', password);
  await logInNow();
}
/** Opens the login form with the agreement box ticked. */
async function openReady(event = {}) {
  await open(event);
  if (!screen.queryByRole('checkbox', { checked: true })) await press('我已阅读并同意');
}
async function fillRegistration(account = NEW, password = 'mall2027') {
  type('请输入手机号', account);
  await press('获取验证码');
  type('请输入验证码', lastCode());
  type('请输入密码', password);
}
const customer = (account = PHONE) => people(world.sandbox.mall).byAccount(account);

describe('logging in', () => {
  test('by SMS code: asks for consent, continues by itself, and then does what the user was about to do', async () => {
    const callBack = jest.fn();
    const tokens: boolean[] = [];
    const off = msg.on('tabClick', () => tokens.push(Boolean(session.token)));
    await open({ callBack });
    type('请输入手机号', PHONE);
    await press('获取验证码');
    type('请输入验证码', lastCode());
    await logInNow();
    expect(sent('/login/verification')).toEqual([]);
    await press('同意');
    await waitFor(() => expect(callBack).toHaveBeenCalledTimes(1));
    expect(isOpen()).toBe(false);
    expect(world.tips).toEqual(['验证码已发送', '登录成功']);
    // The home screen loads again with the customer's token.
    expect(tokens).toEqual([true]);
    off();
    expect(await storage.getJson<LoginResponse>(cache.LOGIN_DATA)).toMatchObject({ customerId: 'c1001' });
  });

  test.each([
    ['goes on when he logs in again', PHONE, 1],
    ['is dropped when another customer does', '13987654321', 0],
  ])('after an expired login the interrupted action %s', async (_who, account, times) => {
    await logIn();
    await act(async () => expireLogin(session.token));
    fireEvent.press(screen.getByTestId('login-close'));
    const callBack = jest.fn();
    await openReady({ callBack });
    await byPassword(account);
    await waitFor(() => expect(isOpen()).toBe(false));
    await pass(50);
    expect(callBack).toHaveBeenCalledTimes(times);
  });

  test('the consent for a registration names the agreements of its form', async () => {
    await open();
    await press('新用户注册');
    await fillRegistration();
    await press('注册');
    screen.getByText('注册商城app，请先阅读并同意《会员注册协议》和《隐私政策》');
  });

  test('accepts the longest password that can be registered', async () => {
    const password = 'mall2027mall2027mall';
    Object.assign(customer() ?? {}, { passwordDigest: digest(password) });
    await openReady();
    await byPassword(PHONE, password);
    expect(session.token).toBeTruthy();
  });

  test.each(['no connection', 'no answer'] as const)(
    'a push token with %s does not disturb the login',
    async (fault) => {
      await storage.set('duv@deviceToken', 'phone');
      world.sandbox.fail('/umengConfig/addToken', fault);
      const callBack = jest.fn();
      await openReady({ callBack });
      await byPassword(PHONE);
      await waitFor(() => expect(callBack).toHaveBeenCalled());
      expect(isOpen()).toBe(false);
    },
  );

  test('a locked account disables the button only for its number, this way to log in and this opening', async () => {
    world.sandbox.fail('POST /login', { code: 'K010007', message: '账号已锁定' });
    const isDisabled = () => screen.getByTestId('login').props.accessibilityState.disabled;
    await openReady();
    await byPassword(PHONE);
    expect(isDisabled()).toBe(true);
    type('请输入手机号', '13987654321');
    expect(isDisabled()).toBe(false);
    await logInNow();
    expect(isDisabled()).toBe(true);
    await press('短信验证码登录');
    expect(isDisabled()).toBe(false);
    await byPassword(PHONE);
    expect(isDisabled()).toBe(true);
    fireEvent.press(screen.getByTestId('login-close'));
    await open();
    expect(isDisabled()).toBe(false);
  });

  test('changing the way to log in clears the password', async () => {
    await openReady();
    await byPassword(PHONE, 'wrong-one');
    await press('短信验证码登录');
    await press('账号密码登录');
    const before = world.tips.length;
    await logInNow();
    expect(world.tips.slice(before)).toEqual(['请输入密码']);
  });

  test('reading the agreement for a while still gives a single login', async () => {
    holdClock();
    await open();
    await byPassword(PHONE);
    await pass(61_000);
    await act(async () => {
      fireEvent.press(screen.getByText('同意'));
      fireEvent.press(screen.getByTestId('login', { includeHiddenElements: true }));
    });
    expect(sent('/login')).toHaveLength(1);
    expect(session.token).toBeTruthy();
  });

  test('the typed number is kept in the other ways to log in and in the registration', async () => {
    const number = () => screen.getByPlaceholderText('请输入手机号').props.value;
    await open();
    await press('账号密码登录');
    type('请输入手机号', PHONE);
    await press('短信验证码登录');
    expect(number()).toBe(PHONE);
    await press('新用户注册');
    expect(number()).toBe(PHONE);
    type('请输入手机号', NEW);
    await act(async () => void fireEvent.press(screen.getByLabelText('返回')));
    expect(number()).toBe(NEW);
  });

  test('a missing connection is reported, and the entries stay', async () => {
    world.sandbox.fail('POST /login', 'no connection');
    await openReady();
    await byPassword(PHONE);
    expect(world.tips).toEqual(['网络错误']);
    expect(screen.getByPlaceholderText('请输入手机号').props.value).toBe(PHONE);
  });
});

describe('the modal', () => {
  test('late answers and other requests without a login leave the entries alone', async () => {
    world.sandbox.fail('/system/baseConfig', { late: 20 });
    const callBack = jest.fn();
    await open({ callBack });
    type('请输入手机号', PHONE);
    await pass(40);
    await open();
    expect(screen.getByPlaceholderText('请输入手机号').props.value).toBe(PHONE);
    expect(asked().filter((call) => call === 'GET /system/baseConfig')).toHaveLength(1);
  });

  test('a policy that failed to load is loaded when the user opens it', async () => {
    world.sandbox.fail('/privacypolicy/queryPrivacyPolicy/0', 'no connection', 1);
    await open();
    const times = () => asked().filter((call) => call.includes('queryPrivacyPolicy')).length;
    await press('《隐私政策》');
    await act(async () => void fireEvent.press(screen.getByLabelText('返回')));
    await press('《隐私政策》');
    expect(times()).toBe(2);
  });

  test('always opens empty', async () => {
    await open();
    type('请输入验证码', '123456');
    await act(async () => msg.emit('loginModal:toggleVisible', { visible: false }));
    await open();
    expect(screen.getByPlaceholderText('请输入验证码').props.value).toBe('');
  });

  test('closing sends no request, since the server may be overloaded', async () => {
    world.sandbox.fail('/system/baseConfig', { code: 'K000001', status: 429 });
    await open();
    await waitFor(() => expect(isOpen()).toBe(false));
    expect(emitted('loginModal:toggleVisible')).toHaveLength(2);
  });

  test('the action of an abandoned login does not run after a later one, nor twice', async () => {
    const [abandoned, wanted] = [jest.fn(), jest.fn()];
    await open({ callBack: abandoned });
    fireEvent.press(screen.getByTestId('login-close'));
    await openReady({ callBack: wanted });
    await byPassword(PHONE);
    await waitFor(() => expect(wanted).toHaveBeenCalledTimes(1));
    await open();
    await byPassword(PHONE);
    await waitFor(() => expect(isOpen()).toBe(false));
    expect([abandoned, wanted].map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  });

  test('the back key leads from the registration to the login, and from there out', async () => {
    const listen = jest.spyOn(BackHandler, 'addEventListener');
    const back = () => act(() => void listen.mock.calls.at(-1)?.[1]({} as never));
    await open();
    await press('新用户注册');
    back();
    expect(screen.getByTestId('login')).toBeTruthy();
    back();
    expect(isOpen()).toBe(false);
  });

  test('a visitor who must log in can’t close it', async () => {
    await open({ needLogin: true });
    expect(screen.getByTestId('login')).toBeTruthy();
    expect(isOpen()).toBe(false);
  });
});

describe('a mall that requires a login keeps asking for it when', () => {
  beforeEach(() => {
    session.needLogin = true;
  });
  afterEach(() => {
    expect(world.tips.at(-1)).toMatch(/功能不可用|将会尽快给您审核/);
    expect(screen.getByTestId('login')).toBeTruthy();
    expect(isOpen()).toBe(false);
  });

  test('WeChat can’t be used', async () => {
    jest.spyOn(wechat, 'onAuth').mockImplementation((take) => {
      jest.spyOn(wechat, 'quickLogin').mockImplementation(({ state }) => take({ state, code: 'lin' }));
      return () => undefined;
    });
    world.sandbox.fail('/third/login/wechat/auth', { code: 'K1' });
    await open({ needLogin: true });
    await press('微信登录');
  });

  test('a person’s details have to be reviewed first', async () => {
    Object.assign(customer('13987654321') ?? {}, { name: '', checkState: 0 });
    await openReady({ needLogin: true });
    await byPassword('13987654321');
    // Another request without a login doesn't make the modal closable.
    await open();
    type('请填写您的称呼或您公司的名称', '周明远');
    type('请输入', '周明远');
    type('请填写联系人常用手机号', '13987654321');
    await press('提交');
  });

  test('a company has to be reviewed first', async () => {
    const company = { enterpriseName: '云栖科技', socialCreditCode: '91330106MA2B0K9X', businessNatureType: 3 };
    Object.assign(customer() ?? {}, { enterpriseCheckState: 3, company: { ...company, businessLicenseUrl: '/1.png' } });
    await openReady({ needLogin: true });
    await byPassword(PHONE);
    await press('提交');
  });
});

describe('a login record leads to the right screen', () => {
  const decided = { name: '周明远', customerId: 'c1002' };
  test.each([
    ['a refused person corrects the account', { checkState: 2 }, 'ImproveInformation'],
    ['a person under review waits', { checkState: 0 }, 'ImproveInformation'],
    ['an account about to be closed', { logOutStatus: 1 }, 'CancellationSuccess'],
    ['an approved enterprise stays where it was', { enterpriseCheckState: 2 }, ''],
  ])('%s', async (_name, state, routeName) => {
    Object.assign(customer('13987654321') ?? {}, decided, state);
    await openReady();
    await byPassword('13987654321');
    await waitFor(() => expect(world.opened.map((to) => to.routeName)).toEqual(routeName ? [routeName] : []));
    expect(isOpen()).toBe(false);
    // An account that can't log in yet gets a separate token, with which it can complete its details.
    const isWaiting = routeName === 'ImproveInformation';
    expect([Boolean(session.token), Boolean(session.accountToken)]).toEqual([!isWaiting, isWaiting]);
  });

  test('a record without enterprise data is treated as a person’s', async () => {
    const { customerId = '' } = customer() ?? {};
    const record = { token: 't', customerId, checkState: 1, enterpriseCheckState: null, customerDetail: {} };
    world.sandbox.fail('POST /login', { code: 'K000000', context: record }, 1);
    await openReady();
    await byPassword(PHONE);
    expect(world.tips).toEqual(['登录成功']);
  });

  test('the one-click login closes the modal, and opens it again for an incomplete account', async () => {
    session.oneLogin = true;
    jest.replaceProperty(AliOnePassService, 'initSuccess', true);
    jest.spyOn(onePass, 'authorize').mockResolvedValue(NEW);
    world.sandbox.control('registration rules', { asksDetails: '1' });
    await openReady();
    await press('本机号码一键登录');
    expect(screen.getByText('完善账户信息')).toBeTruthy();
  });

  test('an account without its owner’s details completes them in the modal before it is logged in', async () => {
    world.sandbox.control('registration rules', { reviewsPeople: '0' });
    Object.assign(customer('13987654321') ?? {}, { name: '', checkState: 0 });
    await openReady();
    await byPassword('13987654321');
    expect(session.token).toBe('');
    type('请填写您的称呼或您公司的名称', '周明远');
    type('请输入', '周明远');
    type('请填写详细地址', '文三路90号');
    type('请填写联系人常用手机号', '13987654321');
    await press('提交');
    expect(world.tips).toEqual(['请选择所在地区！']);
    type('请填写详细地址', '');
    await press('提交');
    expect(world.tips.at(-1)).toBe('登录成功!');
    expect(session.token).toBeTruthy();
  });
});

describe('an enterprise that can’t log in yet ends the login of a customer who is still logged in', () => {
  beforeEach(logIn);

  test('when it logs in', async () => {
    Object.assign(customer('13987654321') ?? {}, { enterpriseCheckState: 3, company: {} });
    await openReady();
    await byPassword('13987654321');
    expect(hasTokenOf('c1002')).toBe(true);
  });

  test('when it registers', async () => {
    await openReady();
    await press('新用户注册');
    await press('企业用户注册');
    await fillRegistration();
    await press('下一步');
    expect(hasTokenOf(customer(NEW)?.customerId)).toBe(true);
  });
});

describe('registering', () => {
  test('an enterprise that comes by a login is asked for the invite code it never gave', async () => {
    world.sandbox.control('registration rules', { takesInviteCodes: '1', needsInviteCode: '1' });
    const company = { enterpriseName: '云栖科技', socialCreditCode: '91330106MA2B0K9X', businessNatureType: 3 };
    Object.assign(customer() ?? {}, { enterpriseCheckState: 3, company: { ...company, businessLicenseUrl: '/1.png' } });
    await openReady();
    await byPassword(PHONE);
    await screen.findByPlaceholderText('请输入您获得的邀请码');
    await press('提交');
    expect(world.tips).toEqual(['请填写邀请码！']);
    type('请输入您获得的邀请码', 'zmy2027b');
    await press('提交');
    expect(customer()).toMatchObject({ enterpriseCheckState: 1, usedInviteCode: 'ZMY2027B' });
  });

  test('a person is logged in at once and continues where he was', async () => {
    const callBack = jest.fn();
    await openReady({ callBack });
    await press('新用户注册');
    await fillRegistration();
    await press('注册');
    await waitFor(() => expect(callBack).toHaveBeenCalledTimes(1));
    expect([Boolean(session.token), world.opened]).toEqual([true, []]);
    expect(JSON.stringify(world.sandbox.calls)).not.toContain('"mall2027"');
  });

  test('one press gives one registration, even if the consent follows later, and the invite code is asked for in time', async () => {
    world.sandbox.control('registration rules', { takesInviteCodes: '1', needsInviteCode: '1' });
    world.sandbox.fail('/getRegisterLimitType', 'no connection', 1);
    await open();
    await press('新用户注册');
    await fillRegistration();
    await press('注册');
    await press('同意');
    expect(world.tips.at(-1)).toBe('请填写邀请码');
    type('请输入邀请码', 'lxm2027a');
    await press('我已阅读并同意');
    await press('注册');
    await act(async () => {
      fireEvent.press(screen.getByText('同意'));
      fireEvent.press(screen.getByText('注册', { includeHiddenElements: true }));
    });
    await waitFor(() => expect(session.token).toBeTruthy());
    expect(sent('/register/modal')).toMatchObject([{ inviteCode: 'LXM2027A' }]);
  });

  test('an enterprise: missing fields are named, the password stays in memory, and a review is not a login', async () => {
    await open();
    await press('新用户注册');
    await press('企业用户注册');
    await fillRegistration();
    await press('下一步');
    await press('同意');
    expect(sent('/registerEnterprise')).toHaveLength(1);
    expect(await storage.get(cache.REGISTER_INFO)).toBeNull();
    expect(session.accountToken).toBeTruthy();

    // After a refusal the company logs in again and corrects its information.
    const company = {
      enterpriseName: '云栖科技',
      socialCreditCode: '91330106MA2B0K9X',
      businessNatureType: 3,
      businessLicenseUrl: '/uploads/1.png',
    };
    Object.assign(customer(NEW) ?? {}, { company });
    await act(async () => msg.emit('loginModal:toggleVisible', { visible: false }));
    await openReady();
    await byPassword(NEW);
    expect(screen.getByText(/请填写公司信息/)).toBeTruthy();
    await press('提交');
    expect(world.tips.at(-1)).toBe('提交成功，将会尽快给您审核！');
    const { customerId } = customer(NEW) ?? {};
    expect(sent('/prefectEnterpriseInfo')).toMatchObject([{ ...company, customerId, customerAccount: '1' }]);
    expect(session.token).toBe('');
  });
});
