import type { ReturnApplyRequest } from '~/api/records/returns';
import type { TradeVO } from '~/api/records/trade';
import { couponsOf } from '../coupons';
import { catalogue, type Sku } from '../goods/catalogue';
import { known } from '../goods/known';
import { promotionsOf } from '../goods/promotions';
import { createSandbox } from '../index';
import { balance } from '../ledgers';

function begin() {
  const sandbox = createSandbox();
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const ask = async <T>(request: string, body: object = {}) => {
    const [method = '', url = ''] = request.split(' ');
    return (await sandbox.answer({ method, url, body, headers })).body as { message: string; context: T };
  };
  const bought = (values: Record<string, string>) => {
    const tid = String(sandbox.control('place an order', values));
    sandbox.control('pay an order', { tid });
    return tid;
  };
  return { sandbox, ask, bought };
}

test("goods can't be collected while their refund is requested", () => {
  const { sandbox, bought } = begin();
  const tid = bought({ pickup: '1' });
  sandbox.control('file a return', { tid, type: 'REFUND' });
  expect(() => sandbox.control('redeem a code', { tid })).toThrow('订单售后中');
  sandbox.control('refuse a return');
  sandbox.control('redeem a code', { tid });
});

test('a return that a carrier collects is on its way as soon as the seller approves it', async () => {
  const { sandbox, ask, bought } = begin();
  const tid = bought({ skuId: known.outsideSource });
  sandbox.control('ship an order', { tid });
  const { context: order } = await ask<TradeVO>(`GET /return/trade/${tid}`);
  const { context: rid } = await ask<string>('POST /return/add', {
    tid,
    refundCause: { id: 'c1', cause: '其他' },
    returnWay: { 2: 0 },
    consigneeId: 'a1',
    returnItems: order.tradeItems,
    returnPrice: { applyStatus: false, applyPrice: 0, totalPrice: '1.00' },
  } satisfies Partial<ReturnApplyRequest>);
  sandbox.control('approve a return', { rid });
  expect((await ask(`POST /return/${rid}`)).context).toMatchObject({ returnFlowState: 'DELIVERED' });
});

test('goods of a pick-up card are only returned together, and the card can then be used again', async () => {
  const { sandbox, ask } = begin();
  const userGiftCardId = sandbox.control('give a gift card', { giftCardId: '75' });
  const choice = { giftCardId: 75, userGiftCardId };
  type Goods = { esGoodsInfoResponse: { esGoodsInfoPage: { content: { id: string }[] } } };
  const { context } = await ask<Goods>('POST /giftCard/gift-card-goods', choice);
  const goodsInfoIds = context.esGoodsInfoResponse.esGoodsInfoPage.content.slice(0, 2).map(({ id }) => id);
  const buy = () => ask('POST /optimization/trade/pickup-card-buy', { goodsInfoIds, userGiftCardId });
  await buy();
  const order = { consigneeId: 'a1', storeCommitInfoList: [] };
  const { context: made } = await ask<{ tid: string }[]>('POST /optimization/trade/commit', order);
  const tid = made[0]?.tid ?? '';
  await ask(`GET /trade/default/pay/${tid}`);
  const { context: trade } = await ask<TradeVO>(`GET /trade/${tid}`);
  const snapshot = { tid, returnPrice: { totalPrice: 0 }, returnPoints: { applyPoints: 0 }, returnType: 'REFUND' };
  const some = await ask('POST /return/transfer', { ...snapshot, returnItems: trade.tradeItems.slice(1) });
  expect(some.message).toBe('提货卡兑换的商品须整单退回，请选择全部商品');
  sandbox.control('file a return', { tid, type: 'REFUND' });
  sandbox.control('approve a return');
  sandbox.control('refund a return');
  expect((await buy()).message).toBe('操作成功');
});

test('a payment for an order that is already void goes to the buyer’s balance', async () => {
  const { sandbox, ask } = begin();
  const before = balance(sandbox.mall, 'balance', 'c1001');
  const tid = String(sandbox.control('place an order', { num: '1' }));
  await ask(`GET /trade/cancel/${tid}`);
  for (const _ of ['paid', 'told again']) sandbox.control('pay outside', { id: tid });
  const { tradePrice, tradeState } = (await ask<TradeVO>(`GET /trade/${tid}`)).context;
  expect(balance(sandbox.mall, 'balance', 'c1001')).toBe(before + tradePrice.totalPrice);
  expect(tradeState.obsoleteReason).toContain('已退回您的余额');
});

test('a final payment that arrives too late goes there too', async () => {
  const { sandbox, ask, bought } = begin();
  const tid = bought({ skuId: known.deposit, num: '1' });
  sandbox.mall.pass(20 * 86_400_000);
  const { tradePrice, tradeState } = (await ask<TradeVO>(`GET /trade/${tid}`)).context;
  expect(tradeState).toMatchObject({ flowState: 'VOID', payState: 'PAID_EARNEST' });
  const before = balance(sandbox.mall, 'balance', 'c1001');
  for (const _ of ['paid', 'told again']) sandbox.control('pay outside', { id: tid });
  expect(balance(sandbox.mall, 'balance', 'c1001')).toBe(before + Number(tradePrice.tailPrice));
});

test('a refund before the goods arrive lowers the growth points and the coupons that the order earns', () => {
  const { sandbox, bought } = begin();
  const { mall, control } = sandbox;
  const me = { customerId: 'c1001' };
  // Two pieces reach the threshold of a promotion that gives coupons back, one doesn't.
  const { goodsInfoId: skuId } = catalogue.goods
    .filter((goods) => promotionsOf(goods).some(({ marketingType }) => marketingType === 7))
    .flatMap(({ skus }) => skus)
    .find(({ price }) => price > 100 && price < 199) as Sku;
  const gained = (isReturned: boolean) => {
    const before = { growth: balance(mall, 'growth', me.customerId), coupons: couponsOf(mall, me).length };
    const tid = bought({ skuId, num: '2' });
    if (isReturned) {
      control('file a return', { tid, num: '1', type: 'REFUND' });
      for (const step of ['approve a return', 'refund a return']) control(step);
    }
    for (const step of ['ship an order', 'receive an order']) control(step, { tid });
    return {
      growth: balance(mall, 'growth', me.customerId) - before.growth,
      coupons: couponsOf(mall, me).length - before.coupons,
    };
  };
  const { growth, coupons } = gained(false);
  expect(coupons).toBeGreaterThan(0);
  expect(gained(true)).toEqual({ growth: growth / 2, coupons: 0 });
});

test('expiring points are lost on their day, once, and later points stay', async () => {
  const { sandbox, ask } = begin();
  const { context } = await ask<{ willExpirePoints: number }>('GET /customer/points/expire');
  const before = balance(sandbox.mall, 'points', 'c1001');
  sandbox.mall.pass(31 * 86_400_000);
  for (let times = 0; times < 2; times++) await ask('GET /customer/points/expire');
  expect(before - balance(sandbox.mall, 'points', 'c1001')).toBe(context.willExpirePoints);
});
