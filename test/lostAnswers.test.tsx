import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import FillPayment from '../apps/fill-payment';
import ImproveIepInfo from '../apps/improve-iep-info';
import LogisticsInput from '../apps/logistics-input';
import ModifyAddress from '../apps/modify-address';
import OrderList from '../apps/order-list';
import AddressEdit from '../apps/receive-address-edit-shop';
import RefundList from '../apps/refund-list';
import ShipRecord from '../apps/ship-record';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { people } from '../sandbox/people';
import CommunityOrderList from '../src/pages/community/group-order-list';
import { keepAccountToken } from '../tykit/biz/account/incomplete';
import { keepMapPick } from '../tykit/biz/address/mapPick';
import { openScreen } from './openScreen';
import { answerAlert, logIn, pass, world } from './world';

const control = (name: string) => world.sandbox.control(name);
const press = async (text: string) => fireEvent.press((await screen.findAllByText(text))[0] as never);
const confirm = async (text: string) => {
  await press(text);
  await answerAlert('确定');
};
const sentOrder = () => {
  const tid = String(control('place an order'));
  control('pay an order');
  control('ship an order');
  return tid;
};

/** The request, the screen, what the buyer does there, and the message of success. */
const places: [path: string, begin: () => unknown, act: () => Promise<unknown>, worked: string][] = [
  [
    '/trade/receive/:tid',
    () => openScreen(ShipRecord, { tId: sentOrder(), type: 0 }),
    () => confirm('确认收货'),
    '收货成功！',
  ],
  [
    '/trade/cancel/:tid',
    () => control('place an order') && openScreen(OrderList),
    () => confirm('取消订单'),
    '取消成功',
  ],
  [
    '/return/cancel/:rid',
    () => sentOrder() && control('file a return') && openScreen(RefundList),
    () => confirm('取消退单'),
    '成功取消退单',
  ],
  [
    '/return/deliver/:rid',
    async () => {
      sentOrder();
      const rid = String(control('file a return'));
      control('approve a return');
      await storage.setJson(cache.LOGISTICS_INFO, { rid, expressName: '中通快递', logisticsNo: 'ZT1' });
      openScreen(LogisticsInput, { rid });
      await screen.findByText('中通快递');
    },
    () => press('确定'),
    '添加成功',
  ],
  [
    '/trade/pay/offline',
    async () => {
      const tid = String(control('place an order'));
      const slip = { tid, accountId: 'b1', accountNm: '招商银行', encloses: '/uploads/1.png' };
      await storage.setJson(cache.FILL_PAYMENT_INFO, slip);
      openScreen(FillPayment, { tid });
      await screen.findByText('招商银行');
    },
    () => press('提交'),
    '提交成功！',
  ],
  [
    '/trade/modifyConsigneeByBuyer',
    async () => {
      openScreen(ModifyAddress, { id: String(control('place an order')), addressInfo: { deliveryAddressId: 'a1' } });
      fireEvent.press((await screen.findAllByRole('radio'))[0] as never);
    },
    () => press('提交修改'),
    '修改成功',
  ],
  [
    '/customer/address',
    async () => {
      await keepMapPick({ deliveryAddress: '浙江省杭州市西湖区北山街道', provinceId: 330000 });
      openScreen(AddressEdit, { addressId: -1 });
      await screen.findByText('浙江省杭州市西湖区北山街道');
      for (const [label, text] of Object.entries({ 收货人: '周明远', 手机号码: '13987654321', 详细地址: '1幢' }))
        fireEvent.changeText(screen.getByLabelText(label), text);
    },
    () => press('保存'),
    '保存成功！',
  ],
  [
    '/community/trade/write/off/order',
    () => control('a neighbour orders') && openScreen(CommunityOrderList),
    () => press('无码核销'),
    '操作成功',
  ],
  [
    '/community/trade/deliver/:tid',
    () => control('a neighbour orders') && openScreen(CommunityOrderList),
    () => press('通知取货'),
    '操作成功',
  ],
];

beforeEach(logIn);

test.each(places)('%s was carried out, but its answer was lost', async (path, begin, act, worked) => {
  await begin();
  const [start = ''] = path.split(':');
  const sent = () =>
    world.sandbox.calls.filter(({ url }) => (start === path ? url === path : url.startsWith(start))).length;
  world.sandbox.fail(path, 'lost answer');
  await act();
  await waitFor(() => expect(world.alerts.at(-1)).toMatch(/^没有收到结果，可能已经成功，请先查看./));
  expect([sent(), world.tips]).toEqual([1, []]);
  await pass(1);
  await act();
  await waitFor(() => expect(world.tips).toEqual([worked]));
  expect(sent()).toBe(1);
});

test("a company's details are submitted once, and wait for their review", async () => {
  const known = people(world.sandbox.mall);
  const customer = Object.assign(known.customers.get('c1001') ?? ({} as never), { enterpriseCheckState: 3 });
  session.token = '';
  keepAccountToken({ token: known.enter(customer), customerId: 'c1001' });
  openScreen(ImproveIepInfo, { customerId: 'c1001' });
  world.sandbox.fail('/registerEnterprise', 'lost answer');
  await press('提交');
  await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看审核状态']));
  // For this long the form's main button ignores a second press.
  await pass(600);
  await press('提交');
  // A screen of an earlier test may only go on now, so other routes don't count.
  const results = () => world.opened.filter(({ routeName }) => routeName === 'ImproveResult');
  await waitFor(() => expect(results()).toEqual([{ by: 'replace', routeName: 'ImproveResult' }]));
});
