import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { TradeVO } from '~/api/records/trade';
import { toDate } from '~/core/util/date';
import { balance } from '~/sandbox/ledgers';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import GroupOrderList from './index';
import { stateOf } from './state';

const NOW = Date.now();
const [before, after] = [-60_000, 60_000].map((offset) => toDate(NOW + offset).toISOString());

test.each([
  ['unpaid', 1, 'NOT_PAID', { orderTimeOut: after }],
  ['lapsed', 1, 'NOT_PAID', { orderTimeOut: before }],
  ['waiting', 1, 'PAID', { grouponInstance: { endTime: after } }],
  ['refunded', 1, 'PAID', { grouponInstance: { endTime: before } }],
  ['complete', 2, 'PAID', { grouponInstance: { endTime: before } }],
  ['refunded', 3, 'PAID', {}],
  ['lapsed', 3, 'NOT_PAID', {}],
  ['unpaid', undefined, 'PAID', {}],
  ['lapsed', 1, 'NOT_PAID', { orderTimeOut: after, tradeState: { payState: 'NOT_PAID', flowState: 'VOID' } }],
  ['refunded', 1, 'PAID', { grouponInstance: { endTime: after }, tradeState: { payState: 'PAID', flowState: 'VOID' } }],
])('%s: group %s, %s', (state, grouponOrderStatus, payState, more) => {
  const order = { tradeGroupon: { grouponOrderStatus }, tradeState: { payState }, ...more };
  expect(stateOf(order as never as TradeVO, NOW)).toBe(state);
});

test("an order shows its group's progress until the group is complete or the money refunded", async () => {
  await logIn();
  const { mall } = world.sandbox;
  const grouponNo = String(world.sandbox.control('a customer opens a group'));
  const { comeBack } = openScreen(GroupOrderList, {}, 'GroupOrderList');
  fireEvent.press(await screen.findByText(/^还差1人.*邀请参团$/));
  expect(world.opened).toEqual([{ routeName: 'GroupBuyDetail', grouponNo }]);
  world.sandbox.control('a friend joins a group', { grouponNo });
  await comeBack();
  await screen.findByText('拼团成功，已支付');

  const paid = balance(mall, 'balance', 'c1001');
  world.sandbox.control('a customer opens a group');
  expect(balance(mall, 'balance', 'c1001')).toBeLessThan(paid);
  mall.pass(24 * 3_600_000);
  await comeBack();
  await screen.findByText('拼团失败，金额退回');
  await waitFor(() => expect(balance(mall, 'balance', 'c1001')).toBe(paid));
});
