import type { AnswerTo, Endpoint } from '../api/records';
import { sum } from './amounts';
import { promotedOrders } from './distribution';
import { catalogue } from './goods/catalogue';
import { createSandbox } from './index';
import { balance } from './ledgers';
import { firstCustomer, people } from './people';

const FRIEND = '13700000001';
/** Registered with the first customer's invite code. */
const FRIEND_OF_MINE = '13700000101';
const sku = catalogue.goods.find(({ traits }) => traits.commission && !traits.activity && !traits.startSaleNum)
  ?.skus[0] as (typeof catalogue.goods)[number]['skus'][number];

test('a distributor earns by the purchase of a friend who has scanned his code, once the friend has the goods', async () => {
  const sandbox = createSandbox();
  const { mall, control } = sandbox;
  const me = firstCustomer(mall);
  control('make a distributor');
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const url = '/distribution/miniProgram-code/distributionMiniProgramQrCode';
  await sandbox.answer({ method: 'POST', url, headers, body: { skuId: sku.goodsInfoId, channel: 'mall' } });
  control('scan a code', { friend: FRIEND });
  expect(people(mall).byAccount(FRIEND)).toMatchObject({ usedInviteCode: me.inviteCode });

  const before = balance(mall, 'balance', me.customerId);
  const earned = Math.round(sku.price * 8 * 2) / 100;
  control('place an order', { account: FRIEND, skuId: sku.goodsInfoId, num: '2' });
  const order = () => promotedOrders(mall, me)[0];
  expect(order()).toMatchObject({ isSold: false, commission: expect.closeTo(earned, 1) });
  control('pay an order');
  const news = await sandbox.answer({ method: 'POST', url: '/appMessage/page', headers, body: {} });
  expect(JSON.stringify(news.body)).toContain('好友已下单，预计可赚');
  control('ship an order');
  expect(balance(mall, 'balance', me.customerId)).toBe(before);
  control('receive an order');
  expect(order()?.isSold).toBe(true);
  expect(balance(mall, 'balance', me.customerId)).toBeCloseTo(before + earned, 1);

  for (const left of [1 / 2, 0]) {
    control('file a return', { num: '1', type: 'REFUND' });
    control('approve a return');
    control('refund a return');
    expect(order()).toMatchObject({ isSold: left > 0, commission: expect.closeTo(earned * left, 1) });
    expect(balance(mall, 'balance', me.customerId)).toBeCloseTo(before + (order()?.commission ?? 0), 2);
  }
});

test('the commission promised to a distributor for his own purchase is what the order earns him', async () => {
  const sandbox = createSandbox();
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const promised = async () => {
    sandbox.control('go to the checkout', { skus: `${sku.goodsInfoId}:2` });
    const { body } = await sandbox.answer({ method: 'POST', url: '/trade/getCommission', headers, body: {} });
    return (body as { context: { commission: number } }).context.commission;
  };
  expect(await promised()).toBe(0);
  sandbox.control('make a distributor');
  const rebate = await promised();
  sandbox.control('place an order', { skuId: sku.goodsInfoId, num: '2' });
  expect(rebate).toBeGreaterThan(0);
  expect(promotedOrders(sandbox.mall, firstCustomer(sandbox.mall))[0]?.commission).toBe(rebate);
});

test('figures, ranking and counts come from the orders, and only the buyer is told his pick-up code', async () => {
  const sandbox = createSandbox();
  const headers = { authorization: `Bearer ${sandbox.login()}` };
  const ask = async <E extends Endpoint>(endpoint: E, body = {}) => {
    const [method = '', url = ''] = endpoint.split(' ');
    return ((await sandbox.answer({ method, url, headers, body })).body as { context: Required<AnswerTo<E>> }).context;
  };
  sandbox.control('let friends buy');
  sandbox.control('place an order', { account: FRIEND_OF_MINE, skuId: sku.goodsInfoId, pickup: '1' });

  const { content } = await ask('POST /trade/customer/page', { pageSize: 100 });
  expect(content[0]).toMatchObject({ pickupFlag: true, tradeState: { payState: 'NOT_PAID' } });
  expect(content[0]?.writeOffInfo).toBeUndefined();
  const sold = content.slice(1);
  const months = await ask('POST /distribution/performance/month');
  expect(months).toMatchObject({
    totalSaleAmount: sum(sold.map(({ tradePrice }) => tradePrice.totalPrice)),
    totalCommission: sum(sold.map(({ commission = 0 }) => commission)),
  });
  const { rankingVOList, distributionCustomerRankingVO: mine } = await ask('POST /distributeRanking/sales/ranking', {
    type: 'inviteAvailableCount',
  });
  expect(rankingVOList[Number(mine.ranking) - 1]).toEqual(mine);
  const { totalElements } = await ask('POST /customer/page-valid-invite-customer');
  expect(await ask('POST /customer/count-invite-customer')).toMatchObject({ validInviteNum: totalElements });
});
