import { fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import OrderListHistory from './index';

beforeEach(logIn);

test('old orders can only be viewed', async () => {
  const oId = String(world.sandbox.control('take over old orders', { times: '3' }));
  openScreen(OrderListHistory, { payload: 1 }, 'OrderListHistory');
  fireEvent.press((await screen.findAllByText(/^高山云雾绿茶/))[0] as never);
  expect(world.opened).toEqual([{ routeName: 'OrderDetailHistory', oId }]);
  screen.getByText('交易成功');
  expect(screen.getByText('作废')).toHaveStyle({ color: '#999' });
  for (const operation of ['再次购买', '退货退款', '去付款']) expect(screen.queryByText(operation)).toBeNull();
  const [first] = world.sandbox.calls.filter(({ url }) => url === '/nporder/page');
  expect(first?.body).toEqual({ goodsType: 1, pageNum: 0, pageSize: 20 });
});

test('an order with many goods shows four, and the number of kinds', async () => {
  world.sandbox.control('take over old orders', { times: '6' });
  world.sandbox.fail('/config/orderListShowType', { code: 'K1' });
  openScreen(OrderListHistory, { payload: 1 }, 'OrderListHistory');
  await screen.findByText('共6种');
});
