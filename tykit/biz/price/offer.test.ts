import { waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { noteServerTime, serverNow } from '~/api/serverClock';
import { takeUp } from '~/core/login';
import { msg } from '~/core/msg';
import { session } from '~/core/session';
import { sum } from '~/sandbox/amounts';
import { grouponOf, isSoldOut, rushOf } from '~/sandbox/goods/activities';
import { catalogue, type Sku } from '~/sandbox/goods/catalogue';
import { skuRecord } from '~/sandbox/goods/record';
import { book, movements } from '~/sandbox/ledgers';
import { type Customer, people } from '~/sandbox/people';
import { lineOf } from '~/sandbox/trade/purchase';
import { world } from '~/test/world';
import { followMembership, readMembership } from '../account/roles';
import { skuIn } from '../listing/rows';
import { offerOf, type Place } from './offer';
import { isPaidMember } from './prices';

type Who = Partial<Customer> & { growth: number };

/** Logs the first customer in with these properties and so much growth. */
async function become({ growth, ...who }: Who): Promise<Customer> {
  const { mall } = world.sandbox;
  const me = Object.assign(people(mall).byAccount('13812345678') as Customer, who);
  movements(mall, 'growth', me.customerId).length = 0;
  book(mall, 'growth', me.customerId, { amount: growth, serviceType: 7 });
  takeUp({ token: world.sandbox.login(), customerId: me.customerId, enterpriseCheckState: me.enterpriseCheckState });
  await readMembership();
  return me;
}

const CHEAPEST_FIRST = 3;
const PERSON = { enterpriseCheckState: 0, growth: 0 };
const giveMembership = (days: string) => void world.sandbox.control('pay for a membership', { days });
const becomeMember = (days: string, who: Who) => {
  giveMembership(days);
  return become(who);
};

test.each<[string, () => Promise<Customer | undefined>]>([
  ['a visitor', async () => undefined],
  ['a person', () => become(PERSON)],
  ['a member of a high level', () => become({ ...PERSON, growth: 1_000 })],
  ['an enterprise', () => become({ enterpriseCheckState: 2, growth: 200 })],
  ['a paid member', () => becomeMember('30', { ...PERSON, growth: 200 })],
  ['a customer whose membership has ended', () => becomeMember('-1', PERSON)],
])('%s sees on every screen the price that the order charges', async (_, logIn) => {
  const { mall } = world.sandbox;
  const viewer = { mall, me: await logIn() };
  const charged = (sku: Sku, place: Place): number => {
    const flashSale = rushOf(mall, sku, 'flashSale');
    const rush = flashSale && !isSoldOut(flashSale) ? flashSale : rushOf(mall, sku, 'snapUp');
    if (rush && place !== 'cart' && !sku.goods.traits.buyPoint) return rush.price;
    // A tap in a list opens these goods as a group purchase.
    const group = sku.goods.traits.commission || sku.goods.traits.buyPoint ? undefined : grouponOf(mall, sku);
    return (place === 'list' && group?.grouponPrice) || lineOf(viewer, sku, { num: 1 }).price;
  };
  const wrong = catalogue.goods
    .filter(({ traits }) => !traits.wholesale)
    .flatMap(({ skus }) => skus)
    .flatMap((sku) =>
      (['page', 'list', 'cart'] as const).flatMap((place) => {
        const { price } = offerOf(skuRecord(viewer, sku), place);
        return price === charged(sku, place) ? [] : `${sku.goodsInfoId} ${place} ${price}, not ${charged(sku, place)}`;
      }),
    );
  expect(wrong).toEqual([]);
});

test('a list is sorted and filtered by the prices that it shows', async () => {
  await become({ enterpriseCheckState: 2, growth: 1_000 });
  const body = { sortFlag: CHEAPEST_FIRST, pageNum: 0, pageSize: 300, salePriceLow: 50, salePriceHigh: 500 };
  const { context } = await ask('POST /goods/skuList', { body });
  const prices = context?.goodsInfoPage?.content?.map((sku) => Number(offerOf(sku, 'list').price)) ?? [];
  expect(prices).toHaveLength(300);
  expect(prices).toEqual(prices.toSorted((a, b) => a - b));
  expect(prices[0]).toBeGreaterThanOrEqual(50);
});

test('a price for large quantities is marked as such, without a former price', () => {
  const shirt = { marketPrice: 45, linePrice: 45, priceType: 1, intervalMinPrice: 36, intervalMaxPrice: 45 };
  expect(offerOf(shirt)).toMatchObject({ price: 36, isFrom: true, linePrice: 0 });
  expect(offerOf({ ...shirt, priceType: 0, marketPrice: 36 })).toMatchObject({ price: 36, isFrom: false });
});

test.each([
  [{ salePrice: 80 }, { price: 80, linePrice: 100 }],
  [{ salePrice: 0 }, { price: 100 }],
  [{ salePrice: 80, marketingPluginLabels: [] }, { price: 100 }],
])('goods of a coupon with %j cost %j', (own, offer) => {
  const goodsInfo = { goodsInfoId: '1', marketPrice: 100, ...own };
  expect(offerOf(skuIn({ goodsInfo }) ?? {}, 'list')).toMatchObject(offer);
});

test('member prices apply as soon as a membership is bought', async () => {
  await become(PERSON);
  const goods = { marketPrice: 100, marketingPluginLabels: [{ marketingType: 112, pluginPrice: 90 }] };
  expect(offerOf(goods)).toMatchObject({ price: 100, paidMember: { pluginPrice: 90 } });
  const changes = jest.fn();
  const off = msg.on('paidMember:changed', changes);
  giveMembership('30');
  await readMembership();
  off();
  expect(changes).toHaveBeenCalledTimes(1);
  expect(offerOf(goods)).toMatchObject({ price: 90, linePrice: 100, paidMember: undefined });
  expect(session.isPaymember).toBe(true);
});

test('the saving promised with a membership is the real one', async () => {
  const viewer = { mall: world.sandbox.mall, me: await become({ enterpriseCheckState: 2, growth: 200 }) };
  const skus = catalogue.goods
    .filter(({ traits }) => traits.paidMember && !traits.activity)
    .flatMap(({ skus: [first] }) => first ?? []);
  const prices = () => skus.map((sku) => Number(offerOf(skuRecord(viewer, sku)).price));
  const before = prices();
  const answers = await Promise.all(
    skus.map(({ goodsInfoId: skuId }) => ask('GET /paymember/goods/:skuId', { skuId })),
  );
  giveMembership('30');
  await readMembership();
  const saved = prices().map((price, at) => sum([before[at] ?? 0, -price]));
  expect(answers.map(({ context }) => context?.discountPrice ?? 0)).toEqual(saved);
  expect(new Set(saved).size).toBeGreaterThan(1);
});

test('a membership that was renewed on another phone continues on this one', async () => {
  await becomeMember('1', PERSON);
  giveMembership('30');
  noteServerTime(serverNow() + 1.5 * 86_400_000);
  expect(isPaidMember()).toBe(false);
  followMembership();
  await waitFor(() => expect(isPaidMember()).toBe(true));
});

test('a membership without a known end lasts until the server says that it has ended', async () => {
  await become(PERSON);
  const isMember = async (own: object) => {
    const context = { payingMemberCustomerRelVO: { levelId: 1, ...own } };
    world.sandbox.fail('GET /paymember/detail', { code: 'K000000', context });
    await readMembership();
    return isPaidMember();
  };
  expect(await isMember({})).toBe(true);
  expect(await isMember({ levelState: 2 })).toBe(false);
});
