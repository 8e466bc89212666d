import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import CustomerOrderList from './index';

beforeEach(logIn);

test('a distributor sees what friends have bought and what he earns by it, tab by tab', async () => {
  const oId = String(world.sandbox.control('let friends buy'));
  openScreen(CustomerOrderList, {}, 'CustomerOrderList');
  fireEvent.press(await screen.findByTestId(`order-${oId}`));
  expect(world.opened).toEqual([{ routeName: 'CustomerOrderDetail', oId, showCommission: true }]);
  screen.getByText('自购');
  fireEvent.press(screen.getByRole('tab', { name: '待收货' }));
  await screen.findByText('没有更多了');
  expect(screen.queryByTestId(`order-${oId}`)).toBeNull();
  expect(screen.getAllByText('待收货').length).toBeGreaterThan(1);
  fireEvent.press(screen.getByRole('tab', { name: '已作废' }));
  await screen.findByText('您暂时还没有订单哦');
});

test('his own purchase is marked also where ids are numbers', async () => {
  const content = [{ id: 'O1', buyer: { id: 1001 }, inviteeId: 1001 }];
  world.sandbox.fail('/trade/customer/page', { code: 'K000000', context: { content } });
  openScreen(CustomerOrderList, {}, 'CustomerOrderList');
  await screen.findByText('自购');
});
