import { promotedOrders } from './distribution';
import { catalogue } from './goods/catalogue';
import { createSandbox } from './index';
import { balance } from './ledgers';
import { firstCustomer, people } from './people';

const FRIEND = '13700000001';
const sku = catalogue.goods.find(({ traits }) => traits.commission && !traits.activity && !traits.startSaleNum)
  ?.skus[0] as (typeof catalogue.goods)[number]['skus'][number];

test('whoever shares a code earns by what a friend buys who has scanned it, once he has it', async () => {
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
  control('ship an order');
  expect(balance(mall, 'balance', me.customerId)).toBe(before);
  control('receive an order');
  expect(order()?.isSold).toBe(true);
  expect(balance(mall, 'balance', me.customerId)).toBeCloseTo(before + (order()?.commission ?? 0), 2);
});
