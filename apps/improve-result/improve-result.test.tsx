import { screen } from '@testing-library/react-native';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import ImproveResult from './index';

/** Events on the way back to a login: the login screen reloads, the app goes back, the login modal opens. */
const steps = ['login-page:refresh', 'router: back', 'loginModal:toggleVisible'] as const;

test.each([
  ['stays', 'back on the login screen, and out', 5, 'Login', [1, 1, 0], ''],
  ['has come from the login modal', 'asked by it again', 5, 'GoodsDetail', [1, 1, 1], ''],
  ['goes back earlier', 'still the holder of the account', 3, 'Login', [0, 0, 0], 'waiting'],
])('who %s is %s', async (_what, _how, seconds, below, times, accountToken) => {
  holdClock();
  session.accountToken = 'waiting';
  session.historyRootState = [{ name: 'Main' }, { name: below }, { name: 'ImproveIepInfo' }];
  openScreen(ImproveResult);
  screen.getByText('5s后自动跳转到登录页面');
  await pass(seconds * 1_000 + 1);
  screen.unmount();
  await pass(10_000);
  expect(steps.map((name) => emitted(name).length)).toEqual(times);
  expect(session.accountToken).toBe(accountToken);
});

test('a link to this screen does not log a customer out', async () => {
  await logIn();
  holdClock();
  openScreen(ImproveResult);
  await pass(10_000);
  expect([Boolean(session.token), world.opened]).toEqual([true, [{ routeName: 'Main' }]]);
});
