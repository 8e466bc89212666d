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
  ['from its own screen', undefined, 'POST /register'],
  ['from the login modal', 1, 'POST /register/modal'],
])('if the mall takes no codes, a registration %s is sent at once', async (_where, fromPage, request) => {
  await begin(fromPage);
  openScreen(InviteCode);
  await waitFor(() => expect(emitted('router: afterLogin')).toHaveLength(1));
  expect(asked()).toContain(request);
  expect(people(world.sandbox.mall).holder(session.token)?.account).toBe(NEW);
  expect(registerInfo.get()).toBeUndefined();
});

test('the field for the code appears once the mall takes codes, and types capitals', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  world.sandbox.fail('/getRegisterLimitType', 'no connection', 1);
  await begin();
  openScreen(InviteCode);
  fireEvent.press(await screen.findByText('刷新重试'));
  fireEvent.changeText(await screen.findByLabelText('邀请码'), 'lxm 2027a');
  await act(async () => void fireEvent.press(screen.getByText('提交')));
  await waitFor(() => expect(people(world.sandbox.mall).byAccount(NEW)?.usedInviteCode).toBe('LXM2027A'));
});

test('the code is still asked for at a return without an answer of the mall', async () => {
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

test('a refusal leads back to the form if this screen has nothing to correct', async () => {
  await begin();
  registerInfo.keep({ customerAccount: NEW, customerPassword: 'mall2027', verifyCode: '000000' });
  openScreen(InviteCode);
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(people(world.sandbox.mall).byAccount(NEW)).toBeUndefined();
});

test('a late answer after leaving does not register the customer', async () => {
  world.sandbox.fail('/getRegisterLimitType', { late: 20 });
  await begin();
  openScreen(InviteCode).unmount();
  await pass(60);
  expect(asked().at(-1)).toBe('POST /getRegisterLimitType');
  expect(world.opened).toEqual([]);
});

test('a refused code keeps the registration', async () => {
  world.sandbox.control('registration rules', { takesInviteCodes: '1' });
  await logIn();
  await begin();
  openScreen(InviteCode);
  fireEvent.changeText(await screen.findByLabelText('邀请码'), 'ABCD1234');
  await act(async () => void fireEvent.press(screen.getByText('提交')));
  expect(world.tips).toEqual(['邀请码不存在']);
  expect(registerInfo.get()).toMatchObject({ customerAccount: NEW, inviteCode: 'ABCD1234' });
});

test('without a registration nothing is sent', async () => {
  await logIn();
  openScreen(InviteCode);
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'Register' }]));
  expect(asked()).toEqual(['POST /getRegisterLimitType']);
});
