import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { pause } from '~/core/util/pause';
import { asked, holdClock, logIn, pass, world } from '~/test/world';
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

test('who opens the dialog again reads how many tries are left, also when he has closed it over a wrong password', async () => {
  const { rerender } = render(dialog());
  await enter('000000');
  await screen.findByText('密码错误，还有2次机会');
  await enter('000000');
  await waitFor(() => expect(checks()).toBe(2));
  rerender(dialog(false));
  rerender(dialog());
  await screen.findByText('密码错误，还有1次机会');
});

test('what the dialog has asked as it opened takes no later fault away', async () => {
  const { answer } = world.sandbox;
  const way = [pause(300)];
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    await way.pop();
    return reply;
  };
  render(dialog());
  await enter('000000');
  await screen.findByText('密码错误，还有2次机会');
  await pass(400);
  screen.getByText('密码错误，还有2次机会');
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
