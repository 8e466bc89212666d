import { act, render, screen } from '@testing-library/react-native';
import { msg } from '../../core/msg';
import { session } from '../../core/session';
import ImproveResult from './index';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test.each([
  ['stays', 'back to the login, and out', 5, ['login-page:refresh', 'router: back'], ''],
  ['goes back earlier', 'still the holder of the account', 3, [], 'waiting'],
])('who %s is %s', (_what, _how, seconds, events, accountToken) => {
  session.accountToken = 'waiting';
  const emitted: string[] = [];
  const offs = (['login-page:refresh', 'router: back'] as const).map((name) => msg.on(name, () => emitted.push(name)));
  render(<ImproveResult />);
  screen.getByText('5s后自动跳转到登录页面');
  act(() => jest.advanceTimersByTime(seconds * 1_000));
  screen.unmount();
  jest.advanceTimersByTime(10_000);
  offs.forEach((off) => off());
  expect([emitted, session.accountToken]).toEqual([events, accountToken]);
});
