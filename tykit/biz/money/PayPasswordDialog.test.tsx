import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { View } from 'react-native';
import { session } from '~/core/session';
import { pause } from '~/core/util/pause';
import { asked, holdClock, logIn, pass, world } from '~/test/world';
import { useWay } from '~/tykit/modal/makeWay';
import { PayPasswordDialog } from './PayPasswordDialog';

const onConfirmed = jest.fn();
const dialog = (visible = true) => (
  <PayPasswordDialog visible={visible} onCancel={() => undefined} onConfirmed={onConfirmed} />
);
const checks = () => asked().filter((path) => path === 'POST /checkCustomerPayPwd').length;
async function enter(password: string) {
  fireEvent.changeText(await screen.findByLabelText('支付密码'), password);
  fireEvent.press(screen.getByLabelText('确定'));
}

beforeEach(async () => {
  await logIn();
  onConfirmed.mockClear();
});

test('a reopened dialog shows how many tries are left, even if it was closed before the last answer', async () => {
  const { rerender } = render(dialog());
  await enter('000000');
  await screen.findByText('密码错误，还有2次机会');
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (call.url === '/checkCustomerPayPwd') await pause(300);
    return reply;
  };
  await enter('000000');
  await waitFor(() => expect(checks()).toBe(2));
  rerender(dialog(false));
  rerender(dialog());
  await screen.findByText('密码错误，还有1次机会');
});

test('after a login over the dialog the password can be confirmed at once, though an earlier entry is still unanswered', async () => {
  const Login = () => useWay() ?? null;
  const draw = (needsLogin: boolean) => (
    <View>
      {dialog()}
      {needsLogin && <Login />}
    </View>
  );
  const { rerender } = render(draw(false));
  await screen.findByLabelText('支付密码');
  world.sandbox.fail('/checkCustomerPayPwd', { code: 'K000015' }, 1);
  world.sandbox.fail('GET /customer/getLoginCustomerInfo', 'no answer', 1);
  await enter('123456');
  await waitFor(() => expect(session.token).toBe(''));
  rerender(draw(true));
  await waitFor(() => expect(screen.queryByLabelText('支付密码')).toBeNull());
  await logIn();
  rerender(draw(false));
  await enter('123456');
  await waitFor(() => expect(onConfirmed).toHaveBeenCalledTimes(1));
});

test('a locked password is not checked until the lock has ended, though the dialog stays open', async () => {
  holdClock();
  render(dialog());
  for (const line of ['密码错误，还有2次机会', '密码错误，还有1次机会', '账户已冻结，请30分钟后重试']) {
    await enter('000000');
    await screen.findByText(line);
  }
  await enter('123456');
  await waitFor(() => expect(world.tips).toEqual(['账户已冻结，请30分钟后重试']));
  expect(checks()).toBe(3);
  await pass(31 * 60_000);
  await enter('123456');
  await waitFor(() => expect(onConfirmed).toHaveBeenCalledTimes(1));
});

test('a count of wrong entries that is left from an old lock does not keep the password locked', async () => {
  world.sandbox.fail('GET /customer/getLoginCustomerInfo', { code: 'K000000', context: { payErrorTime: 3 } });
  render(dialog());
  await pass(100);
  await enter('123456');
  await waitFor(() => expect(onConfirmed).toHaveBeenCalledTimes(1));
});
