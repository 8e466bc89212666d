import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { endLogin, expireLogin } from '~/core/login';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, holdClock, logIn, pass, world } from '~/test/world';
import { onRetailChoose2Confirm } from './actions/chooser';
import { onBatchCollectionGoodsClick, onCheckMarketingClick, onDeleteGoodsClick } from './actions/lines';
import { cartMain } from './constant';
import PurchaseOrder from './index';

const tea = known.promotions;
/** The two sizes of one product. */
const [standard, large] = ['2550001', '2550002'];

type View = ReturnType<typeof openScreen>;
const press = (label: string | RegExp) => fireEvent.press(screen.getAllByLabelText(label)[0] as never);
const tick = (name: RegExp) => fireEvent.press(screen.getByRole('checkbox', { name }));

/** Matches a purchase of one piece of this SKU, and nothing else. */
const onlyOne = (skuId: string) => new RegExp(`"tradeItems":\\[{"skuId":"${skuId}","num":1}\\]`);

/** The last change: its name, the cart's goods, the request that it sends, the change, and the expected purchase. */
const changes: [string, string, string, (view: View) => unknown, RegExp][] = [
  [
    'the address',
    known.plain,
    'POST /site/cartInfo',
    async ({ leave, comeBack }) => {
      leave();
      const { context = [] } = await ask('GET /customer/addressList?req');
      const defaultAddr = context.find(({ deliveryAddressId }) => deliveryAddressId === 'a2');
      await storage.setJson(cache.PURCHASE_ADDRESS, { defaultAddr });
      await comeBack();
    },
    /"detailAddress":"(?!.*文三路)/,
  ],
  [
    'the size',
    standard,
    'POST /site/batchAdd',
    async () => {
      press(/^规格/);
      fireEvent.press(await screen.findByLabelText('加大款'));
      await waitFor(() => expect(screen.getByLabelText('确定')).toBeEnabled());
      press('确定');
    },
    onlyOne(large),
  ],
  [
    'the promotion',
    `${tea}*5`,
    'PUT /site/goodsMarketing/:goodsInfoId/:marketingId',
    () => {
      press('修改促销');
      press(/参加 满299元赠好礼/);
      press('关闭');
    },
    /"marketingId":11011,/,
  ],
  [
    'the promotion, where he looks at the specs',
    `${standard}*2`,
    'PUT /site/goodsMarketing/:goodsInfoId/:marketingId',
    async () => {
      press(/^规格/);
      fireEvent.press(await screen.findByLabelText(/满2件9折/));
      press('确定');
    },
    /"marketingId":10001,/,
  ],
  [
    'the promotion, before he looks at the specs',
    `${standard}*2`,
    'PUT /site/goodsMarketing/:goodsInfoId/:marketingId',
    async () => {
      press('修改促销');
      press(/参加 满2件9折/);
      press('关闭');
      press(/^规格/);
      await screen.findByLabelText(/满2件9折/);
      press('确定');
    },
    /"marketingId":10001,/,
  ],
  [
    'the count',
    tea,
    'PUT /site/purchase',
    () => fireEvent.changeText(screen.getAllByLabelText('数量')[0] as never, '3'),
    /"num":3}/,
  ],
  [
    'what is thrown out',
    `${tea},${known.plain}`,
    'DELETE /site/purchase',
    () => {
      press('管理');
      tick(/^正山小种/);
      press('删除(1)');
      press('完成');
      tick(/^正山小种/);
    },
    onlyOne(tea),
  ],
  [
    'what goes to the favourites',
    `${tea},${known.plain}`,
    'POST /goods/goodsFollow',
    () => {
      tick(/^正山小种/);
      void onBatchCollectionGoodsClick();
      tick(/^正山小种/);
    },
    onlyOne(tea),
  ],
];

/** Choices that don't need an answer from the server. */
const choices: typeof changes = [
  [
    'a tick',
    `${tea},${known.plain}`,
    'DELETE /site/goodsInfo/selection',
    () => tick(/^正山小种/),
    onlyOne(known.plain),
  ],
  [
    'an exchange offer',
    `${tea}*5`,
    'POST /coupon-code/auto-select-coupons-discount-detail',
    () => {
      press('去换购');
      fireEvent.press(screen.getAllByRole('checkbox', { name: /^(?!选择|全选|赠品|正山)/ })[0] as never);
      press('确定');
    },
    /"preferentialSkuIds":\["/,
  ],
];

/** The purchase that was prepared. */
const ordered = () => world.sandbox.calls.find(({ url }) => url === '/optimization/trade/confirm')?.body;

type Fault = Parameters<typeof world.sandbox.fail>[1];
const SLOW = { late: 5_000 };

/** Changes the cart while its request fails or is slow, and presses "结算" at once. */
async function settleAfter([, goods, request, make]: (typeof changes)[number], fault: Fault): Promise<View> {
  world.sandbox.control('fill the cart', { goods });
  const view = openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await screen.findByText(/结算/);
  await pass(100);
  world.sandbox.fail(request, fault);
  await make(view);
  fireEvent.press(screen.getByText(/结算/));
  return view;
}

beforeEach(async () => {
  cartMain.clean();
  await logIn();
  holdClock();
});

describe('a buyer who presses "结算" right after a change', () => {
  describe.each(changes)('%s', (...change) => {
    test('orders the changed cart, even on a slow line', async () => {
      await settleAfter(change, SLOW);
      await pass(20_000);
      expect(JSON.stringify(ordered())).toMatch(change[4]);
      expect(world.opened).toEqual([{ routeName: 'OrderConfirm' }]);
    });

    test('orders nothing if the change fails, and is told so', async () => {
      await settleAfter(change, 'no answer');
      await pass(60_000);
      expect([ordered(), world.tips.length > 0, cartMain.read().isSettling]).toEqual([undefined, true, false]);
    });

    test('has no purchase prepared if he leaves the cart meanwhile', async () => {
      const { leave } = await settleAfter(change, SLOW);
      leave();
      await pass(20_000);
      expect([ordered(), world.opened, cartMain.read().isSettling]).toEqual([undefined, [], false]);
    });
  });

  test.each(choices)('%s is part of the order, even while the server does not answer', async (...change) => {
    await settleAfter(change, 'no answer');
    await pass(3_000);
    expect(JSON.stringify(ordered())).toMatch(change[4]);
    expect(world.opened).toEqual([{ routeName: 'OrderConfirm' }]);
    // Let the hanging request time out, so that the next test doesn't wait for it.
    await pass(60_000);
  });
});

test('useful coupons are taken for the buyer, even right after a change of the count', async () => {
  const request = 'POST /coupon-code/auto-select-coupons-discount-detail';
  const setCount = () => fireEvent.changeText(screen.getAllByLabelText('数量')[0] as never, '3');
  await settleAfter(['the count', `${tea},1310001*2`, request, setCount, /./], { late: 1_000 });
  await pass(5_000);
  expect(asked()).toContain('POST /coupon-code/auto-fetch-coupons');
});

test('useful coupons are taken for the buyer, even if the cart could not load them at first', async () => {
  world.sandbox.fail('POST /coupon-code/auto-select-coupons-discount-detail', 'no connection', 1);
  await settleAfter(['nothing', `${tea}*3,1310001*2`, 'GET /none', () => undefined, /./], SLOW);
  await pass(5_000);
  expect(asked()).toContain('POST /coupon-code/auto-fetch-coupons');
});

test('a buyer who orders more than is left is told to check the cart', async () => {
  const comeBackToFewer = async ({ leave, comeBack }: View) => {
    leave();
    world.sandbox.control('set stock', { skuId: tea, count: '2' });
    await comeBack();
  };
  await settleAfter(['the stock', `${tea}*5`, 'POST /site/cartInfo', comeBackToFewer, /./], SLOW);
  await pass(20_000);
  expect([ordered(), world.tips]).toEqual([undefined, ['商品有变化，请确认后再结算']]);
});

test('a count that is changed while the login expires is not added to the cart by the next login', async () => {
  world.sandbox.control('fill the cart', { goods: `${tea}*2` });
  openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await screen.findByText(/结算/);
  await pass(100);
  world.sandbox.fail('PUT /site/purchase', SLOW, 1);
  for (let taps = 0; taps < 2; taps++) {
    press('增加数量');
    await pass(1_000);
  }
  expireLogin(session.token);
  await pass(20_000);
  expect(await storage.getJson(cache.PURCHASE_CACHE)).toBeUndefined();
});

test.each([
  ['the mall has taken the first choice', 'PUT /site/goodsMarketing/:goodsInfoId/:marketingId'],
  ['the cart shows the first choice', 'POST /site/cartInfo'],
])('a buyer who changes his mind about a promotion before %s keeps the last one', async (_, slow) => {
  world.sandbox.control('fill the cart', { goods: `${tea}*5` });
  openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await screen.findByText(/结算/);
  await pass(100);
  const first = cartMain.read().lines[tea]?.marketingId ?? '';
  world.sandbox.fail(slow, SLOW, 1);
  void onCheckMarketingClick(tea, '11011');
  await pass(1_000);
  void onCheckMarketingClick(tea, first);
  await pass(20_000);
  expect([first !== '11011', cartMain.read().lines[tea]?.marketingId]).toEqual([true, first]);
});

test('a promotion that is tapped twice stays ticked while the mall has not answered', async () => {
  world.sandbox.control('fill the cart', { goods: `${tea}*5` });
  openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await screen.findByText(/结算/);
  world.sandbox.fail('PUT /site/goodsMarketing/:goodsInfoId/:marketingId', SLOW);
  press('修改促销');
  for (let taps = 0; taps < 2; taps++) {
    press(/参加 满299元赠好礼/);
    await pass(1_000);
  }
  expect(screen.getByRole('radio', { name: /满299元赠好礼/ })).toBeChecked();
  await pass(20_000);
});

test('counts that change while the cart looks for the address stay as they are', async () => {
  world.sandbox.control('fill the cart', { goods: `${tea}*2` });
  const { leave, comeBack } = openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await screen.findByText(/结算/);
  await pass(100);
  leave();
  world.sandbox.fail('GET /customer/addressList', { late: 1_000 }, 1);
  world.sandbox.fail('PUT /site/purchase', SLOW, 1);
  await comeBack();
  for (let taps = 0; taps < 2; taps++) press('增加数量');
  await pass(20_000);
  expect(screen.getByLabelText('数量').props.value).toBe('4');
});

test.each([
  ['deleted', (id: string) => onDeleteGoodsClick([id])],
  ['replaced', (id: string) => onRetailChoose2Confirm(id, { goodsInfoId: large, num: 1 })],
])('goods that are %s while their count is still being sent do not return', async (_, takeOut) => {
  world.sandbox.control('fill the cart', { goods: standard });
  openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await screen.findByText(/结算/);
  await pass(100);
  world.sandbox.fail('PUT /site/purchase', SLOW, 1);
  for (let taps = 0; taps < 2; taps++) {
    press('增加数量');
    await pass(1_000);
  }
  void takeOut(standard);
  await pass(20_000);
  expect(cartMain.read().lines).not.toHaveProperty(standard);
});

test('a checkout that opens while the cart’s purchase is being prepared keeps its data on the device', async () => {
  const { leave } = await settleAfter(['nothing', tea, 'PUT /optimization/trade/confirm', () => undefined, /./], SLOW);
  leave();
  await storage.setJson(cache.ORDER_CONFIRM, { comeFrom: 'another checkout' });
  await pass(20_000);
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toEqual({ comeFrom: 'another checkout' });
});

test('a cart that is still loading at a logout leaves nothing for the next customer', async () => {
  holdClock();
  world.sandbox.control('fill the cart', { goods: tea });
  world.sandbox.fail('GET /customer/customerCenter', { late: 5_000 });
  const { leave } = openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await pass(1_000);
  leave();
  endLogin();
  await pass(5_000);
  const { goodsInfoList, currentAddressInfo } = cartMain.read();
  expect([goodsInfoList, currentAddressInfo]).toEqual([[], undefined]);
});
