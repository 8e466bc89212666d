import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { promotedOrders } from '~/sandbox/distribution';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import CustomerOrderDetail from './index';

beforeEach(logIn);

test('payments and parcels of an order are shown to its buyer only', async () => {
  const oId = String(world.sandbox.control('let friends buy'));
  const { mall } = world.sandbox;
  const view = openScreen(CustomerOrderDetail, { oId }, 'CustomerOrderDetail');
  await screen.findByText(/预计可赚/);
  expect(screen.queryByText('付款记录')).toBeNull();
  view.unmount();

  const own = promotedOrders(mall, firstCustomer(mall)).find(({ trade }) => trade.customerId === 'c1001')?.trade.id;
  openScreen(CustomerOrderDetail, { oId: own ?? '' }, 'CustomerOrderDetail');
  fireEvent.press(await screen.findByText('付款记录'));
  expect(world.opened).toMatchObject([{ routeName: 'PayRecord', tId: own }]);
});

test.each([
  ['K050010', '订单不存在', 'UserCenterWithoutBottom'],
  ['K1', '订单不能查看', 'CustomerOrderList'],
])('an order that can’t be shown (%s) leads on', async (code, message, routeName) => {
  world.sandbox.fail('GET /trade/distribute/:tid', { code, message });
  openScreen(CustomerOrderDetail, { oId: 'O1' }, 'CustomerOrderDetail');
  await waitFor(() => expect(world.tips).toEqual([message]));
  expect(world.opened).toEqual([{ by: 'replace', routeName }]);
});
