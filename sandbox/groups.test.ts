import { known } from './goods/known';
import { createSandbox } from './index';
import { balance } from './ledgers';
import type { Trade } from './trade/trades';
import { orders } from './trade/trades';

let sandbox = createSandbox();
beforeEach(() => {
  sandbox = createSandbox();
});
const OTHER = '13987654321';

/** Sends a request as one of the mall's two customers. */
async function ask<T = { tid: string }[]>(request: string, body: object = {}, account?: string) {
  const [method = '', url = ''] = request.split(' ');
  const headers = { authorization: `Bearer ${sandbox.login(account)}` };
  return (await sandbox.answer({ method, url, body, headers })).body as { code: string; context: T };
}
async function place(more: object, account?: string): Promise<string> {
  const body = { goodsInfoId: known.groupon, buyCount: 1, ...more };
  await ask('POST /optimization/trade/groupon-buy', body, account);
  const { context } = await ask('POST /optimization/trade/commit', { storeCommitInfoList: [] }, account);
  return context[0]?.tid ?? '';
}
const payment = (id: string) => ({ id, payChannelType: 'WX_APP' });
const trade = (tid: string) => orders(sandbox.mall).trades.find(({ id }) => id === tid) as Trade;

test('a paid order opens a group, a second one fills it, and both are shipped', async () => {
  const first = await place({ openGroupon: true });
  expect(trade(first).tradePrice.totalPrice).toBe(49.9);
  sandbox.control('pay an order', { tid: first });
  expect(trade(first).tradeState).toMatchObject({ flowState: 'GROUPON', payState: 'PAID' });
  const { grouponNo } = trade(first).tradeGroupon ?? {};
  const second = await place({ openGroupon: false, grouponNo }, OTHER);
  sandbox.control('pay an order', { tid: second });
  expect([first, second].map((tid) => trade(tid).tradeState.flowState)).toEqual(['AUDIT', 'AUDIT']);
});

test("a place that is taken can't be paid for, and money that an outside app sends for it is refunded", async () => {
  const grouponNo = String(sandbox.control('a friend opens a group'));
  const late = await place({ openGroupon: false, grouponNo });
  expect((await ask('POST /pay/integrationPay', payment(late))).code).toBe('K000000');
  sandbox.control('a friend joins a group', { grouponNo });
  expect((await ask('POST /pay/integrationPay', payment(late))).code).toBe('K050093');
  expect((await ask<{ status: number }>(`POST /groupon/order/check/${late}`)).context.status).toBeGreaterThan(0);
  sandbox.control('pay outside', { id: late });
  expect(trade(late)).toMatchObject({ tradeGroupon: { grouponOrderStatus: 3 }, receipts: [{ givenBack: 49.9 }] });
});

test('a buyer who is refunded while his group waits leaves the group', async () => {
  const tid = await place({ openGroupon: true });
  sandbox.control('pay an order', { tid });
  sandbox.control('file a return', { tid, type: 'REFUND' });
  for (const step of ['approve a return', 'refund a return']) sandbox.control(step);
  const body = { goodsInfoId: known.groupon, buyCount: 1, grouponNo: trade(tid).tradeGroupon?.grouponNo };
  expect((await ask('POST /optimization/trade/groupon-buy', body, OTHER)).code).toBe('K050096');
});

test("a group that isn't filled within a day is refunded, whichever request comes next", async () => {
  const money = () => balance(sandbox.mall, 'balance', 'c1001');
  const before = money();
  sandbox.control('a customer opens a group');
  expect(money()).toBeLessThan(before);
  sandbox.mall.pass(24 * 3_600_000);
  await ask('GET /customer/funds/statistics');
  expect(money()).toBe(before);
});
