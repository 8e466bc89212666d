import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import ReceiveAddressEdit from '../receive-address-edit';
import SearchShippingAddress from '../search_shipping_address';
import SelectCity from './index';

const press = async (label: string | RegExp) => fireEvent.press(await screen.findByLabelText(label));

test('a chosen city is listed once among the visited ones, and leads back to the screen that asked', async () => {
  // An older version has stored a text in place of the list.
  await storage.setJson(cache.CACHE_CITY, '杭州市');
  const first = openScreen(SelectCity);
  await press('杭州市');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'SearchShippingAddress' }]));
  first.unmount();
  openScreen(SelectCity, { fromRoute: 'SelectAddressMap' });
  await screen.findByText('历史访问城市');
  fireEvent.press(screen.getAllByLabelText('杭州市')[0] as never);
  await waitFor(() => expect(emitted('citySelectRouter: back')).toHaveLength(1));
  expect(emitted('router: back')).toHaveLength(1);
  expect(await storage.getJson(cache.CACHE_CITY)).toHaveLength(1);
});

test('places are searched for after a pause in typing, and a chosen one is stored with its position', async () => {
  holdClock();
  await storage.setJson(cache.CACHE_CURRENT_CITY, { addrName: '杭州市' });
  await storage.setJson(cache.LOCATE_INFO, { storeId: 7 });
  openScreen(SearchShippingAddress);
  await screen.findByLabelText('杭州市');
  for (const text of ['西', '西湖', '西湖区公园']) fireEvent.changeText(screen.getByLabelText('搜索地址'), text);
  await pass(400);
  fireEvent.changeText(screen.getByLabelText('搜索地址'), '西湖');
  await pass(400);
  expect(asked().filter((request) => request.includes('poiList'))).toHaveLength(2);
  await press('古荡公园');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'SelectShippingAddress' }]));
  expect(await storage.getJson(cache.LOCATE_INFO)).toMatchObject({
    ...{ storeId: 7, name: '古荡公园', lat: expect.any(Number), lng: expect.any(Number) },
    address: '浙江省杭州市西湖区古荡街道',
  });
});

test('an address without a map can be entered, completed and saved', async () => {
  await logIn();
  openScreen(ReceiveAddressEdit);
  const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
  type('收货人', '林小满');
  type('手机号码', '13812345678');
  type('详细地址', '文三路');
  // The names of the new regions are known from the panel, so this request isn't needed.
  world.sandbox.fail('/platformaddress/listByIds', 'no connection');
  await press(/^所在地区/);
  for (const region of ['浙江省', '杭州市', '西湖区', '北山街道']) await press(region);
  await screen.findByText('浙江省杭州市西湖区北山街道');
  await press('保存');
  expect(world.tips).toEqual(['详细地址 应该在5～60个字符之间']);
  type('详细地址', '文三路90号');
  world.sandbox.fail('/platformaddress/verifyAddress', { code: 'K000000', context: true }, 1);
  await press('保存');
  await press('立即完善');
  await press('关闭');
  await press('保存');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(world.sandbox.calls.find(({ url }) => url === '/customer/address')?.body).toMatchObject({
    ...{ deliveryAddress: '文三路90号', streetId: '330106002' },
  });
});
