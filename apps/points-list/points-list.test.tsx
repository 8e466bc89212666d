import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import PointsList from './index';

beforeEach(logIn);

test('shows the balance, what is about to expire, and the history with its documents', async () => {
  openScreen(PointsList);
  await screen.findByText('3460');
  screen.getByText(/您有/);
  screen.getByText('1500');
  screen.getByText('退单编号:R202612220008');
  screen.getByText('订单编号:O202612161733');
  screen.getByText(' - 90');
});

test('the rules open and close; the points mall opens', async () => {
  openScreen(PointsList);
  fireEvent.press(await screen.findByLabelText('积分规则'));
  screen.getByText('积分规则说明');
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.queryByText('积分规则说明')).toBeNull();
  fireEvent.press(screen.getByLabelText('积分商城'));
  expect(world.opened).toEqual([{ routeName: 'PointsMall' }]);
});

test.each([
  ['/customer/customerCenter', { code: 'K1' }, '--', 1],
  ['/customer/points/expire', 'no connection', '3460', 0],
] as const)('if %s fails to load, the rest is still shown', async (path, fault, balance, warnings) => {
  world.sandbox.fail(path, fault);
  openScreen(PointsList);
  await screen.findByText('退单编号:R202612220008');
  await waitFor(() => expect(screen.queryAllByText(/您有/)).toHaveLength(warnings));
  await screen.findByText(balance);
});

test('points that were spent meanwhile are up to date at the return', async () => {
  const { leave, comeBack } = openScreen(PointsList);
  await screen.findByText('3460');
  leave();
  world.sandbox.fail('/customer/customerCenter', { code: 'K000000', context: { pointsAvailable: 460 } });
  await comeBack();
  await screen.findByText('460');
});

test('a buyer without movements sees an empty history', async () => {
  world.sandbox.fail('/customer/points/page', {
    code: 'K000000',
    context: { customerPointsDetailVOPage: { content: [] } },
  });
  openScreen(PointsList);
  await waitFor(() => screen.getByText('没有任何记录哦～'));
});
