import type { DeliveryAddressVO } from '~/api/records/customers';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { emitted, world } from '~/test/world';
import { forgetAddress, handBackChosen, handBackSaved, withSaved } from './handBack';
import type { Kept } from './kept';
import { keepMapPick, readMapPick } from './mapPick';
import { addressText, fullAddress } from './text';

const address = (deliveryAddressId: string, more: Partial<DeliveryAddressVO> = {}): DeliveryAddressVO => ({
  deliveryAddressId,
  ...more,
});
const kept = (key: string) => storage.getJson<Kept>(key);
const openedFrom = (...names: string[]) => {
  session.historyRootState = names.map((name) => ({ name }));
};

test.each([
  [330106, '浙江省杭州市西湖区', '浙江省杭州市西湖区文三路90号', '浙江省杭州市西湖区文三路90号1室'],
  [330106, '浙江省杭州市西湖区北山街道', '文三路90号', '浙江省杭州市西湖区北山街道文三路90号1室'],
  [110101, '北京市东城区', '北京东城区王府井', '北京东城区王府井1室'],
  [310101, '上海市黄浦区', '上海市南京东路1号', '上海市南京东路1号1室'],
  [330782, '浙江省金华市义乌市', '浙江省义乌市城中路2号', '浙江省义乌市城中路2号1室'],
  [500235, '重庆市县云阳县', '重庆市云阳县滨江路3号', '重庆市云阳县滨江路3号1室'],
  [330106, '浙江省杭州市西湖区', '浙江大学玉泉校区', '浙江省杭州市西湖区浙江大学玉泉校区1室'],
  [330199, '浙江省杭州市', '浙江大学玉泉校区', '浙江省杭州市浙江大学玉泉校区1室'],
  [330106, '浙江省杭州市', '', ''],
])('an address in %i, %s, that reads "%s"', (areaId, region, deliveryAddress, expected) => {
  const cityId = areaId - (areaId % 100);
  expect(addressText({ deliveryAddress, houseNum: '1室', cityId, areaId }, region)).toBe(expected);
});

test('an address that begins with its province does not wait for the names of its region', async () => {
  world.sandbox.fail('POST /platformaddress/listByIds', 'no answer');
  const region = { provinceId: 330000, cityId: 330100, areaId: 330106 };
  expect(await fullAddress({ ...region, deliveryAddress: '浙江省杭州市西湖区文三路90号' })).toMatch(/90号$/);
});

test.each<[string, Kept, Kept]>([
  ['a checkout without an address takes it', { comeFrom: 'firstAddress' }, { defaultAddr: address('new') }],
  ['a checkout whose address was deleted takes it', { defaultAddr: {} }, { defaultAddr: address('new') }],
  ['a checkout with another address keeps that', { defaultAddr: address('old') }, { defaultAddr: address('old') }],
  [
    'an invoice that goes there takes the new text',
    { defaultAddr: address('old'), orderConfirm: [{ defaultInvoiceAddr: address('new', { houseNum: '1' }) }, {}] },
    { defaultAddr: address('old'), orderConfirm: [{ defaultInvoiceAddr: address('new') }, {}] },
  ],
])('a saved address: %s', (_what, before, after) => {
  expect(withSaved(before, address('new'))).toMatchObject(after);
});

test.each([
  ['OrderConfirm', cache.ORDER_CONFIRM, { comeFrom: 'address' }, { comeFrom: 'address', defaultAddr: address('a') }],
  ['PrizeReceive', cache.PRIZE_DRAW_ADDRESS, { info: { id: 1 } }, { info: { id: 1 }, defaultAddr: address('a') }],
  [
    'OrderInvoice',
    cache.ORDER_INVOICE,
    { comeFrom: 'invoiceAddress_7_8', orderConfirm: [{ storeId: '7_8' }, { storeId: 7 }] },
    { orderConfirm: [{ storeId: '7_8', defaultInvoiceAddr: address('a') }, { storeId: 7 }] },
  ],
  ['GoodsDetail', cache.GOODS_DETAIL_ADDRESS, {}, address('a')],
])('%s gets the chosen address, also after the editor was opened', async (opener, key, before, after) => {
  openedFrom('Main', opener, 'UserReceiveAddress');
  await storage.setJson(key, before);
  await handBackChosen(address('a'));
  expect(await kept(key)).toMatchObject(after);
  expect(emitted('router: back')).toHaveLength(1);
});

test('an address added later leaves an abandoned checkout where it is', async () => {
  openedFrom('Main', 'UserReceiveAddress');
  await storage.setJson(cache.ORDER_CONFIRM, { comeFrom: 'firstAddress' });
  await handBackSaved(address('new'));
  expect(world.opened).toEqual([]);
});

test('an invoice that waits for a first address gets it', async () => {
  openedFrom('Main', 'OrderConfirm', 'OrderInvoice');
  const before = { comeFrom: 'firstDefaultInvoiceAddr_3', orderConfirm: [{ storeId: 3 }, { storeId: 4 }] };
  await storage.setJson(cache.ORDER_INVOICE, before);
  await handBackSaved(address('new'));
  expect(await kept(cache.ORDER_INVOICE)).toEqual({
    ...before,
    defaultAddr: address('new'),
    orderConfirm: [{ storeId: 3, defaultInvoiceAddr: address('new') }, { storeId: 4 }],
  });
  expect(emitted('order:invoice:address')).toHaveLength(1);
});

test('every copy of a changed address changes; the cart keeps its other fields', async () => {
  const old = address('a', { houseNum: 'old' });
  await storage.setJson(cache.PURCHASE_ADDRESS, { comeFrom: 'PurchaseOrder', defaultAddr: old });
  await storage.setJson('confirmAddr', address('b'));
  await storage.setJson(cache.LOCATE_INFO, { ...old, storeId: 5 });
  await storage.set(cache.IS_FROM_MODIFY_ADRESS, 'true');
  await handBackSaved(address('a'));
  expect(await kept(cache.PURCHASE_ADDRESS)).toEqual({ comeFrom: 'PurchaseOrder', defaultAddr: address('a') });
  expect(await kept('confirmAddr')).toEqual(address('b'));
  expect(await kept(cache.LOCATE_INFO)).toEqual({ deliveryAddressId: 'a', storeId: 5 });
  expect(await kept(cache.GOODS_DETAIL_ADDRESS)).toEqual(address('a'));
  expect(await storage.get(cache.MODIFY_ADRESS_DELIVERYADDRESSID)).toBe('a');
});

test('a deleted address is removed everywhere, and the checkout keeps everything else', async () => {
  const orderConfirm = [{ storeId: 3, buyerRemark: '轻放', defaultInvoiceAddr: address('gone') }];
  await storage.setJson(cache.ORDER_CONFIRM, { comeFrom: 'address', defaultAddr: address('gone'), orderConfirm });
  for (const key of ['confirmAddr', cache.GOODS_DETAIL_ADDRESS]) await storage.setJson(key, address('gone'));
  await storage.setJson(cache.PURCHASE_ADDRESS, { defaultAddr: address('stays') });
  await forgetAddress(address('gone'), async () => address('default'));
  expect(await kept(cache.ORDER_CONFIRM)).toEqual({
    comeFrom: 'address',
    defaultAddr: address('default'),
    orderConfirm: [{ storeId: 3, buyerRemark: '轻放', defaultInvoiceAddr: address('default') }],
  });
  expect(await kept('confirmAddr')).toBeUndefined();
  expect(await kept(cache.GOODS_DETAIL_ADDRESS)).toBeUndefined();
  expect(await kept(cache.PURCHASE_ADDRESS)).toEqual({ defaultAddr: address('stays') });
});

test('the invoice from which the list was opened loses a deleted address, too', async () => {
  const orderConfirm = [{ storeId: 3, defaultInvoiceAddr: address('gone') }];
  await storage.setJson(cache.ORDER_CONFIRM, { defaultAddr: address('stays') });
  await storage.setJson(cache.ORDER_INVOICE, { defaultAddr: address('stays'), orderConfirm });
  await forgetAddress(address('gone'), async () => address('default'));
  expect(await kept(cache.ORDER_INVOICE)).toEqual({
    defaultAddr: address('stays'),
    orderConfirm: [{ storeId: 3, defaultInvoiceAddr: address('default') }],
  });
});

test('a position on the map counts only together with its region', async () => {
  await keepMapPick({ deliveryAddress: '湖滨', provinceId: 330000, latitude: 30, longitude: 120 });
  expect(await readMapPick()).toMatchObject({ deliveryAddress: '湖滨', provinceId: 330000, latitude: 30 });
  await storage.remove('selectAddressCode');
  expect(await readMapPick()).toBeUndefined();
});
