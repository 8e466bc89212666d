import { fireEvent, render, screen } from '@testing-library/react-native';
import { NETWORK_FAILURE } from '~/core/request/answer';
import { holdClock, pass, world } from '~/test/world';
import { AddCart } from './AddCart';
import { LongButton } from './LongButton';
import { SendButton } from './SendButton';
import { Submit } from './Submit';

beforeEach(holdClock);

const press = (label = '确定') => fireEvent.press(screen.getByLabelText(label));

test.each([
  ['has ended', () => new Promise((resolve) => setTimeout(resolve, 1_000)), 1_000],
  ['has failed', () => new Promise((_, reject) => setTimeout(reject, 1_000, { code: 'K000001' })), 1_000],
  ['never answers', () => new Promise(() => {}), 60_000],
])('a button whose action %s can be pressed again, and not before', async (_what, action, after) => {
  const onClick = jest.fn(action);
  render(<Submit onClick={onClick} />);
  press();
  press();
  await pass(after - 1);
  press();
  expect(onClick).toHaveBeenCalledTimes(1);
  await pass(1);
  press();
  expect(onClick).toHaveBeenCalledTimes(2);
});

test('a press without a connection shows a message', async () => {
  render(<Submit onClick={() => Promise.reject({ ...NETWORK_FAILURE })} />);
  press();
  await pass(0);
  expect(world.tips).toEqual(['网络错误']);
});

test('a long button ignores presses for 600 ms after an accepted one', async () => {
  const onClick = jest.fn();
  render(<LongButton onClick={onClick} />);
  press();
  await pass(300);
  press();
  await pass(400);
  press();
  await pass(0);
  expect(onClick).toHaveBeenCalledTimes(2);
});

test('the code button counts down by the clock', async () => {
  const onClick = jest.fn();
  const clickValid = jest.fn().mockReturnValueOnce(false).mockReturnValue(true);
  render(<SendButton onClick={onClick} clickValid={clickValid} />);
  press('获取验证码');
  expect(onClick).not.toHaveBeenCalled();
  press('获取验证码');
  press('60秒后重新获取');
  await pass(1_000);
  screen.getByText('59秒后重新获取');
  // The phone sleeps for 30 seconds.
  jest.setSystemTime(Date.now() + 30_000);
  await pass(1_000);
  screen.getByText('28秒后重新获取');
  await pass(27_000);
  screen.getByText('1秒后重新获取');
  await pass(1_001);
  screen.getByText('获取验证码');
  expect(onClick).toHaveBeenCalledTimes(1);
});

test.each([
  [true, '获取验证码'],
  [false, '60秒后重新获取'],
])('a code that could not be sent (reset: %s)', async (resetWhenError, text) => {
  render(<SendButton onClick={() => Promise.reject({ code: 'K000001' })} resetWhenError={resetWhenError} />);
  press('获取验证码');
  await pass(0);
  screen.getByText(text);
});

test('goods are added only where that is allowed', () => {
  const told: unknown[] = [];
  const props = {
    skuId: 's1',
    goodsId: 'g1',
    isFlashFlag: true,
    disableAddCallBack: () => told.push('disabled'),
    spuAddCartFunc: (skuId: string) => told.push(skuId),
    changeFlashFlag: (...flash: unknown[]) => told.push(flash),
  };
  const { rerender } = render(<AddCart {...props} />);
  press('加入购物车');
  rerender(<AddCart {...props} disableAdd={false} />);
  press('加入购物车');
  expect(told).toEqual(['disabled', 's1', [true, 'g1', 's1']]);
});
