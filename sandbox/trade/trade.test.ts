import type { CommitRequest, CommittedTrade, PurchaseSnapshot } from '../../api/records/checkout';
import type { TradeVO } from '../../api/records/trade';
import { sum } from '../amounts';
import { skuOf } from '../goods/catalogue';
import { known } from '../goods/known';
import { promotionsOf } from '../goods/promotions';
import { stockOf } from '../goods/stock';
import { createSandbox } from '../index';
import { balance } from '../ledgers';
import { people } from '../people';

const sandbox = createSandbox();
const { mall } = sandbox;

async function ask<T = unknown>(request: string, body?: object, token = sandbox.login()) {
  const [method = '', url = ''] = request.split(' ');
  const reply = await sandbox.answer({ method, url, body, headers: { authorization: `Bearer ${token}` } });
  return reply.body as { code: string; message: string; context: T };
}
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

test('a purchase is split to the cent, ordered once for each store, and leaves the cart', async () => {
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
  for (const { tradeItems, tradePrice } of tradeConfirmItems)
    expect(sum(tradeItems.map(({ splitPrice = 0 }) => splitPrice))).toBe(tradePrice.totalPrice);

  const stock = stockOf(mall, skuOf(known.promotions));
  const { context: made } = await commit();
  expect(made).toHaveLength(tradeConfirmItems.length);
  expect(new Set(made.map(({ parentTid }) => parentTid)).size).toBe(1);
  expect(stockOf(mall, skuOf(known.promotions))).toBe(stock - 3);
  expect((await ask('GET /site/countGoods')).context).toBe(1);
  expect((await commit()).code).toBe('K050006');
});

test('what no longer holds is refused before the order is made', async () => {
  const stale = { tradeMarketingList: [{ marketingId: 1, skuIds: [known.plain] }] };
  expect((await buy({ [known.plain]: 1 }, stale)).code).toBe('K999999');
  expect((await buy({ [known.plain]: 1 }, { ...stale, forceConfirm: true })).code).toBe('K000000');
  sandbox.control('set stock', { skuId: known.plain, count: '0' });
  expect((await commit()).code).toBe('K050026');
  sandbox.control('set stock', { skuId: known.plain, count: '50' });
});

test('an order that is not paid in time is void and gives goods and points back', async () => {
  const before = { stock: stockOf(mall, skuOf(known.plain)), points: balance(mall, 'points', 'c1001') };
  await buy({ [known.plain]: 2 });
  const [made] = (await commit({ points: 300 })).context;
  expect((await trade(made?.tid)).tradePrice).toMatchObject({ points: 300, totalPrice: made?.price });
  expect(balance(mall, 'points', 'c1001')).toBe(before.points - 300);
  mall.pass(31 * 60_000);
  expect((await trade(made?.tid)).tradeState.flowState).toBe('VOID');
  expect(stockOf(mall, skuOf(known.plain))).toBe(before.stock);
  expect(balance(mall, 'points', 'c1001')).toBe(before.points);
});

test('an order is paid, sent in parcels, and nobody else sees it', async () => {
  const secondColour = '9002002';
  await buy({ [known.severalSpecs]: 1, [secondColour]: 1 });
  const [made] = (await commit()).context;
  const state = async () => Object.values((await trade(made?.tid)).tradeState).join(' ');
  sandbox.control('pay an order', { tid: made?.tid ?? '' });
  expect(await state()).toBe('AUDIT PAID NOT_YET_SHIPPED');
  sandbox.control('ship an order', { tid: made?.tid ?? '', skuId: secondColour });
  expect(await state()).toBe('DELIVERED_PART PAID PART_SHIPPED');
  sandbox.control('ship an order', { tid: made?.tid ?? '' });
  expect(await state()).toBe('DELIVERED PAID SHIPPED');
  const other = people(mall).enter(people(mall).customers.get('c1002') as never);
  expect((await ask(`GET /trade/${made?.tid}`, undefined, other)).code).toBe('K050010');
});

test('a deposit counts for more than was paid, and the rest is due in its own time', async () => {
  await ask('POST /optimization/trade/immediate-buy', {
    tradeItemRequests: [{ skuId: known.deposit, num: 1, bookingSaleId: 1, isBookingSaleGoods: true }],
  });
  expect((await snapshot()).isBookingSaleGoods).toBe(true);
  const [made] = (await commit()).context;
  const { tradePrice } = await trade(made?.tid);
  expect(made?.price).toBe(tradePrice.earnestPrice);
  expect(tradePrice.tailPrice).toBeLessThan(tradePrice.totalPrice - (tradePrice.earnestPrice ?? 0));
  sandbox.control('pay an order', { tid: made?.tid ?? '' });
  mall.pass(60 * 60_000);
  expect((await trade(made?.tid)).tradeState).toMatchObject({ flowState: 'WAIT_PAY_TAIL', payState: 'PAID_EARNEST' });
});

test('what was paid back is not sent, and an order of which nothing is left is over', async () => {
  const tid = String(sandbox.control('place an order', { skuId: `${known.plain},${known.promotions}`, num: '2' }));
  const refund = (num?: string) => {
    const rid = String(sandbox.control('file a return', { tid, type: 'REFUND', ...(num && { num }) }));
    sandbox.control('approve a return', { rid });
    sandbox.control('refund a return', { rid });
  };
  sandbox.control('pay an order', { tid });
  refund('1');
  sandbox.control('ship an order', { tid, skuId: known.plain });
  expect((await trade(tid)).tradeDelivers?.[0]?.shippingItems).toMatchObject([{ skuId: known.plain, itemNum: 1 }]);
  sandbox.control('ship an order', { tid });
  sandbox.control('receive an order', { tid });
  const toReview = async () => (await ask('GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum')).context;
  const before = Number(await toReview());
  refund();
  expect(await trade(tid)).toMatchObject({ canReturnFlag: false, tradeState: { flowState: 'VOID' } });
  expect(await toReview()).toBe(before - 2);
});
