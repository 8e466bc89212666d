import { ask } from '../api/ask';
import { ActivityStore } from '../apps/goods-list-promotion/activity/store';
import { OrderConfirmStore } from '../apps/order-confirm/store';
import { tailTotalQL } from '../apps/order-detail/state';
import { OrderDetailStore } from '../apps/order-detail/store';
import { FirstStepStore, isRefundQL } from '../apps/return-refund/first-step/store';
import { ReturnFormStore } from '../apps/return-refund/form/store';
import { requestPool } from '../core/request/fetch';
import { session } from '../core/session';
import { sum } from '../sandbox/amounts';
import { couponsOf } from '../sandbox/coupons';
import { catalogue, skuOf } from '../sandbox/goods/catalogue';
import { known } from '../sandbox/goods/known';
import { type Promotion, promotionById, promotionsOf } from '../sandbox/goods/promotions';
import { balance, book } from '../sandbox/ledgers';
import { digest, firstCustomer } from '../sandbox/people';
import { cyclePurchase } from '../sandbox/trade/cycles';
import { preparePurchase, pricePurchase, purchaseOf } from '../sandbox/trade/purchase';
import { awaitsPayment, type Trade, tradesOf } from '../sandbox/trade/trades';
import { welfarePoints } from '../sandbox/welfareCards';
import { keepChoice, loadOffer, payingCards } from '../src/pages/cash-card/use-cash-card/offer';
import { fnCalculateDiscountDetail } from '../src/pages/purchase-order/actions/discount';
import { init as loadCart } from '../src/pages/purchase-order/actions/load';
import { onCheckAllClick } from '../src/pages/purchase-order/actions/selection';
import { onSettlementClick } from '../src/pages/purchase-order/actions/settle';
import { cartMain } from '../src/pages/purchase-order/constant';
import { forgetCheckout } from '../tykit/biz/checkout/carryOver';
import { CouponChoiceStore } from '../tykit/biz/checkout/coupons/store';
import { amountsQL, payableQL } from '../tykit/biz/checkout/order/state';
import { isVirtual } from '../tykit/biz/orders/states';
import { beginAnew, logIn, world } from './world';

const PURCHASES = 40;

/** A seeded random generator: every run gets the same sequence. */
function dice(seed: number) {
  let state = seed * 7_919 + 1;
  const next = () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
  const upTo = (most: number) => Math.floor(next() * (most + 1));
  const one = <T>(list: readonly T[]) => list[upTo(list.length - 1)] as T;
  return { upTo, one, maybe: (chance: number) => next() < chance };
}
type Dice = ReturnType<typeof dice>;

const shelf = catalogue.goods.filter(
  ({ shop, skus, traits }) =>
    !shop.closed &&
    !traits.activity &&
    !traits.goodsType &&
    !traits.notForSale &&
    !traits.limit &&
    !traits.offShelf &&
    skus.every(({ stock }) => stock > 9),
);

/** The customer's balances, points, cards and coupons. */
function wealth() {
  const { mall } = world.sandbox;
  const me = firstCustomer(mall);
  const has = (money: 'balance' | 'points' | 'growth') => balance(mall, money, me.customerId);
  return {
    money: has('balance'),
    points: has('points'),
    growth: has('growth'),
    cards: welfarePoints(mall, me),
    coupons: couponsOf(mall, me).length,
  };
}
const orders = () => tradesOf(world.sandbox.mall, firstCustomer(world.sandbox.mall));
const linesOf = ({ tradeItems, preferential = [] }: Trade) => [...tradeItems, ...preferential];
const all = (trades: readonly Trade[], kind: 'splitPrice' | 'points' | 'fudianCardPrice') =>
  sum(trades.flatMap(linesOf).map((line) => line[kind] ?? 0));

/** Puts some goods with their promotions into the customer's purchase, sometimes also goods at an exchange price. */
function choose({ upTo, one, maybe }: Dice): void {
  const { mall } = world.sandbox;
  const skus = Array.from({ length: 1 + upTo(2) }, () => one(one(shelf).skus));
  if (maybe(0.5)) skus.push(skuOf(known.promotions));
  const promotions = [...new Set(skus.flatMap(({ goods }) => promotionsOf(goods)))];
  const offersOf = ({ levels }: Promotion) => Object.keys(levels[0]?.exchange ?? {});
  const [offer] = promotions.flatMap(offersOf);
  if (offer && maybe(0.5)) skus.push(skuOf(offer));
  const takesOffers = maybe(0.7);
  preparePurchase(mall, firstCustomer(mall), {
    items: [...new Set(skus)].map(({ goodsInfoId, goods }) => ({
      skuId: goodsInfoId,
      num: (goods.traits.startSaleNum ?? 1) + upTo(2),
    })),
    promotions: promotions.map((promotion) => ({
      marketingId: promotion.marketingId,
      skuIds: skus.filter(({ goods }) => promotionsOf(goods).includes(promotion)).map(({ goodsInfoId }) => goodsInfoId),
      preferentialSkuIds: takesOffers ? offersOf(promotion) : [],
    })),
  });
}

/** Returns a part of an order through the app's two steps, or all that can be returned at once. */
async function giveBack(tid: string, { upTo, maybe }: Dice, isAll: boolean): Promise<void> {
  let first = new FirstStepStore();
  await first.init(tid);
  const [alone] = first
    .state()
    .get('skus')
    .filter(({ disabled }) => disabled);
  if (alone && isAll) {
    first = new FirstStepStore();
    await first.init(tid, alone.skuId);
  } else if (!first.bigQuery(isRefundQL)) {
    first.checkAll(false);
    for (const { skuId, canReturnNum = 0 } of first.state().get('skus')) {
      const skuNum = isAll ? canReturnNum : upTo(canReturnNum);
      if (skuNum) first.changeNum({ skuId, skuNum });
      else first.checkOne(skuId);
    }
  }
  if (
    !first
      .state()
      .get('skus')
      .some(({ skuChecked }) => skuChecked)
  )
    return;
  await first.returnSkuSecond('REFUND');
  const form = new ReturnFormStore();
  await form.initApplyPage();
  const [reason] = form.state().get('returnReasonList');
  form.set({ selectedReturnReason: reason?.id ?? '', returnAddress: { id: 'a1', text: '' } });
  // Two applications must not seem to be double taps.
  session.underWay = {};
  await form.applyReturns();
  for (const { id: rid, state } of orders().flatMap(({ returns }) => returns)) {
    if (state !== 'INIT') continue;
    if (!isAll && maybe(0.2)) world.sandbox.control('refuse a return', { rid });
    else for (const step of ['approve a return', 'refund a return']) world.sandbox.control(step, { rid });
  }
}

const payByBalance = (id: string) =>
  ask('POST /pay/integrationPay', {
    body: { id, payChannelType: 'BALANCE', payPassword: digest('123456') } as never,
  });

/** Pays, ships, returns or cancels the order. Returns the yuan that the buyer doesn't get back. */
async function goOn(trade: Trade, chance: Dice): Promise<number> {
  const { id: tid, tradePrice } = trade;
  const { control } = world.sandbox;
  const { maybe } = chance;
  if (awaitsPayment(trade) && maybe(0.2)) {
    await ask('GET /trade/cancel/:tid', { tid });
    return 0;
  }
  if (awaitsPayment(trade)) await payByBalance(tid);
  // Tickets are not shipped.
  if (maybe(0.7) && !isVirtual(trade)) for (const step of ['ship an order', 'receive an order']) control(step, { tid });
  if (maybe(0.6)) await giveBack(tid, chance, false);
  const isOver = () => orders().find(({ id }) => id === tid)?.tradeState.flowState === 'VOID';
  if (!isOver() && maybe(0.3)) {
    control('call an order off', { tid });
    return 0;
  }
  for (let left = 9; left && !isOver(); left -= 1) await giveBack(tid, chance, true);
  return tradePrice.deliveryPrice ?? 0;
}

test.each([0, 1, 2, 3, 4])(
  'a promotion of kind %i takes off the same in its list, in the cart and at the checkout',
  async (kind) => {
    await beginAnew();
    await logIn();
    const [promotion] = [...promotionById.values()].filter(({ marketingType }) => marketingType === kind);
    const { marketingId: mid = 0 } = promotion ?? {};
    const offered = shelf.filter((goods) => promotionsOf(goods).some(({ marketingId }) => marketingId === mid));
    // The most expensive goods, because a fixed price saves nothing on cheap ones.
    const skus = offered.flatMap(({ skus: [first] }) => first ?? []).sort((a, b) => b.price - a.price);
    const skuIds = skus.slice(0, 3).map(({ goodsInfoId }) => goodsInfoId);
    world.sandbox.control('fill the cart', { goods: skuIds.map((id) => `${id}*3`).join() });
    const list = new ActivityStore();
    await list.init({ mid });
    for (const skuId of skuIds) await list.changeGoodsNum(skuId, 3);
    const { lack, totalAmount = 0, discount = 0 } = list.state().get('calc') ?? {};

    await loadCart();
    onCheckAllClick(true);
    const { totalPrice, discountPrice } = cartMain.read().settlementPriceInfos;
    expect({ lack, totalAmount }).toEqual({ lack: 0, totalAmount: totalPrice });
    // Gifts don't lower the price.
    expect(discountPrice > 0).toBe(kind !== 2);
    if (kind === 1) expect(discountPrice).toBe(sum([totalPrice, -totalPrice * discount]));
    if (kind === 0 || kind === 3) expect(discountPrice).toBe(discount);

    await onSettlementClick();
    const checkout = new OrderConfirmStore();
    await checkout.confirmInit();
    expect(checkout.bigQuery(amountsQL).discountsTotalPrice).toBe(discountPrice);
  },
);

class CouponScreen extends CouponChoiceStore {
  override readonly kind = 0;
}
/** Changes that the buyer makes in the checkout or on its side screens. */
const changes: ((checkout: OrderConfirmStore, chance: Dice) => Promise<unknown>)[] = [
  (checkout, { upTo }) => checkout.setUsePoint(String(upTo(3_000))),
  async (checkout, { one }) => {
    await checkout.openCoupons('UseCoupon');
    const screen = new CouponScreen();
    await screen.load(world.opened.at(-1) as object);
    const usable = screen
      .state()
      .get('coupons')
      .filter(({ status }) => !status);
    if (usable.length) await screen.onChooseCoupon(one(usable));
    await screen.onSubmit();
    await checkout.confirmInit();
  },
  async (checkout, { maybe }) => {
    await checkout.openCashCards();
    const { context: offer } = await loadOffer();
    const chosen = offer?.cards.filter(() => maybe(0.5)).map(({ activityCustomerId }) => activityCustomerId) ?? [];
    if (offer) await keepChoice(payingCards(offer, chosen));
    await checkout.confirmInit();
  },
  async (checkout) => {
    const { stores, deliveryStores } = checkout.state().toObject();
    const storeId = stores.map(({ supplier }) => supplier.storeId).find((id) => deliveryStores[String(id)]);
    if (storeId) await (stores.length > 1 ? checkout.setStoreDelivery(storeId, 1) : checkout.setDeliveryType(storeId));
  },
];

/** Troubles between the checkout and its order. Each returns the messages that the buyer should see. */
const mishaps: Record<string, (checkout: OrderConfirmStore, chance: Dice) => Promise<string[]>> = {
  nothing: async () => [],
  async 'another tab'(checkout, chance) {
    choose(chance);
    // Each newly opened checkout begins like this.
    await forgetCheckout();
    const other = new OrderConfirmStore();
    await other.confirmInit();
    await other.setUsePoint('100');
    await checkout.submit();
    expect(orders()).toHaveLength(0);
    return ['订单商品有变化，请确认后再提交'];
  },
  async 'a lost answer'(checkout) {
    world.sandbox.fail('POST /optimization/trade/commit', 'lost answer', 1);
    await checkout.submit();
    return ['上次的提交已成功，没有重复提交'];
  },
};

/** Orders the prepared purchase and returns all of it. The customer must end as he began, except for the freight. */
async function goRound(name: string, chance: Dice, prepare: () => unknown, mishap = 'nothing'): Promise<void> {
  await beginAnew();
  await logIn();
  book(world.sandbox.mall, 'balance', 'c1001', { amount: 100_000, serviceType: 1 });
  const before = wealth();
  await prepare();
  const checkout = new OrderConfirmStore();
  await checkout.confirmInit();
  for (const change of changes) if (chance.maybe(0.5)) await change(checkout, chance);
  const tips = await mishaps[mishap]?.(checkout, chance);
  const shown = checkout.bigQuery(payableQL);
  await checkout.submit();

  const made = orders();
  const freight = sum(made.map(({ tradePrice }) => tradePrice.deliveryPrice ?? 0));
  const charged = sum(made.map(({ tradePrice }) => tradePrice.totalPrice));
  expect({ name, tips: world.tips, charged }).toEqual({ name, tips, charged: shown });
  expect({ name, lines: sum([all(made, 'splitPrice'), freight]) }).toEqual({ name, lines: shown });
  expect({ name, ...wealth() }).toMatchObject({
    name,
    points: before.points - all(made, 'points'),
    cards: sum([before.cards, -all(made, 'fudianCardPrice')]),
  });

  let kept = 0;
  for (const trade of made) kept = sum([kept, await goOn(structuredClone(trade), chance)]);
  const wasSent = orders().some(({ tradeState }) => tradeState.deliverStatus !== 'NOT_YET_SHIPPED');
  const after = wealth();
  expect({ name, ...after }).toEqual({
    name,
    ...before,
    money: sum([before.money, -kept]),
    // Received orders have used their coupons, and may have earned new ones.
    coupons: wasSent ? after.coupons : before.coupons,
  });
}

test('the amount shown is charged and booked, and the refunds add up to it', async () => {
  for (let seed = 1; seed <= PURCHASES; seed += 1) {
    const chance = dice(seed);
    const mishap = Object.keys(mishaps)[seed % 3];
    await goRound(`purchase ${seed}, ${mishap}`, chance, () => choose(chance), mishap);
  }
}, 120_000);

test('goods bought at once have the same price and the same gifts as by way of the cart', async () => {
  await beginAnew();
  await logIn();
  const { mall, control } = world.sandbox;
  const me = firstCustomer(mall);
  const prepared = () => {
    const { tradeConfirmItems, totalPrice } = pricePurchase(mall, me, purchaseOf(mall, me));
    return { totalPrice, gifts: tradeConfirmItems.flatMap(({ gifts }) => gifts.map(({ skuId }) => skuId)) };
  };
  for (let seed = 1; seed <= PURCHASES; seed += 1) {
    const { one, upTo } = dice(seed);
    const { goodsInfoId: skuId, goods } = one(one(shelf).skus);
    const num = (goods.traits.startSaleNum ?? 1) + upTo(4);
    control('fill the cart', { goods: `${skuId}*${num}` });
    await loadCart();
    onCheckAllClick(true);
    const { tradePrice } = cartMain.read().settlementPriceInfos;
    await onSettlementClick();
    const byCart = prepared();
    expect({ skuId, num, totalPrice: byCart.totalPrice }).toEqual({ skuId, num, totalPrice: tradePrice });
    await atOnce(skuId, { num });
    expect({ skuId, num, ...prepared() }).toEqual({ skuId, num, ...byCart });
  }
});

const atOnce = (skuId: string, more = {}) =>
  ask('POST /optimization/trade/immediate-buy', { body: { tradeItemRequests: [{ skuId, num: 2, ...more }] } });
test.each<[string, () => unknown]>([
  ['goods that also cost points', () => atOnce(known.pointsPrice)],
  ['a presale', () => atOnce(known.presale, { bookingSaleId: 1, isBookingSaleGoods: true })],
  ['a ticket', () => atOnce(known.virtual)],
  ['a gift pack', () => ask('POST /optimization/trade/store-bags-buy', { body: { goodsInfoId: known.plain } })],
  ['a package', () => ask('POST /optimization/trade/suit-buy', { body: { marketingId: 7001 } })],
  [
    'periodic deliveries',
    () => {
      const { mall } = world.sandbox;
      const plan = { skuId: known.buyCycle, num: 2, deliveryCycleNum: 4 };
      preparePurchase(mall, firstCustomer(mall), cyclePurchase(mall, plan));
    },
  ],
  [
    'a bargain',
    async () => {
      const { context } = await ask('POST /bargain/originate', { body: { bargainGoodsId: 'b1' } });
      world.sandbox.control('friends help with a bargain');
      await ask('POST /optimization/trade/bargain-buy', { body: { bargainId: context?.bargainId ?? '' } });
    },
  ],
])('amounts agree for %s', (name, prepare) => goRound(name, dice(3), prepare));

test('a deposit and its final payment are charged as shown, and refunded together', async () => {
  await beginAnew();
  await logIn();
  const { mall, control } = world.sandbox;
  book(mall, 'balance', 'c1001', { amount: 100_000, serviceType: 1 });
  const before = wealth();
  await atOnce(known.deposit, { bookingSaleId: 1, isBookingSaleGoods: true });
  const checkout = new OrderConfirmStore();
  await checkout.confirmInit();
  const { deposit = 0 } = checkout.state().toObject();
  await checkout.submit();
  const tid = orders()[0]?.id ?? '';
  await payByBalance(tid);
  expect(wealth().money).toBe(sum([before.money, -deposit]));

  mall.pass(7.5 * 86_400_000);
  const detail = new OrderDetailStore();
  await detail.init(tid);
  detail.changeSwitch(true);
  detail.setUsePoint('300');
  const rest = detail.bigQuery(tailTotalQL);
  await detail.payBalance();
  await payByBalance(tid);
  expect(wealth()).toMatchObject({ money: sum([before.money, -deposit, -rest]), points: before.points - 300 });
  control('call an order off', { tid });
  expect(wealth()).toMatchObject({ money: before.money, points: before.points });
});

test('a cart of several stores shows the same prices and freight as the checkout', async () => {
  await beginAnew();
  await logIn();
  for (let seed = 1; seed <= PURCHASES; seed += 1) {
    const { one, upTo } = dice(seed);
    const skus = Array.from({ length: 2 + upTo(3) }, () => one(one(shelf).skus));
    const goods = [...new Set(skus)].map(
      ({ goodsInfoId, goods: { traits } }) => `${goodsInfoId}*${(traits.startSaleNum ?? 1) + upTo(3)}`,
    );
    world.sandbox.control('fill the cart', { goods: goods.join() });
    await loadCart();
    onCheckAllClick(true);
    await fnCalculateDiscountDetail();
    const { settlementPriceInfos, freights } = cartMain.read();
    await onSettlementClick();
    requestPool.forget();
    const checkout = new OrderConfirmStore();
    await checkout.confirmInit();
    const { purchase, freights: asked } = checkout.state().toObject();
    const delivery = Object.fromEntries(asked.map(({ storeId, deliveryPrice }) => [storeId, deliveryPrice]));
    expect({ goods, costs: purchase.totalPrice, delivery }).toEqual({
      goods,
      costs: settlementPriceInfos.tradePrice,
      delivery: Object.fromEntries(Object.entries(freights).map(([storeId, { freight }]) => [storeId, freight])),
    });
  }
});
