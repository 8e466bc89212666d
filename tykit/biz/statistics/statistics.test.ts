import { waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { asked, logIn, world } from '~/test/world';
import { myPvUvStatis } from './pageViews';
import { buriedPoint } from './recommendation';
import { sendId } from './sendId';
import { checkIepAuth } from './services';

const bare = { clientType: 'APP', skuId: null, shopId: null, marketingList: [] };

async function reported(page: string, items?: Parameters<typeof myPvUvStatis>[1]) {
  const before = world.sandbox.calls.length;
  myPvUvStatis(page, items);
  await waitFor(() => expect(world.sandbox.calls.length).toBeGreaterThan(before));
  const { url, body, headers } = world.sandbox.calls.at(-1) ?? {};
  expect([url, headers?.Authorization]).toEqual(['/ty.gif', undefined]);
  return body;
}

test('a page view contains the page’s content only if the page reports it itself', async () => {
  await logIn();
  const id = 'c1001';
  expect(await reported('OrderList', [{ skuId: 's1' }])).toEqual([{ ...bare, id, url: 'OrderList' }]);
  expect(await reported('GoodsDetail')).toEqual([{ ...bare, id, url: 'GoodsDetail' }]);
  expect(await reported('StoreMain', [{ shopId: 1 }, { shopId: 2 }])).toEqual([
    { ...bare, id, url: 'StoreMain', shopId: 1 },
    { ...bare, id, url: 'StoreMain', shopId: 2 },
  ]);
  expect(() => myPvUvStatis('')).toThrow('第一入参是url不能为空');
  expect(() => myPvUvStatis('Main', {} as [])).toThrow('第二入参是Array类型');
});

test('a visitor is identified by the device, also by several requests at once', async () => {
  const [first, second] = await Promise.all([sendId(), sendId()]);
  expect(first).toMatch(/^\w{32}$/);
  expect(second).toBe(first);
  await logIn();
  expect(await sendId()).toBe('c1001');
});

test('the list of services is requested once, and stored only if it is valid', async () => {
  for (const services of [undefined, 'none', [{ name: 'vas_iep_setting' }]]) {
    world.sandbox.fail('/vas/setting/list', { code: 'K000000', context: { services } });
    expect(await checkIepAuth()).toBe(false);
  }
  expect(await storage.get(cache.VALUE_ADDED_SERVICES)).toBeNull();
  world.sandbox.fail('/vas/setting/list', 'no connection');
  expect(await checkIepAuth()).toBe(false);
  world.sandbox.mend();
  expect(await checkIepAuth()).toBe(true);
  expect(await checkIepAuth()).toBe(true);
  expect(asked()).toHaveLength(5);
});

test('a recommendation that was followed is reported while the service is on', async () => {
  await buriedPoint({ goodsId: 'g1' });
  await logIn();
  await buriedPoint({ goodsId: 'g1' });
  const off = [{ serviceName: 'vas_recommend_setting', serviceStatus: false }];
  await storage.setJson(cache.VALUE_ADDED_SERVICES, off);
  await buriedPoint({ goodsId: 'g1' });
  const clicks = world.sandbox.calls.filter(({ url }) => url.includes('/click'));
  expect(clicks.map(({ url, body }) => [url, body])).toEqual([
    [
      '/intelligent-recommendation/goods/click/unLogin',
      { goodsId: 'g1', customerId: expect.stringMatching(/^\w{32}$/) },
    ],
    ['/intelligent-recommendation/goods/click', { goodsId: 'g1' }],
  ]);
});
