// An order must contain what the checkout shows. In each checkout a choice is made on a side screen. Then the requests
// that follow the return fail or are answered late, one after the other.
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import type { CommitRequest, StoreCommitInfo } from '~/api/records/checkout';
import type { Destination, RouteName } from '~/core/events/router';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import MainApp from '~/shell/MainApp';
import { type FlashSaleInfo, openCheckout, openFlashSaleCheckout } from '~/tykit/biz/checkout/carryOver';
import { answerAlert, holdClock, logIn, pass, world } from './world';

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

/** Goods of the platform's own store. They can be collected by the buyer and paid with welfare points. */
const OWN = '1310001';
const { plain, promotions, groupon, deposit, pointsGoods } = known;

const isAt = (name: RouteName) => waitFor(() => expect(session.currentRouteName).toBe(name));
const open = (destination: Destination) => act(async () => msg.emit('router: goToNext', destination));
// The last match is in front: covered screens are hidden, and layers come last.
const press = async (label: string | RegExp) =>
  fireEvent.press((await screen.findAllByLabelText(label)).at(-1) as typeof screen.root);
const pressText = async (text: string) =>
  fireEvent.press((await screen.findAllByText(text)).at(-1) as typeof screen.root);
const labelled = (label: RegExp): string => screen.getByLabelText(label).props.accessibilityLabel;
const standing = (...texts: string[]) => texts.filter((text) => screen.queryByText(text));

/** A choice on a side screen, with two options that take turns. */
interface Choice {
  choose: (isFirst: boolean) => Promise<void>;
  /** How the checkout shows the choice. */
  shown: () => unknown;
  /** The choice in the order's request. */
  sent: (order: CommitRequest) => unknown;
}
const ofStores = (pick: (store: StoreCommitInfo) => unknown) => (order: CommitRequest) =>
  order.storeCommitInfoList.map(pick);

const address: Choice = {
  choose: async (isFirst) => {
    await press('收货地址');
    await isAt('UserReceiveAddress');
    await pressText(isFirst ? '林建国' : '林小满');
  },
  shown: () => standing('林建国', '林小满'),
  sent: ({ consigneeId, consigneeAddress }) => [consigneeId, consigneeAddress],
};
const couponOf = (first: string, other: string): Choice => ({
  choose: async (isFirst) => {
    await press(/^优惠券/);
    await isAt('UseCoupon');
    await press(isFirst ? first : other);
    await press('确定');
  },
  shown: () => labelled(/^优惠券/),
  sent: (order) => [order.commonCodeId, ...ofStores(({ couponCodeId }) => couponCodeId)(order)],
});
const freightCoupon: Choice = {
  choose: async () => {
    await press(/^运费券/);
    await isAt('UseFreightCoupon');
    await press('运费抵扣券');
    await press('确定');
  },
  shown: () => labelled(/^运费券/),
  sent: ofStores(({ freightCouponCodeId }) => freightCouponCodeId),
};
const welfareCard: Choice = {
  choose: async () => {
    await press('使用福点');
    await isAt('UseCashCard');
    fireEvent.press(await screen.findByRole('checkbox'));
    await press('确定');
  },
  shown: () => within(screen.getByLabelText('使用福点')).getByText(/^¥/).props.children,
  sent: ({ fudianCardCommitList }) => fudianCardCommitList,
};
const giftCard: Choice = {
  choose: async () => {
    await press(/礼品卡/);
    await isAt('UseGiftCard');
    fireEvent.press(await screen.findByRole('checkbox', { name: /礼品卡/ }));
    await press('确定');
  },
  shown: () => screen.getAllByText(/^-?¥/).map(({ props }) => props.children),
  sent: ({ giftCardTradeCommitVOList = [] }) =>
    giftCardTradeCommitVOList.map(({ userGiftCardId, usePrice }) => [userGiftCardId, usePrice]),
};
const invoice: Choice = {
  choose: async (isFirst) => {
    await press(/^发票信息/);
    await isAt('OrderInvoice');
    await pressText(isFirst ? '提交申请' : '不开发票');
  },
  shown: () => labelled(/^发票信息/),
  sent: ofStores(({ invoiceType, generalInvoice }) => [invoiceType, generalInvoice]),
};
const invoiceAddress: Choice = {
  ...invoice,
  choose: async (isFirst) => {
    await press(/^发票信息/);
    await isAt('OrderInvoice');
    const own = await screen.findByLabelText('使用单独的发票收货地址');
    if (!own.props.value) fireEvent(own, 'valueChange', true);
    await press('发票收货地址');
    await isAt('UserReceiveAddress');
    await pressText(isFirst ? '林建国' : '林小满');
    await isAt('OrderInvoice');
    await pressText('提交申请');
  },
  sent: ofStores(({ invoiceAddressId, invoiceAddressDetail }) => [invoiceAddressId, invoiceAddressDetail]),
};
const pickupPoint: Choice = {
  choose: async (isFirst) => {
    if (!screen.queryByLabelText('选择自提点')) await press('自提');
    await pass(500);
    await press('选择自提点');
    await isAt('SelfDeliveryList');
    await pressText(isFirst ? '滨江自提点' : '城西自提点');
  },
  shown: () => standing('滨江自提点', '城西自提点', '文三路自提点'),
  sent: ofStores(({ pickupSettingId }) => pickupSettingId),
};
const payWay: Choice = {
  choose: async (isFirst) => {
    await press(/^支付方式/);
    await isAt('PayDelivery');
    await press(isFirst ? '线下支付' : '在线支付');
    await press('确定');
  },
  shown: () => labelled(/^支付方式/),
  sent: ofStores(({ payType }) => payType),
};

interface Checkout {
  at: RouteName;
  open: () => Promise<unknown>;
  /** The label of the button that places the order. */
  button: string;
  path: string;
}
const confirmed = { at: 'OrderConfirm', button: '提交订单', path: '/optimization/trade/commit' } as const;
const cart = (...goods: string[]): Checkout => ({
  ...confirmed,
  open: async () => {
    world.sandbox.control('go to the checkout', { skus: goods.join(',') });
    await openCheckout();
  },
});
const boughtAtOnce: Checkout = {
  ...confirmed,
  open: async () => {
    await ask('POST /optimization/trade/immediate-buy', { body: { tradeItemRequests: [{ skuId: plain, num: 1 }] } });
    await openCheckout();
  },
};
const group: Checkout = {
  ...confirmed,
  open: async () => {
    await ask('POST /optimization/trade/groupon-buy', {
      body: { goodsInfoId: groupon, buyCount: 1, openGroupon: true },
    });
    await openCheckout();
  },
};
const flashSale: Checkout = {
  at: 'FlashSaleOrderConfirm',
  open: () => openFlashSaleCheckout(world.sandbox.control('win a flash sale') as FlashSaleInfo),
  button: '提交订单',
  path: '/flashsale/flashSaleGoodsCommit',
};
const pointsOrder: Checkout = {
  at: 'PointsOrderConfirm',
  open: async () => {
    const params = { pointsGoodsId: `p${pointsGoods}`, num: 1 };
    await ask('POST /pointsTrade/exchange', { body: params });
    await open({ routeName: 'PointsOrderConfirm', params });
  },
  button: '提交订单',
  path: '/pointsTrade/commit',
};
const restOfDeposit: Checkout = {
  at: 'OrderDetail',
  open: async () => {
    const oId = world.sandbox.control('place an order', { skuId: deposit, num: '1' }) as string;
    world.sandbox.control('pay an order', { tid: oId });
    world.sandbox.mall.pass(7.5 * 86_400_000);
    await open({ routeName: 'OrderDetail', oId });
  },
  button: '支付尾款',
  path: '/trade/commit/final',
};

const rows: [name: string, checkout: Checkout, choice: Choice][] = [
  ['the address of a cart’s order', cart(`${promotions}:3`, OWN), address],
  ['its coupon', cart(`${promotions}:3`, OWN), couponOf('店铺满减券', '店铺九折券')],
  ['its freight coupon', cart(plain), freightCoupon],
  ['its welfare card', cart(OWN), welfareCard],
  ['its invoice', cart(plain), invoice],
  ['the address of its invoice', cart(plain), invoiceAddress],
  ['its pick-up point', cart(OWN), pickupPoint],
  ['its way to pay', cart(plain), payWay],
  ['the address of goods bought at once', boughtAtOnce, address],
  ['the address of a group’s order', group, address],
  ['the address of a flash sale', flashSale, address],
  ['the gift card of a flash sale', flashSale, giftCard],
  ['the address of an order for points', pointsOrder, address],
  ['the coupon of a final payment', restOfDeposit, couponOf('平台满减券', '家电节大额券')],
  ['the gift card of a final payment', restOfDeposit, giftCard],
];

test.each(rows)('%s', async (name, { at, open: begin, button, path }, choice) => {
  holdClock();
  await storage.set(cache.AGREE_PRIVATECY_POLICY, 'p1');
  await logIn();
  world.sandbox.control('give a gift card', { giftCardId: '72' });
  render(<MainApp />);
  await isAt('Main');
  await act(async () => void (await begin()));
  await isAt(at);
  await pass(3_000);

  /** Each order sent, as JSON of the shown and the sent choice. The server refuses them, so that the test can go on. */
  let orders: string[] = [];
  const { answer, fail, mend } = world.sandbox;
  world.sandbox.answer = async (call) => {
    if (call.url !== path) return answer(call);
    orders.push(JSON.stringify([choice.shown(), choice.sent(call.body as CommitRequest)]));
    return { status: 200, body: { code: 'K-1', message: '暂不能下单' } };
  };
  const submit = async () => {
    const asked = world.alerts.length;
    for (const found of screen.queryAllByText(button)) fireEvent.press(found);
    await pass(500);
    if (screen.queryByLabelText('支付密码')) {
      fireEvent.changeText(screen.getByLabelText('支付密码'), '123456');
      await press('确定');
    }
    await pass(1_500);
    if (world.alerts.slice(asked).some((text) => text.includes('是否继续提交'))) await answerAlert('稍后再试');
  };
  let trouble = () => {};
  let back = 0;
  const off = msg.on('router: back', () => {
    back = world.sandbox.calls.length;
    trouble();
  });
  let isFirst = false;
  const chooseAnother = async () => {
    isFirst = !isFirst;
    orders = [];
    await choice.choose(isFirst);
    await isAt(at);
  };
  const submitAtLast = async () => {
    for (const found of screen.queryAllByText(/点击重试/)) fireEvent.press(found);
    await pass(1_000);
    for (let tries = 0; tries < 3 && !orders.length; tries += 1) await submit();
    await pass(1_000);
    return orders;
  };

  const right: Record<string, string | undefined> = {};
  const questions = new Set<string>();
  for (const _ of ['one', 'the other']) {
    await chooseAnother();
    await pass(3_000);
    for (const { method, url } of world.sandbox.calls.slice(back)) questions.add(`${method} ${url.split('?')[0]}`);
    [right[String(isFirst)]] = await submitAtLast();
  }
  expect(new Set(Object.values(right)).size).toBe(2);

  const wrong: string[] = [];
  const row = rows.findIndex(([one]) => one === name);
  // Each request fails in one row and is late in the next. The first one is tested both ways in each row.
  const troubles = [...questions].map((question, place) => [question, (place + row) % 2 === 0] as const);
  for (const [question, isLate] of [[troubles[0]?.[0] ?? '', row % 2 === 1] as const, ...troubles]) {
    trouble = () => fail(question, isLate ? { late: 4_000 } : 'no connection');
    const told = world.tips.length + world.alerts.length;
    await chooseAnother();
    // An impatient buyer presses twice.
    await submit();
    await submit();
    if (isLate) await pass(4_000);
    else if (!orders.length && world.tips.length + world.alerts.length === told) wrong.push(`${question}: not a word`);
    trouble = () => {};
    mend();
    const sent = await submitAtLast();
    if (!sent.length || sent.some((order) => order !== right[String(isFirst)]))
      wrong.push(`${question} ${isLate ? 'late' : 'failing'}: ${sent.join(' ')} instead of ${right[String(isFirst)]}`);
  }
  off();
  expect(wrong).toEqual([]);
});

test('goods from the cart have their price although the checkout of a pick-up card is still open', async () => {
  holdClock();
  await storage.set(cache.AGREE_PRIVATECY_POLICY, 'p1');
  await logIn();
  render(<MainApp />);
  await isAt('Main');
  const due = async () => {
    await pass(3_000);
    return screen.getAllByLabelText(/^应付金额/).at(-1)?.props.children;
  };
  world.sandbox.control('go to the checkout', { skus: promotions });
  await act(async () => openCheckout({ giftCardType: 1 }));
  expect(await due()).toBe('¥0.00');
  await open({ routeName: 'PurchaseOrderWithoutBottom' });
  await act(async () => void (await cart(plain).open()));
  expect(await due()).toBe('¥117.20');
  // The first checkout finds these goods, too.
  for (const _ of ['the cart', 'the first checkout']) await act(async () => msg.emit('router: back'));
  expect(await due()).toBe('¥117.20');
});
