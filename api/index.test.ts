import { readdirSync, readFileSync } from 'node:fs';
import { session } from '../core/session';
import { holdClock, world } from '../test/world';
import { apiControllers } from '.';
import { ask } from './ask';
import { requests } from './records';

/** The requests that reached the server, and its answer to them. */
let sent: { method: string; path: string; headers: Record<string, string>; body: unknown }[];
let reply: object;
beforeEach(() => {
  sent = [];
  reply = { code: 'K000000', context: { some: 'thing' } };
  global.fetch = (async (address: string, { method, headers, body }: RequestInit) => {
    const path = address.replace(/^https?:\/\/[^/]+/, '');
    sent.push({ method, headers, path, body: typeof body === 'string' ? JSON.parse(body) : body } as (typeof sent)[0]);
    return { ok: true, status: 200, json: async () => reply };
  }) as unknown as typeof fetch;
  holdClock();
  jest.setSystemTime(777);
});
const sentAs = () => sent.map(({ method, path, headers }) => `${headers.originalmethod ?? method} ${path}`).join();

const {
  BargainRecordController,
  couponCodeBaseController,
  couponInfoController,
  customerCreditAuditBaseController,
  customerDeliveryAddressBaseController,
  distributorGoodsController,
  goodsBaseController,
  goodsInfoBaseController,
  messageController,
  purchaseBaseController,
  storeInfoController,
  thirdLoginBindController,
  tradeBaseController,
  uploadImageController,
} = apiControllers;

test('every operation sends one request of its own, in the form that the server takes', async () => {
  // Each argument works as a value in a path and as a body. In a path it tries to select another path.
  const hostile = ['../x?y#z'];
  for (const [name, controller] of Object.entries(apiControllers)) {
    const own = new Set<string>();
    for (const [operation, call] of Object.entries<(...args: never[]) => Promise<unknown>>(controller)) {
      sent = [];
      const result = await call(...([hostile, hostile, hostile] as never[]));
      const asksOnly = sent.some(({ method }) => ['GET', 'HEAD', 'PATCH'].includes(method));
      const tunneled = sent.some(({ headers }) => headers.originalmethod);
      expect({ name, operation, sent }).toEqual({
        name,
        operation,
        sent: [
          {
            method: expect.stringMatching(tunneled ? /^POST$/ : /^(GET|HEAD|PATCH|POST|OPTIONS)$/),
            path: expect.stringMatching(/^(\/([\w-]+|\.\.%2Fx%3Fy%23z))+(\?req=777)?$/),
            headers: expect.objectContaining({ terminal: 'APP', Authorization: 'Bearer ' }),
            body: asksOnly ? undefined : expect.any(Object),
          },
        ],
      });
      expect([reply, { some: 'thing' }]).toContainEqual(result);
      own.add(sentAs());
    }
    expect([name, own.size]).toEqual([name, Object.keys(controller).length]);
  }
});

test.each<[request: string, body: unknown, call: () => Promise<unknown>]>([
  ['GET /trade/shipments/t/d/1', undefined, () => tradeBaseController.shippItemsByLogisticsNo('d', 't', 1)],
  ['GET /third/login/bind/sendCode/138/9', undefined, () => thirdLoginBindController.sendCode(9, '138')],
  ['GET /store/storeCoupons/2/c', undefined, () => storeInfoController.entryCoupons('c', 2)],
  ['GET /config/getBargainQrCode/5/null', undefined, () => BargainRecordController.getQrCode(5)],
  ['POST /credit/audit/applyAudit', {}, () => customerCreditAuditBaseController.applyAudit()],
  ['putMethod /appMessage/setMessageRead/m', {}, () => messageController.setMessageRead('m')],
  ['delMethod /appMessage/delete/m', {}, () => messageController.deleteById_('m')],
  [
    'POST /distributor-goods/delete',
    { goodsInfoId: '1' },
    () => distributorGoodsController.deleteF({ goodsInfoId: '1' }),
  ],
  ['POST /coupon-info/goods-list', ['1', '2'], () => couponInfoController.listCouponForGoodsList(['1', '2'])],
  [
    'POST /coupon-code/auto-fetch-coupons',
    { goodsInfoIds: [] },
    () => couponCodeBaseController.autoFetchCouponsUsingPOST([]),
  ],
  ['POST /common/uploadImage', { cateId: 2, a: 3 }, () => uploadImageController.uploadFile(1, { cateId: 2, a: 3 })],
  [
    'POST /site/7/calcMarketingByMarketingIdFront',
    { goodsInfoDTOList: [], goodsInfoIds: ['1'], goodsMarketingDTOList: [] },
    () =>
      purchaseBaseController.calcMarketingByMarketingIdFront(7, {
        goodsInfoDTOList: [],
        goodsInfoIds: ['1'],
        goodsMarketingDTOList: [],
      }),
  ],
])('%s %j', async (request, body, call) => {
  await call();
  expect([sentAs(), sent[0]?.body]).toEqual([request, body]);
});

test('requests use the paths of customers as soon as a visitor has logged in', async () => {
  const ask = async () => {
    await purchaseBaseController.getCartInfo();
    await goodsBaseController.fetchCouponInfos('1');
  };
  await ask();
  session.token = 'token';
  await ask();
  expect(sent.map(({ path }) => path)).toEqual([
    '/site/front/cartInfo?req=777',
    '/coupon-info/front/goods-detail/1',
    '/site/cartInfo?req=777',
    '/coupon-info/goods-detail/1',
  ]);
});

test('a refusal gives no context, and its reason to callers that read the whole answer', async () => {
  reply = { code: 'K1', message: '不行' };
  expect(await goodsInfoBaseController.newDetail('1')).toBeUndefined();
  expect(await purchaseBaseController.getCartInfo()).toEqual({});
  expect(await purchaseBaseController.delete_({ goodsInfoIds: ['1'] })).toEqual(reply);
});

test.each([
  [[{ goodsDetail: 'a' }, { goodsDetail: 'b' }], { goodsDetail: 'a' }],
  [[], undefined],
  [{ goodsDetail: 'a' }, { goodsDetail: 'a' }],
  [null, undefined],
])('the description of goods in %j is %j', async (context, description) => {
  reply = { code: 'K000000', context };
  expect(await goodsBaseController.goodsDetailProper('1')).toEqual(description);
});

test('failing codes that a caller names are left for it to tell', async () => {
  reply = { code: 'K1', message: '不行' };
  await customerDeliveryAddressBaseController.modifyConsigneeByBuyer('t', 'a', ['K1']);
  expect(world.tips).toEqual([]);
  await customerDeliveryAddressBaseController.modifyConsigneeByBuyer('t', 'a', ['K2']);
  expect(world.tips).toEqual(['不行']);
});

describe('ask', () => {
  test('writes values into the address, encoded, and the time where no cache may answer the request', async () => {
    await ask('GET /goods/brandCenter?likeBrandName', { likeBrandName: '茶&酒' });
    await ask('GET /customer/addressList?req');
    expect(sent.map(({ path }) => path)).toEqual([
      '/goods/brandCenter?likeBrandName=%E8%8C%B6%26%E9%85%92',
      '/customer/addressList?req=777',
    ]);
  });

  test('refuses a value that would select another path, as a failure like any other', async () => {
    expect(await ask('GET /customer/address/:addressId', { addressId: '..' })).toMatchObject({ code: 'K000001' });
    expect(sent).toEqual([]);
  });

  test('gives an empty record or list for a success without a context', async () => {
    reply = { code: 'K000000', context: null };
    const answers = [
      ask('GET /customer/customerCenter'),
      ask('GET /customer/addressList?req'),
      ask('GET /site/countGoods?req'),
    ];
    expect((await Promise.all(answers)).map(({ context }) => context)).toEqual([{}, [], undefined]);
  });
});

test('a request stands in one table only', () => {
  const texts = readdirSync('api/records').map((file) => readFileSync(`api/records/${file}`, 'utf8'));
  const rows = texts.flatMap((text) => [...text.matchAll(/^ {2}'([A-Z]+ \/\S*)':/gm)].map(([, name]) => name));
  expect(rows.sort()).toEqual(Object.keys(requests).sort());
});
