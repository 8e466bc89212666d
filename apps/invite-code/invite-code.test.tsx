import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, pass, world } from '~/test/world';
import { registerInfo } from '~/tykit/biz/account/registerInfo';
import InviteCode from './index';

const NEW = '13700000001';

afterEach(() => registerInfo.drop());

/** Prepares a registration that lacks only this step. */
async function begin(fromPage?: number) {
  await ask('POST /checkSmsByRegister/web/modal/:phone', { phone: NEW });
  const verifyCode = world.sandbox.mall.log.at(-1)?.slice(-6) ?? '';
  registerInfo.keep({ customerAccount: NEW, customerPassword: 'mall2027', verifyCode, fromPage });
}

test.each([
  ['on its own', undefined, 'POST /register'],
  ['from the login modal', 1, 'POST /register/modal'],
])('where the mall takes no codes, a registration begun %s is sent at once', async (_where, fromPage, request) => {
  await begin(fromPage);
  openScreen(InviteCode);
  await waitFor(() => expect(emitted('router: afterLogin')).toHaveLength(1));
  expect(asked()).toContain(request);
  expect(people(world.sandbox.mall).holder(session.token)?.account).toBe(NEW);
  expect(registerInfo.get()).toBeUndefined();
});

test('a code is typed in capitals once the mall has said that it takes any', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  world.sandbox.fail('/getRegisterLimitType', 'no connection', 1);
  await begin();
  openScreen(InviteCode);
  fireEvent.press(await screen.findByText('刷新重试'));
  fireEvent.changeText(await screen.findByLabelText('邀请码'), 'lxm 2027a');
  await act(async () => void fireEvent.press(screen.getByText('提交')));
  await waitFor(() => expect(people(world.sandbox.mall).byAccount(NEW)?.usedInviteCode).toBe('LXM2027A'));
});

test('who comes back while the mall does not answer is still asked for his code', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  await begin();
  const { leave, comeBack } = openScreen(InviteCode);
  await screen.findByLabelText('邀请码');
  leave();
  world.sandbox.fail('/getRegisterLimitType', 'no connection');
  await comeBack();
  await pass(20);
  screen.getByLabelText('邀请码');
  expect(asked()).not.toContain('POST /register');
});

test('where nothing can be corrected here, a refusal leads back to the form', async () => {
  await begin();
  registerInfo.keep({ customerAccount: NEW, customerPassword: 'mall2027', verifyCode: '000000' });
  openScreen(InviteCode);
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(people(world.sandbox.mall).byAccount(NEW)).toBeUndefined();
});

test('whoever has left is not registered by a late answer', async () => {
  world.sandbox.fail('/getRegisterLimitType', { late: 20 });
  await begin();
  openScreen(InviteCode).unmount();
  await pass(60);
  expect(asked().at(-1)).toBe('POST /getRegisterLimitType');
  expect(world.opened).toEqual([]);
});

test('a refused code leaves the registration as it is', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  await logIn();
  await begin();
  openScreen(InviteCode);
  fireEvent.changeText(await screen.findByLabelText('邀请码'), 'ABCD1234');
  await act(async () => void fireEvent.press(screen.getByText('提交')));
  expect(world.tips).toEqual(['邀请码不存在']);
  expect(registerInfo.get()).toMatchObject({ customerAccount: NEW, inviteCode: 'ABCD1234' });
});

test('without a registration there is nothing to send', async () => {
  await logIn();
  openScreen(InviteCode);
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'Register' }]));
  expect(asked()).toEqual(['POST /getRegisterLimitType']);
});
