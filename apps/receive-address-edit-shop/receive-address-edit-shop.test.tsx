import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass, world } from '~/test/world';
import { keepMapPick } from '~/tykit/biz/address/mapPick';
import ReceiveAddressEditShop from './index';

beforeEach(logIn);

const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);
const press = async (label: string | RegExp) => fireEvent.press(await screen.findByLabelText(label));
/** Picks regions by their role: the popular cities are no radio buttons. */
const choose = async (...regions: string[]) => {
  for (const name of regions) fireEvent.press(await screen.findByRole('radio', { name }));
};
const sent = (path: string) => world.sandbox.calls.filter(({ url }) => url.startsWith(path)).map(({ body }) => body);

test('a new address is entered region by region, and saved once', async () => {
  openScreen(ReceiveAddressEditShop);
  type('收货人', '林');
  await press('保存');
  type('收货人', '林小满');
  type('手机号码', '23812345678');
  await press('保存');
  type('手机号码', '13812345678');
  await press('保存');
  await press(/^所在地区/);
  await choose('浙江省', '杭州市', '西湖区', '北山街道');
  await press('保存');
  type('详细地址', '1幢');
  await press('保存');
  await press('保存');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  expect(world.tips).toEqual([
    '收货人 应该在2～15个字符之间',
    '手机号码 输入错误',
    '请填写所在地区',
    '请填写详细地址',
    '保存成功！',
  ]);
  expect(sent('/customer/address')).toHaveLength(1);
  expect(sent('/customer/address')[0]).toMatchObject({
    deliveryAddress: '浙江省杭州市西湖区北山街道',
    areaId: '330106',
    streetId: '330106002',
  });
});

test('entries survive a swipe until they are saved, separately for each address', async () => {
  const shown = async (addressId?: string) => {
    const { unmount } = openScreen(ReceiveAddressEditShop, addressId ? { addressId } : {});
    await screen.findByLabelText('收货人');
    return { unmount, name: screen.getByLabelText('收货人').props.value };
  };
  const first = await shown('a1');
  type('收货人', '林大满');
  first.unmount();
  const other = await shown();
  other.unmount();
  const again = await shown('a1');
  expect([first.name, other.name, again.name, world.tips]).toEqual(['林小满', '', '林大满', ['已恢复上次填写的内容']]);
  await press('保存');
  await waitFor(() => expect(emitted('router: back')).toHaveLength(1));
  again.unmount();
  await shown('a1');
  expect(world.tips).toEqual(['已恢复上次填写的内容', '保存成功！']);
});

test('regions that failed to load are not shown as "none", and another tap loads them', async () => {
  openScreen(ReceiveAddressEditShop);
  await press(/^所在地区/);
  await choose('浙江省');
  await screen.findByRole('radio', { name: '杭州市' });
  world.sandbox.fail('/platformaddress/address', 'no connection', 1);
  await choose('杭州市');
  await waitFor(() => expect(world.tips).toHaveLength(1));
  await choose('杭州市', '西湖区');
  await screen.findByLabelText('北山街道');
});

test('a place from the map keeps the other entries, and the panel opens with its region', async () => {
  openScreen(ReceiveAddressEditShop, { addressId: 'a1' });
  await screen.findByDisplayValue('林小满');
  type('收货人', '林大满');
  await keepMapPick({
    addressId: 'a1',
    deliveryAddress: '拱墅区运河',
    provinceId: 330000,
    cityId: 330100,
    areaId: 330105,
    latitude: 31,
  });
  msg.emit('userAddressEditShopRouter: back');
  const region = await screen.findByLabelText(/拱墅区运河/);
  screen.getByDisplayValue('林大满');
  fireEvent.press(region);
  fireEvent.press(await screen.findByRole('tab', { name: '拱墅区' }));
  await screen.findByRole('radio', { name: '拱墅区', checked: true });
});

test('a place that was picked for one address is not used for another, even after a reload', async () => {
  const pick = (deliveryAddress: string, addressId?: string) =>
    keepMapPick({ addressId, deliveryAddress, provinceId: 330000 });
  await pick('拱墅区运河', 'a1');
  const first = openScreen(ReceiveAddressEditShop, { addressId: 'a1' });
  await screen.findByLabelText(/拱墅区运河/);
  first.unmount();
  await pick('拱墅区运河', 'a1');
  const other = openScreen(ReceiveAddressEditShop);
  await pass(50);
  screen.getByText('请选择省、市、区、街道');
  other.unmount();
  // This place was picked on the map of pick-up points, not for an address.
  await pick('上城区湖滨');
  openScreen(ReceiveAddressEditShop, { addressId: 'a2' });
  await screen.findByText(/解放北路/);
  await pass(50);
  screen.getByText(/解放北路/);
});

test('a typed address has no position, and the form works without a map', async () => {
  world.sandbox.fail('/pickup/map/config-show', 'no connection');
  openScreen(ReceiveAddressEditShop, { addressId: 'a1' });
  await press(/^所在地区/);
  fireEvent.press(await screen.findByRole('tab', { name: '西湖区' }));
  await choose('上城区', '湖滨街道');
  await press('保存');
  await waitFor(() => expect(world.tips).toEqual(['保存成功！']));
  expect(sent('/customer/addressInfo')[0]).toMatchObject({ deliveryAddressId: 'a1', latitude: 0, areaId: '330102' });
  expect(screen.queryByLabelText(/^地图选址/)).toBeNull();
});

test('Hong Kong and Macau are one province to the server', async () => {
  const context = { platformAddressVOList: [{ addrId: '82', addrName: '港澳' }] };
  world.sandbox.fail('/platformaddress/province', { code: 'K000000', context });
  await keepMapPick({ deliveryAddress: '澳门特别行政区', provinceId: 820000 });
  openScreen(ReceiveAddressEditShop, { addressId: -1 });
  await screen.findByText('澳门特别行政区');
  for (const [label, text] of [
    ['收货人', '林小满'],
    ['手机号码', '13812345678'],
    ['详细地址', '1幢'],
  ] as const)
    type(label, text);
  await press('保存');
  await waitFor(() => expect(sent('/customer/address')[0]).toMatchObject({ provinceId: 82 }));
});

test('an address that failed to load is not overwritten', async () => {
  world.sandbox.fail('/customer/address/a1', 'no connection', 1);
  openScreen(ReceiveAddressEditShop, { addressId: 'a1' });
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByDisplayValue('林小满');
});
