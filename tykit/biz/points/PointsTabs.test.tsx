import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { emitted, world } from '~/test/world';
import { IntegralFooter } from './PointsTabs';

const SUCCESS = 'K000000';

async function show(answer: { code: string; context?: { status: number } }) {
  global.fetch = async () => Response.json(answer);
  render(<IntegralFooter currTab="积分商城" />);
  await act(async () => undefined);
}

test.each([
  ['on', { code: SUCCESS, context: { status: 1 } }, 3],
  ['off', { code: SUCCESS, context: { status: 0 } }, 2],
  ['not available', { code: 'K000001' }, 2],
])('while the points setting is %s', async (_state, answer, tabs) => {
  await show(answer);
  expect(screen.getAllByRole('tab')).toHaveLength(tabs);
});

test('a retry shows the tab whose answer was lost, and a failed one removes none', async () => {
  const count = async (fault?: 'no connection') => {
    if (fault) world.sandbox.fail('/pointsConfig', fault, 1);
    await act(async () => msg.emit('app:retry'));
    return screen.getAllByRole('tab').length;
  };
  world.sandbox.fail('/pointsConfig', 'no connection', 1);
  render(<IntegralFooter currTab="积分商城" />);
  expect(await count('no connection')).toBe(2);
  expect([await count(), await count('no connection')]).toEqual([3, 3]);
});

test('only the member centre asks a visitor to log in first', async () => {
  await show({ code: SUCCESS });
  fireEvent.press(screen.getByText('会员中心'));
  expect(world.opened).toEqual([]);
  emitted('loginModal:toggleVisible')[0]?.callBack?.();
  fireEvent.press(screen.getByText('我的'));
  expect(world.opened).toEqual([{ routeName: 'MemberCenter' }, { routeName: 'UserCenter' }]);
});
