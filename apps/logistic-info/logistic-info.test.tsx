import { screen } from '@testing-library/react-native';
import type { RouteParams } from '~/core/routes';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import LogisticInfo from './index';

beforeEach(logIn);

const open = (params: RouteParams['LogisticInfo']) => openScreen(LogisticInfo, params, 'LogisticInfo');
const questions = () => world.sandbox.calls.map(({ url, body }) => [url, body] as const);

function shipped() {
  const orderId = String(world.sandbox.control('place an order'));
  world.sandbox.control('pay an order');
  world.sandbox.control('ship an order');
  return { orderId, deliverId: `D${orderId.slice(1)}1` };
}

test('a parcel is tracked by its carrier, its number and the recipient’s phone', async () => {
  const parcel = shipped();
  open(parcel);
  await screen.findByText(/揽/);
  screen.getByText('物流详情');
  screen.getByText(/^\d{4}-\d\d-\d\d$/);
  expect(questions()).toEqual([
    [`/trade/shipments/${parcel.orderId}/${parcel.deliverId}/0`, undefined],
    [
      '/trade/deliveryInfos',
      { companyCode: 'shunfeng', deliveryNo: `SF${parcel.deliverId.slice(1)}`, phone: '13812345678' },
    ],
  ]);
});

test('an outside source tracks its own parcels', async () => {
  const parcel = shipped();
  const lmOrderId = `J${parcel.orderId.slice(1)}`;
  open({ ...parcel, thirdPlatformType: 1, bizUid: 'u1', lmOrderId });
  await screen.findByText('物流详情');
  expect(questions().at(-1)).toEqual([
    '/logisticsLog/channel/deliveryInfos',
    { bizUid: 'u1', orderId: lmOrderId, thirdPlatformType: 1 },
  ]);
});

test('a prize takes everything but its tracking from the route', async () => {
  open({
    type: 'prizeInfo',
    logisticsCode: 'zhongtong',
    logisticsNo: 'ZT1',
    logisticsCompany: '中通快递',
    deliveryTimeOfString: '2027-01-02',
    phone: '13900000000',
  });
  await screen.findByText('暂无相关物流信息');
  for (const fact of ['2027-01-02', '中通快递', 'ZT1']) screen.getByText(fact);
  expect(questions()).toEqual([
    ['/trade/deliveryInfos', { companyCode: 'zhongtong', deliveryNo: 'ZT1', phone: '13900000000' }],
  ]);
});
