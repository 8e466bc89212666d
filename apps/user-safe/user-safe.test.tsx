import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { session } from '~/core/session';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import { passwordDigest } from '~/tykit/biz/account/passwordDigest';
import PayPassword from '../pay-password';
import PayPasswordNext from '../pay-password-next';
import UserPassword from '../user-password';
import UserPasswordSubmit from '../user-password-submit';
import UserPhone from '../user-phone';
import UserPhoneSubmit from '../user-phone-submit';
import UserSafe from './index';

const PHONE = '13812345678';
const press = async (label: string) => fireEvent.press(await screen.findByLabelText(label));
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const told = (text: string) => waitFor(() => expect(world.tips.at(-1)).toBe(text));
const code = () => world.sandbox.mall.log.at(-1)?.slice(-6) ?? '';
/** Asks for an SMS code, types it and goes on. */
async function prove(sent: string, step = '下一步') {
  await press('获取验证码');
  await told(sent);
  type('请输入验证码', code());
  await press(step);
}
const sentTo = (path: string) => world.sandbox.calls.filter(({ url }) => url === path).map(({ body }) => body);
const logInWith = (password: string, customerAccount = PHONE) => {
  const encode = (text: string) => Buffer.from(text).toString('base64url');
  const body = { customerAccount: encode(customerAccount), customerPassword: encode(passwordDigest(password)) };
  return world.sandbox.answer({ method: 'POST', url: '/login', body });
};

test.each([
  ['a forgotten password', true],
  ['a password that is changed', false],
])('%s: the next login needs the new password', async (_what, isForgetPassword) => {
  if (!isForgetPassword) await logIn();
  const first = openScreen(UserPassword, { fromSetting: true });
  if (isForgetPassword) {
    await press('获取验证码');
    type('手机号', '2381234567');
    await press('获取验证码');
    await press('下一步');
    expect(world.tips).toEqual(['手机号不能为空！', '手机号格式有误！', '无效的手机号']);
    type('手机号', PHONE);
  } else await screen.findByText(PHONE);
  await prove('验证码已发送，请注意查收！');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserPasswordSubmit' }]));
  expect(await storage.get('forgetpass-verticode')).toBeNull();
  first.unmount();

  openScreen(UserPasswordSubmit);
  type('新密码', 'abcd 1357');
  await press('提交');
  await told('密码不能包含连续字符3位或3位以上');
  type('新密码', 'mall 2028');
  await press('提交');
  await told('密码修改成功！');
  expect(session).toMatchObject({ token: '', proofs: {} });
  expect(await logInWith('mall2028')).toMatchObject({ body: { code: 'K000000' } });
  for (const path of ['/checkSmsByForgot', '/validateSmsByForgot', '/passwordByForgot'])
    expect(sentTo(path)).toEqual([expect.objectContaining({ isForgetPassword })]);
});

test('giving up a forgotten password leads back to the login', () => {
  openScreen(UserPassword);
  fireEvent.press(screen.getByLabelText('返回'));
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
});

test('a new phone number replaces the old one, also for the login', async () => {
  await logIn();
  const first = openScreen(UserPhone);
  await screen.findByText(PHONE);
  await prove('验证码已发送，请注意查收');
  await waitFor(() => expect(session.proofs.OLD_VERIFY_CODE).toBeTruthy());
  expect(await storage.get('modify-mobile-old-code')).toBeNull();
  first.unmount();

  openScreen(UserPhoneSubmit);
  type('新手机号', '13987654321');
  await press('获取验证码');
  await told('该手机号已被其他账号使用');
  type('新手机号', '13800000009');
  world.sandbox.fail('/customer/newMobileCode', 'lost answer', 1);
  await prove('验证码已发送，请注意查收', '提交');
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看绑定的手机号']));
  await press('提交');
  await waitFor(() => expect(world.tips).toContain('修改绑定手机号成功'));
  expect(world.opened.at(-1)).toEqual({ routeName: 'Main' });
  expect(await logInWith('mall2027', '13800000009')).toMatchObject({ body: { code: 'K000000' } });
});

test.each([[true], [false]])('a pay password is set (forgotten: %s); it is six digits', async (forget) => {
  await logIn();
  const first = openScreen(PayPassword, { forget });
  await screen.findByText(PHONE);
  await press('下一步');
  await told('请填写验证码');
  await prove('验证码已发送，请注意查收！');
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PayPasswordNext', forget }]));
  first.unmount();

  const { unmount } = openScreen(PayPasswordNext as ComponentType<object>, { forget });
  type('支付密码', 'a13b57');
  expect(screen.getAllByTestId('password-dot')).toHaveLength(4);
  await press('提交');
  await told('密码仅限6-16位字母、数字或特殊字符');
  type('支付密码', '135790');
  await press('提交');
  await told('设置成功！');
  for (const path of ['/app/verify/code', '/app/validate/code', '/app/pay/pwd'])
    expect(sentTo(path)).toEqual([expect.objectContaining({ isForgetPassword: forget })]);
  unmount();
});

test.each<[ComponentType<object>, string]>([
  [UserPasswordSubmit, 'UserPassword'],
  [PayPasswordNext as ComponentType<object>, 'PayPassword'],
  [UserPhoneSubmit, 'UserPhone'],
])('reloading a step requires a new proof of the number: %#', async (Step, routeName) => {
  await logIn();
  openScreen(Step);
  expect(world.opened).toMatchObject([{ by: 'replace', routeName }]);
  expect(world.tips).toEqual(['请重新验证手机号']);
});

test('changing the number shows a warning first, and only while the menu is open', async () => {
  holdClock();
  await logIn();
  const menu = openScreen(UserSafe);
  await press('手机绑定');
  await pass(2_000);
  expect(world.opened).toEqual([]);
  await pass(1_000);
  expect(world.opened).toEqual([{ routeName: 'UserPhone' }]);
  fireEvent.press(screen.getByLabelText('手机绑定'));
  menu.unmount();
  await pass(3_000);
  expect(world.opened).toHaveLength(1);
});
