import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { emitted, logIn, world } from '~/test/world';
import { purchaseNumGoodsInfo } from '../cart/customerCart';
import { mergePurchase } from '../cart/mergePurchase';
import { registerInfo } from './registerInfo';
import { readDistribution } from './roles';
import { showRegisterModel } from './showRegisterModel';
import { keepLogin } from './steps';

describe('the guest cart', () => {
  const inCart = async () => (await purchaseNumGoodsInfo()).goodsInfos;
  const line = (goodsInfoId: string, goodsNum = 0) => ({ goodsInfoId, goodsNum });

  test('joins the customer’s cart, without goods that can’t be bought any more', async () => {
    await logIn();
    await storage.setJson(cache.PURCHASE_CACHE, [line(known.plain, 2), line(known.noStock), line(known.promotions)]);
    const callBack = jest.fn();
    await mergePurchase(callBack);
    expect(await inCart()).toEqual([
      { goodsInfoId: known.plain, buyCount: 2 },
      { goodsInfoId: known.promotions, buyCount: 1 },
    ]);
    expect(world.tips).toHaveLength(1);
    expect(await storage.get(cache.PURCHASE_CACHE)).toBeNull();
    expect(callBack).toHaveBeenCalledTimes(1);
  });

  test('joins it with no more pieces than a customer may have', async () => {
    await logIn();
    await storage.setJson(cache.PURCHASE_CACHE, [line(known.purchaseLimit, 4)]);
    await mergePurchase();
    expect([await inCart(), world.tips]).toEqual([
      [{ goodsInfoId: known.purchaseLimit, buyCount: 2 }],
      ['部分商品超出限购或库存，已为您调整数量'],
    ]);
  });

  test.each([
    ['there is no connection', 'no connection'],
    ['the login has ended already', { code: 'K000015' }],
  ] as const)('stays on the device when %s', async (_, fault) => {
    await logIn();
    await storage.setJson(cache.PURCHASE_CACHE, [line(known.plain)]);
    world.sandbox.fail('/site/batchAdd', fault);
    const callBack = jest.fn();
    await mergePurchase(callBack);
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toEqual([line(known.plain)]);
    expect(callBack).toHaveBeenCalledTimes(1);
  });

  test('joins it once when the connection is lost midway', async () => {
    await logIn();
    await storage.setJson(cache.PURCHASE_CACHE, [line(known.plain, 2), line(known.promotions), line(known.noStock)]);
    const { answer } = world.sandbox;
    let adds = 0;
    world.sandbox.answer = async (call) => {
      // The first request adds all lines, the second the sold-out one, the third the next one.
      if (call.url.startsWith('/site/batchAdd') && ++adds > 3) throw new TypeError('Network request failed');
      return answer(call);
    };
    await mergePurchase();
    expect(world.tips).toHaveLength(1);
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toEqual([line(known.plain, 2)]);
    world.sandbox.answer = answer;
    await mergePurchase();
    expect(await inCart()).toEqual([
      { goodsInfoId: known.plain, buyCount: 2 },
      { goodsInfoId: known.promotions, buyCount: 1 },
    ]);
  });

  test('does not join it twice when the choice of a promotion fails', async () => {
    await logIn();
    await storage.setJson(cache.PURCHASE_CACHE, [line(known.plain)]);
    await storage.setJson(cache.SKU_MARKETING_CACHE, [{ goodsInfoId: known.plain, marketingId: 1 }]);
    world.sandbox.fail(`/site/goodsMarketing/${known.plain}/1`, 'no connection');
    await mergePurchase();
    await mergePurchase();
    expect(await inCart()).toEqual([{ goodsInfoId: known.plain, buyCount: 1 }]);
  });
});

test('a login removes all data of another account', async () => {
  registerInfo.keep({ customerAccount: '13700000001', customerPassword: 'mall2027', verifyCode: '123456' });
  await storage.set(cache.REGISTER_INFO, '{"customerPassword":"from an earlier version"}');
  await storage.setJson(cache.PENDING_AND_REFUSED, { token: 'another' });
  session.accountToken = 'another';
  world.sandbox.control('make a distributor');
  const token = world.sandbox.login();
  keepLogin({ token, customerId: 'c1001' });
  expect(session).toMatchObject({ token, accountToken: '' });
  expect(registerInfo.get()).toBeUndefined();
  expect(await storage.get(cache.REGISTER_INFO)).toBeNull();
  expect(await storage.get(cache.PENDING_AND_REFUSED)).toBeNull();
  expect(await storage.getJson(cache.LOGIN_DATA)).toMatchObject({ token });
  await new Promise(setImmediate);
  expect(session).toMatchObject({ isDistributor: '1', openFlag: 1 });
});

test('a distributor stays one when the server does not answer', async () => {
  await logIn();
  Object.assign(session, { isDistributor: '1', openFlag: 1 });
  for (const path of ['/distribute/distributor-info', '/distribute/setting-invitor'])
    world.sandbox.fail(path, 'no connection');
  await readDistribution();
  expect(session).toMatchObject({ isDistributor: '1', openFlag: 1 });
});

test('a login registers the device for push messages', async () => {
  await storage.set('duv@deviceToken', 'phone');
  world.sandbox.fail('/umengConfig/addToken', { code: 'K000001', status: 500 });
  keepLogin({ token: world.sandbox.login(), customerId: 'c1001' });
  await new Promise(setImmediate);
  const posted = world.sandbox.calls.filter(({ url }) => url === '/umengConfig/addToken');
  expect(posted.map(({ body }) => body)).toEqual([{ devlceToken: 'phone', platform: 0 }]);
});

test('new members see coupons that are loaded again, visitors of a store those that they were given', async () => {
  const given = { couponList: [{ couponId: 'old' }], title: '进店礼' };
  const fresh = { couponList: [{ couponId: 'new' }], isMainModel: true };
  await showRegisterModel(given, true);
  expect(emitted('registerCouponVisible')).toEqual([]);
  world.sandbox.fail('/registerCoupon', { code: 'K000000', context: fresh });
  await showRegisterModel(given, false);
  expect(emitted('registerCouponVisible')).toEqual([
    { visible: true, ...fresh, isStoreModel: false, isShowButton: false },
  ]);
  await showRegisterModel(given, undefined, false, 'enterStoreCouponVisible');
  expect(emitted('enterStoreCouponVisible')).toEqual([
    { visible: true, ...given, isStoreModel: true, isMainModel: false },
  ]);
});
