import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { Fault } from '~/sandbox';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, pass, world } from '~/test/world';
import ReceiveAddress from './index';

beforeEach(logIn);

const open = async (params = {}) => {
  const opened = openScreen(ReceiveAddress, params, 'UserReceiveAddress');
  await screen.findByText('林小满');
  return opened;
};
const second = () => screen.getByLabelText(/^林建国/);

test.each([
  ['', [{ name: 'OrderConfirm' }], {}],
  [', also after a browser has reloaded it', [], { opener: 'OrderConfirm' }],
])('an address is chosen for the checkout that opened the list%s', async (_, below, params) => {
  session.historyRootState = below;
  await open(params);
  screen.getByText('138****5678');
  // The buyer has been in the editor. After a reload only the home screen lies below.
  session.historyRootState = [{ name: below[0]?.name ?? 'Main' }, { name: 'UserReceiveAddress' }];
  fireEvent.press(screen.getByLabelText(/^林小满/));
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toMatchObject({ defaultAddr: { deliveryAddressId: 'a1' } });
});

test('a choice that is checked only after the buyer has left does not change the checkout', async () => {
  session.historyRootState = [{ name: 'OrderConfirm' }];
  world.sandbox.fail('/platformaddress/verifyAddress', { late: 60 });
  const { leave } = await open();
  fireEvent.press(second());
  leave();
  await pass(100);
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toBeUndefined();
});

test('an incomplete address has to be completed before it can be chosen', async () => {
  world.sandbox.fail('/platformaddress/verifyAddress', { code: 'K000000', context: 1 });
  await open();
  fireEvent.press(second());
  fireEvent.press(await screen.findByText('立即完善'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserAddressEditShop', addressId: 'a2' }]));
  expect(emitted('router: back')).toEqual([]);
});

test.each<[string, Fault]>([
  ['can’t be reached', 'no connection'],
  ['refuses to check it', { code: 'K1', message: '校验失败' }],
])('an address is chosen without a message while the mall %s', async (_how, fault) => {
  world.sandbox.fail('/platformaddress/verifyAddress', fault);
  await open();
  fireEvent.press(second());
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(world.tips).toEqual([]);
});

test('from the user centre the list only manages the addresses', async () => {
  await open({ whereFrom: 'UserCenter' });
  fireEvent.press(screen.getByText('林建国'));
  expect(asked().filter((request) => request.includes('verifyAddress'))).toEqual([]);

  fireEvent.press(screen.getAllByText('设为默认')[1] as never);
  await waitFor(() => expect(screen.getAllByText(/^林/)[0]?.props.children).toBe('林建国'));
  fireEvent.press(screen.getAllByText('删除')[0] as never);
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(screen.queryByText('林建国')).toBeNull());
});

test.each([
  [19, 1],
  [20, 0],
])('with %i addresses there are %i buttons to add one', async (count, buttons) => {
  const addresses = Array.from({ length: count }, (_, at) => ({
    deliveryAddressId: `a${at}`,
    consigneeName: '林小满',
  }));
  world.sandbox.fail('/customer/addressList', { code: 'K000000', context: addresses });
  openScreen(ReceiveAddress);
  await screen.findByText('最多可添加20条收货地址');
  expect(screen.queryAllByLabelText('新增收货地址')).toHaveLength(buttons);
});

test('a list that failed to load is not shown as empty', async () => {
  world.sandbox.fail('/customer/addressList', 'no connection', 1);
  openScreen(ReceiveAddress);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('林小满');
});
