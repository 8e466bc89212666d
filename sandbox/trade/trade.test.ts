/*
 * Runs whole purchases against one sandbox, mostly through its request interface, and checks
 * prices, stock, points, coupons and order states. A typical test calls `buy` to prepare a
 * purchase, `commit` to turn it into orders and `trade` to read one back. Controls stand in for
 * the store's side, such as shipping, and `mall.pass` moves the clock. The tests share stock,
 * balances and time, so they compare with values read beforehand or put back what they change.
 */
import type { CommitRequest, CommittedTrade, PurchaseSnapshot } from '~/api/records/checkout';
import type { PayOrderVO } from '~/api/records/money';
import type { TradeVO } from '~/api/records/trade';
import { sum } from '../amounts';
import { couponsOf } from '../coupons';
import { catalogue, type Goods, skuOf } from '../goods/catalogue';
import { known } from '../goods/known';
import { promotionsOf } from '../goods/promotions';
import { stockOf } from '../goods/stock';
import { createSandbox } from '../index';
import { balance, book } from '../ledgers';
import { digest, people } from '../people';

const sandbox = createSandbox();
const { mall } = sandbox;

/**
 * The default token is made anew for each call that passes none, so long jumps of the clock don't
 * leave a test with an old login. The balances checked for c1001 rely on this default login being
 * that customer.
 */
async function ask<T = unknown>(request: string, body?: object, token = sandbox.login()) {
  const [method = '', url = ''] = request.split(' ');
  const reply = await sandbox.answer({ method, url, body, headers: { authorization: `Bearer ${token}` } });
  return reply.body as { code: string; message: string; context: T };
}
/**
 * This only prepares the purchase. Fields in `more` come last and so replace the defaults, such as
 * `forceConfirm`.
 */
const buy = (items: Record<string, number>, more: object = {}) =>
  ask('PUT /optimization/trade/confirm', {
    addressId: '330000|330100|330106|330106002',
    forceConfirm: false,
    tradeItems: Object.entries(items).map(([skuId, num]) => ({ skuId, num })),
    tradeMarketingList: [],
    ...more,
  });
const snapshot = async () => (await ask<PurchaseSnapshot>('GET /optimization/trade/purchase')).context;
const commit = (more: Partial<CommitRequest> = {}) =>
  ask<CommittedTrade[]>('POST /optimization/trade/commit', { consigneeId: 'a1', storeCommitInfoList: [], ...more });
const trade = async (tid = '') => (await ask<TradeVO>(`GET /trade/${tid}`)).context;

test('a purchase is split to the cent, makes one order for each store, and leaves the cart', async () => {
  for (const goodsInfoId of [known.promotions, known.plain, known.outsideSource])
    await ask('POST /site/purchase', { goodsInfoId, goodsNum: 3 });
  const { marketingId } = promotionsOf(skuOf(known.promotions).goods)[0] ?? {};
  await buy(
    { [known.promotions]: 3, [known.outsideSource]: 1 },
    { tradeMarketingList: [{ marketingId, skuIds: [known.promotions] }] },
  );
  const { tradeConfirmItems, goodsTotalPrice, discountsTotalPrice, totalPrice } = await snapshot();
  expect(discountsTotalPrice).toBeGreaterThan(0);
  expect(totalPrice).toBe(sum([goodsTotalPrice, -discountsTotalPrice]));
  // Discounts are spread over the lines of each store, and the shares have to add up to exactly
  // the store's total, with no cent lost to rounding.
  for (const { tradeItems, tradePrice } of tradeConfirmItems)
    expect(sum(tradeItems.map(({ splitPrice = 0 }) => splitPrice))).toBe(tradePrice.totalPrice);

  // Read after `buy` and before `commit`, so the difference of 3 below shows that placing the
  // order takes the stock.
  const stock = stockOf(mall, skuOf(known.promotions));
  const { context: made } = await commit();
  expect(made).toHaveLength(tradeConfirmItems.length);
  expect(new Set(made.map(({ parentTid }) => parentTid)).size).toBe(1);
  expect(stockOf(mall, skuOf(known.promotions))).toBe(stock - 3);
  // Three SKUs with 3 pieces each went into the cart and two SKUs were bought. The 1 that is left
  // counts SKUs, not pieces.
  expect((await ask('GET /site/countGoods')).context).toBe(1);
  // A prepared purchase can be committed once; another commit needs a new `buy`.
  expect((await commit()).code).toBe('K050006');
});

test('conditions that no longer hold are refused before an order is placed', async () => {
  // The plain goods don't have this promotion. The first attempt is refused for it, and the same
  // request passes once `forceConfirm` is set.
  const stale = { tradeMarketingList: [{ marketingId: 1, skuIds: [known.plain] }] };
  expect((await buy({ [known.plain]: 1 }, stale)).code).toBe('K999999');
  expect((await buy({ [known.plain]: 1 }, { ...stale, forceConfirm: true })).code).toBe('K000000');
  // The purchase was confirmed while there was stock, so this shows that `commit` checks the stock
  // again.
  sandbox.control('set stock', { skuId: known.plain, count: '0' });
  expect((await commit()).code).toBe('K050026');
  // Later tests buy the same goods from the same sandbox and would fail with a stock of 0.
  sandbox.control('set stock', { skuId: known.plain, count: '50' });
});

test('an order that is not paid in time is void and returns stock and points', async () => {
  const before = { stock: stockOf(mall, skuOf(known.plain)), points: balance(mall, 'points', 'c1001') };
  await buy({ [known.plain]: 2 });
  const [made] = (await commit({ points: 300 })).context;
  expect((await trade(made?.tid)).tradePrice).toMatchObject({ points: 300, totalPrice: made?.price });
  expect(balance(mall, 'points', 'c1001')).toBe(before.points - 300);
  // One minute more than the half hour that `placeOrders` allows for the payment.
  mall.pass(31 * 60_000);
  // Any request cancels overdue orders.
  await ask('GET /customer/points/expire');
  expect(balance(mall, 'points', 'c1001')).toBe(before.points);
  expect((await trade(made?.tid)).tradeState.flowState).toBe('VOID');
  expect(stockOf(mall, skuOf(known.plain))).toBe(before.stock);
});

test("an order is paid and sent in parcels, and other customers can't see it", async () => {
  const secondColour = '9002002';
  await buy({ [known.severalSpecs]: 1, [secondColour]: 1 });
  const [made] = (await commit()).context;
  // Reads the order anew on each call, so that every control's effect is seen as a customer would
  // see it.
  const state = async () => {
    const { flowState, payState, deliverStatus } = (await trade(made?.tid)).tradeState;
    return [flowState, payState, deliverStatus].join(' ');
  };
  sandbox.control('pay an order', { tid: made?.tid ?? '' });
  expect(await state()).toBe('AUDIT PAID NOT_YET_SHIPPED');
  // Naming one SKU leaves the other line unsent, which makes the state partial. The later call
  // without a SKU ships whatever is left.
  sandbox.control('ship an order', { tid: made?.tid ?? '', skuId: secondColour });
  expect(await state()).toBe('DELIVERED_PART PAID PART_SHIPPED');
  sandbox.control('ship an order', { tid: made?.tid ?? '' });
  expect(await state()).toBe('DELIVERED PAID SHIPPED');
  const other = people(mall).enter(people(mall).customers.get('c1002') as never);
  // Orders are looked up among the customer's own, so someone else's order gets the same answer as
  // one that doesn't exist.
  expect((await ask(`GET /trade/${made?.tid}`, undefined, other)).code).toBe('K050010');
});

test('a deposit counts for more than its amount, and the rest is due later', async () => {
  await ask('POST /optimization/trade/immediate-buy', {
    tradeItemRequests: [{ skuId: known.deposit, num: 1, bookingSaleId: 1, isBookingSaleGoods: true }],
  });
  expect((await snapshot()).isBookingSaleGoods).toBe(true);
  const [made] = (await commit()).context;
  const { tradePrice } = await trade(made?.tid);
  expect(made?.price).toBe(tradePrice.earnestPrice);
  // With a total of 100 and a deposit of 10, a final payment of 90 would fail here and one of 80
  // would pass.
  expect(tradePrice.tailPrice).toBeLessThan(tradePrice.totalPrice - (tradePrice.earnestPrice ?? 0));
  sandbox.control('pay an order', { tid: made?.tid ?? '' });
  // An ordinary unpaid order would be void after 60 hours. This one survives because `settle`
  // moves its time limit to the end of the final payment period.
  mall.pass(60 * 60_000);
  expect((await trade(made?.tid)).tradeState).toMatchObject({ flowState: 'WAIT_PAY_TAIL', payState: 'PAID_EARNEST' });
});

test('coupons and points of the deposit and of the final payment add up, and are returned together', async () => {
  const before = { points: balance(mall, 'points', 'c1001'), money: balance(mall, 'balance', 'c1001') };
  // Gives the buyer enough money to pay both parts from his balance. The checks at the end
  // therefore expect 10,000 more than before.
  book(mall, 'balance', 'c1001', { amount: 10_000, serviceType: 1 });
  const pay = (id = '') =>
    ask('POST /pay/integrationPay', { id, payChannelType: 'BALANCE', payPassword: digest('123456') });
  const paid = async (tid = '') => (await ask<PayOrderVO>(`GET /trade/payOrder/${tid}`)).context.payOrderPrice;
  await ask('POST /optimization/trade/immediate-buy', {
    tradeItemRequests: [{ skuId: known.deposit, num: 1, bookingSaleId: 1, isBookingSaleGoods: true }],
  });
  const [{ tid = '', price: deposit } = {}] = (await commit({ points: 300, commonCodeId: 'kc5' })).context;
  await pay(tid);
  expect(await paid(tid)).toBe(deposit);
  mall.pass(7.5 * 86_400_000);
  const chooseRest = async (points: number) =>
    (await ask<CommittedTrade[]>('POST /trade/commit/final', { tid, points, storeCommitInfoList: [] })).context[0]
      ?.price;
  // The second choice replaces the first: 300 points for the deposit and 200 for the rest make
  // 500. If the first choice were kept as well, 1,000 would be gone.
  await chooseRest(500);
  const rest = await chooseRest(200);
  expect(balance(mall, 'points', 'c1001')).toBe(before.points - 500);
  await pay(tid);
  expect(await paid(tid)).toBe(rest);
  // Paying the rest merges it into the order, so points, coupons and price now cover both
  // payments.
  const { tradePrice, tradeItems } = await trade(tid);
  const all = sum([Number(deposit), Number(rest)]);
  expect(tradePrice).toMatchObject({ points: 500, couponPrice: 300, totalPrice: all });
  expect(tradeItems).toMatchObject([{ points: 500, splitPrice: all }]);
  expect(balance(mall, 'balance', 'c1001')).toBe(sum([before.money, 10_000, -all]));
  sandbox.control('call an order off', { tid });
  expect(balance(mall, 'points', 'c1001')).toBe(before.points);
  expect(balance(mall, 'balance', 'c1001')).toBe(sum([before.money, 10_000]));
});

test('a refused order changes nothing', async () => {
  await buy({ [known.plain]: 2 });
  // Covers what placing an order would change: the number of orders, the stock and the points.
  const state = async () => ({
    orders: (await ask<{ total: number }>('POST /trade/pageOptimize', {})).context.total,
    stock: stockOf(mall, skuOf(known.plain)),
    points: balance(mall, 'points', 'c1001'),
  });
  const before = await state();
  const card = (activityCustomerId: number) => ({
    fudianCardCommitList: [{ activityCustomerId, fudianCardItemCommitList: [{ skuId: known.plain, skuUsePirce: 1 }] }],
  });
  // Card 999 doesn't exist, card 502 only pays for shoes.
  const attempts = [{ points: 99_999 }, { commonCodeId: 'gone' }, card(999), card(502)];
  // Each attempt also spends 100 points, except the first, whose own 99,999 replaces them. Points
  // taken before a refusal would show up in the comparison below.
  for (const attempt of attempts) expect((await commit({ points: 100, ...attempt })).code).toMatch(/^K0[58]0/);
  expect(await state()).toEqual(before);
});

// Each row holds the title, the SKU, the number of pieces and the expected freight. Two heavy
// pieces cost 0 where one costs 22, because their price passes the free limit.
test.each([
  ['pieces', known.promotions, 1, 8],
  ['weight', known.heavy, 1, 22],
  ['volume', known.bulky, 1, 35],
  ['price, and is free from 199 yuan on', known.heavy, 2, 0],
])('freight is calculated by %s', async (_, skuId, num, freight) => {
  await buy({ [skuId]: num });
  const [made] = (await commit()).context;
  expect((await trade(made?.tid)).tradePrice.deliveryPrice).toBe(freight);
});
// The same two heavy pieces go free to the default address a1 in the table above, but cost 52 to
// a2.
test('delivery to far provinces is never free', async () => {
  await buy({ [known.heavy]: 2 });
  const [made] = (await commit({ consigneeId: 'a2' })).context;
  expect((await trade(made?.tid)).tradePrice.deliveryPrice).toBe(52);
});

test('refunded goods are not shipped, and an order with nothing left is closed', async () => {
  const tid = String(sandbox.control('place an order', { skuId: `${known.plain},${known.promotions}`, num: '2' }));
  // Takes a return through all its stages. Without `num` it covers everything that is left of the
  // order.
  const refund = (num?: string) => {
    const rid = String(sandbox.control('file a return', { tid, type: 'REFUND', ...(num && { num }) }));
    sandbox.control('approve a return', { rid });
    sandbox.control('refund a return', { rid });
  };
  sandbox.control('pay an order', { tid });
  // One of the two plain pieces is refunded before shipping, so the parcel below holds 2 - 1 = 1.
  refund('1');
  sandbox.control('ship an order', { tid, skuId: known.plain });
  expect((await trade(tid)).tradeDelivers?.[0]?.shippingItems).toMatchObject([{ skuId: known.plain, itemNum: 1 }]);
  sandbox.control('ship an order', { tid });
  sandbox.control('receive an order', { tid });
  // Counted after the receipt, when both SKUs wait for a review. The full refund takes both off
  // the list, hence the 2.
  const toReview = async () => (await ask('GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum')).context;
  const before = Number(await toReview());
  refund();
  expect(await trade(tid)).toMatchObject({ canReturnFlag: false, tradeState: { flowState: 'VOID' } });
  expect(await toReview()).toBe(before - 2);
});

test('a coupon expires on time', async () => {
  await buy({ [known.promotions]: 3 });
  // The purchase is prepared before the wait, so the coupon has run out by the time it is used in
  // `commit`.
  mall.pass(26 * 86_400_000);
  expect((await commit({ commonCodeId: 'kc1' })).code).toBe('K080120');
});

test('a store gives coupons back by the value of the goods that the buyer has kept', async () => {
  const isGenerous = (goods: Goods) => promotionsOf(goods).some(({ marketingType }) => marketingType === 7);
  const goods = catalogue.goods.find((one) => !one.traits.soldOut && isGenerous(one));
  const [sku] = goods?.skus ?? [];
  // Buys enough to reach 199 yuan, plus one piece. At a price of 50, 199 / 50 rounds up to 4, and
  // 5 pieces cost 250.
  const num = String(Math.ceil(199 / (sku?.price ?? 1)) + 1);
  const back = () =>
    couponsOf(mall, { customerId: 'c1001' }).filter(({ coupon }) => coupon.couponName === '满返优惠券');
  const tid = String(sandbox.control('place an order', { skuId: sku?.goodsInfoId ?? '', num }));
  sandbox.control('pay an order', { tid });
  sandbox.control('ship an order', { tid });
  // Payment and shipping give nothing yet. The coupon comes when the order is completed, since its
  // value depends on the goods kept.
  expect(back()).toEqual([]);
  sandbox.control('receive an order', { tid });
  expect(back().map(({ coupon }) => [coupon.denomination, coupon.storeId])).toEqual([[10, goods?.shop.storeId]]);
});
