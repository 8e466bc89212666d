import { act, render, screen } from '@testing-library/react-native';
import { msg } from '../../core/msg';
import { session } from '../../core/session';
import ImproveResult from './index';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const back = ['login-page:refresh', 'router: back'];

test.each([
  ['stays', 'back on the login screen, and out', 5, 'Login', back, ''],
  ['has come from the login modal', 'asked by it again', 5, 'GoodsDetail', [...back, 'loginModal:toggleVisible'], ''],
  ['goes back earlier', 'still the holder of the account', 3, 'Login', [], 'waiting'],
])('who %s is %s', (_what, _how, seconds, below, events, accountToken) => {
  session.accountToken = 'waiting';
  session.historyRootState = [{ name: 'Main' }, { name: below }, { name: 'ImproveIepInfo' }];
  const emitted: string[] = [];
  const heard = ['login-page:refresh', 'router: back', 'loginModal:toggleVisible'] as const;
  const offs = heard.map((name) => msg.on(name, () => emitted.push(name)));
  render(<ImproveResult />);
  screen.getByText('5s后自动跳转到登录页面');
  act(() => jest.advanceTimersByTime(seconds * 1_000));
  screen.unmount();
  jest.advanceTimersByTime(10_000);
  offs.forEach((off) => off());
  expect([emitted, session.accountToken]).toEqual([events, accountToken]);
});
