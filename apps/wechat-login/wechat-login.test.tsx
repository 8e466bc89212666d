import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, pass, world } from '~/test/world';
import WechatLogin from './index';

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const press = (text: string) => act(async () => void fireEvent.press(screen.getByText(text)));

/** Opens the screen for a WeChat user without an account. */
async function open() {
  const { context } = await ask('POST /third/login/wechat/auth', { body: { code: 'wang', channel: 'app' } });
  openScreen(WechatLogin, { id: context?.info?.id });
}
async function prove(phone: string) {
  type('手机号', phone);
  await press('获取验证码');
  type('验证码', world.sandbox.mall.log.at(-1)?.slice(-6) ?? '');
}

test('a known number is linked and logged in without an invite code', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1', needsInviteCode: '1' });
  await open();
  await prove('13987654321');
  expect(screen.queryAllByLabelText('邀请码').length).toBe(0);
  await press('绑定');
  await waitFor(() => expect(emitted('router: afterLogin')).toHaveLength(1));
  expect(people(world.sandbox.mall).holder(session.token)?.wechat?.openId).toBe('wx-wang');
});

test('a new number needs its invite code, even if the rule loads late, and then its details', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1', needsInviteCode: '1', asksDetails: '1' });
  world.sandbox.fail('/getRegisterLimitType', 'no connection', 1);
  await open();
  await prove('1370000000');
  await prove('13700000001');
  await screen.findByPlaceholderText('请输入邀请码');
  type('邀请码', 'abc');
  await press('绑定');
  expect(world.tips).toEqual(['手机号格式有误！', '请填写正确的邀请码']);
  type('邀请码', 'lxm2027a');
  await pass(600);
  await press('绑定');
  const customerId = people(world.sandbox.mall).byAccount('13700000001')?.customerId;
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'ImproveInformation', customerId }]));
  expect(people(world.sandbox.mall).holder(session.accountToken)?.customerId).toBe(customerId);
});

test('an invite code that was typed for a new number does not block a known one', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  holdClock();
  await open();
  await prove('13700000001');
  type('邀请码', 'abc');
  await pass(61_000);
  await prove('13987654321');
  await press('绑定');
  expect(world.tips).toEqual(['登录成功']);
});

test.each([
  [{ code: 'K1', message: '发送太频繁' }, '发送太频繁'],
  ['no connection' as const, '网络错误'],
])('a code that was not sent (%j) is reported once, and can be requested again at once', async (fault, told) => {
  world.sandbox.fail('GET /third/login/bind/sendCode/13987654321/u-wx-wang', fault);
  await open();
  await prove('13987654321');
  expect(world.tips).toEqual([told]);
  screen.getByText('获取验证码');
});
