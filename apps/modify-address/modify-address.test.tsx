import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { noteServerTime } from '~/api/serverClock';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import { handBackSaved } from '~/tykit/biz/address/handBack';
import ModifyAddress from './index';

beforeEach(logIn);

const place = {
  provinceId: '330000',
  cityId: '330100',
  areaId: '330106',
  streetId: '330106002',
  deliveryAddress: '浙江省杭州市西湖区北山街道曙光路1号',
};
async function addAddress(consigneeName: string) {
  const body = { ...place, consigneeName, consigneeNumber: '13900000000' };
  const { context } = await ask('POST /customer/address', { body });
  return context as { deliveryAddressId: string };
}
const present = { detailAddress: '文三路90号', name: '林小满', phone: '1381', deliveryAddressId: 'a1' };
const open = (id: string, addressInfo: object = present) =>
  openScreen(ModifyAddress, { id, addressInfo }, 'ModifyAddress');
const orderNow = async (tid: string) => (await ask('GET /trade/:tid', { tid })).context;

test('an order can go to a newly added address, and the change is sent once', async () => {
  const tid = String(world.sandbox.control('place an order'));
  const { leave, comeBack } = open(tid);
  fireEvent.press(await screen.findByLabelText('添加新地址'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'UserAddressEditShop' }]));
  leave();
  const kept = { defaultAddr: undefined, stores: [] };
  await storage.setJson(cache.ORDER_CONFIRM, kept);
  await handBackSaved({ ...place, ...(await addAddress('王五')) });
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toEqual({ stores: [] });
  await comeBack();
  await screen.findByRole('radio', { name: /王五/, checked: true });
  expect(screen.queryByRole('radio', { name: /文三路/ })).toBeNull();

  holdClock();
  fireEvent.press(screen.getByText('提交修改'));
  fireEvent.press(screen.getByText('提交修改'));
  await waitFor(() => expect(world.tips).toEqual(['修改成功']));
  fireEvent.press(screen.getByText('提交修改'));
  await pass(2_000);
  expect(world.opened.slice(1)).toEqual([{ by: 'replace', routeName: 'OrderDetail', oId: tid }]);
  expect(emitted('goods-detail:msg')).toHaveLength(1);
  expect((await orderNow(tid))?.consignee?.name).toBe('王五');
  expect(world.sandbox.calls.filter(({ url }) => url === '/trade/modifyConsigneeByBuyer')).toHaveLength(1);
});

test('nothing is sent without a choice, a refusal gives its reason, and leaving early is final', async () => {
  await addAddress('王五');
  const tid = String(world.sandbox.control('place an order'));
  const { unmount, comeBack } = open(tid);
  const other = await screen.findByRole('radio', { name: /王五/ });
  fireEvent.press(other);
  fireEvent.press(other);
  fireEvent.press(screen.getByText('提交修改'));
  await waitFor(() => expect(world.tips).toEqual(['请选中您要修改的地址']));

  world.sandbox.fail('/trade/modifyConsigneeByBuyer', { code: 'K050139', message: '商品已经发货' }, 1);
  fireEvent.press(other);
  // A visit to another app keeps the choice.
  await comeBack();
  fireEvent.press(screen.getByText('提交修改'));
  await screen.findByText('商品已经发货');
  expect(world.tips).toHaveLength(1);

  holdClock();
  fireEvent.press(screen.getByText('提交修改'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('修改成功'));
  unmount();
  await pass(3_000);
  expect(world.opened).toEqual([]);
});

test('a change whose answer was lost is not confirmed for an address that was chosen later', async () => {
  await addAddress('王五');
  await addAddress('赵六');
  const tid = String(world.sandbox.control('place an order'));
  open(tid);
  world.sandbox.fail('/trade/modifyConsigneeByBuyer', 'lost answer', 1);
  fireEvent.press(await screen.findByRole('radio', { name: /王五/ }));
  fireEvent.press(screen.getByText('提交修改'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  noteServerTime(Date.now() + 61_000);
  fireEvent.press(await screen.findByRole('radio', { name: /赵六/ }));
  fireEvent.press(screen.getByText('提交修改'));
  await screen.findByText('收货地址只能修改一次');
  expect(world.tips).toEqual([]);
});

test('where ids are numbers, the present address is not offered, and a change whose answer was lost is found', async () => {
  const context = [
    { ...place, deliveryAddressId: 76, consigneeName: '林小满' },
    { ...place, deliveryAddressId: 77, consigneeName: '王五' },
  ];
  world.sandbox.fail('/customer/addressList', { code: 'K000000', context });
  const tid = String(world.sandbox.control('place an order'));
  open(tid, { deliveryAddressId: 76 });
  world.sandbox.fail('/trade/modifyConsigneeByBuyer', 'no connection', 1);
  fireEvent.press(await screen.findByRole('radio', { name: /王五/ }));
  expect(screen.getAllByRole('radio')).toHaveLength(1);
  fireEvent.press(screen.getByText('提交修改'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  const order = { buyerHasModifiedConsignee: true, consignee: { id: 77 } };
  world.sandbox.fail(`/trade/${tid}`, { code: 'K000000', context: order });
  fireEvent.press(screen.getByText('提交修改'));
  await waitFor(() => expect(world.tips).toEqual(['修改成功']));
});

test('a buyer who left while the change was being sent is led to the order when he returns', async () => {
  await addAddress('王五');
  const tid = String(world.sandbox.control('place an order'));
  const { leave, comeBack } = open(tid);
  fireEvent.press(await screen.findByRole('radio', { name: /王五/ }));
  holdClock();
  world.sandbox.fail('/trade/modifyConsigneeByBuyer', { late: 5_000 });
  fireEvent.press(screen.getByText('提交修改'));
  leave();
  await pass(10_000);
  expect([world.tips, world.opened]).toEqual([['修改成功'], []]);
  await comeBack();
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderDetail', oId: tid }]));
});
