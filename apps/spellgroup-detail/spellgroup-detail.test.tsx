import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { addZero } from '~/core/util/format';
import { catalogue, type Sku } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { priceOf } from '~/sandbox/goods/record';
import { people } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import SpellGroupDetail from './index';

const open = (skuId: string = known.groupon) => openScreen(SpellGroupDetail, { skuId }, 'SpellGroupDetail');
const press = async (text: string) => fireEvent.press(await screen.findByText(text));

test('the goods can be bought alone on their page, or in a group that the buyer opens', async () => {
  await logIn();
  open();
  await press('单独购买');
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: known.groupon }]));
  await screen.findByText(/文三路90号/);
  await press('2人拼');
  const [, confirm] = await screen.findAllByText('2人拼');
  if (confirm) fireEvent.press(confirm);
  await waitFor(() => expect(world.opened).toHaveLength(2));
  expect(world.opened[1]).toMatchObject({ routeName: 'OrderConfirm' });
});

test('bought alone the goods have the price of their own page, also after the group offer', async () => {
  await logIn();
  const { mall } = world.sandbox;
  const me = people(mall).customers.get('c1001');
  const sku = catalogue.goods.find(({ traits }) => traits.activity?.kind === 'groupon' && traits.enterprise)
    ?.skus[0] as Sku;
  const price = priceOf({ mall, me }, sku);
  expect(price).toBeLessThan(sku.price);
  const { comeBack } = open(sku.goodsInfoId);
  await screen.findByText(`¥${addZero(price)}`);
  mall.pass(6 * 24 * 3_600_000 + 60_000);
  await comeBack();
  await screen.findByText('拼团已结束');
  screen.getByText(`￥${addZero(price)}`);
  expect(screen.queryByText('￥0.00')).toBeNull();
});

test('a new group is announced once with a masked number, and a tap does not end the announcement', async () => {
  holdClock();
  await logIn();
  const { leave, comeBack } = open();
  await screen.findByText('单独购买');
  world.sandbox.control('a friend opens a group');
  await pass(3_100);
  fireEvent.press(screen.getByLabelText('陈一诺邀请你来参团'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'GroupBuyDetail' }]));
  await pass(3_000);
  expect(screen.queryByLabelText('陈一诺邀请你来参团')).toBeNull();
  leave();
  const asked = world.sandbox.calls.length;
  await pass(20_000);
  expect(world.sandbox.calls).toHaveLength(asked);
  world.sandbox.control('a friend opens a group');
  await comeBack();
  await pass(3_100);
  screen.getByLabelText('137****1234邀请你来参团');
});

test('a distributor sees his commission on the goods, which have no coupons', async () => {
  await logIn();
  session.isDistributor = '1';
  const { context } = await ask('GET /goods/groupon/goods-detail/spu/:skuId', { skuId: known.groupon });
  const couponLabels = [{ couponInfoId: 'c1', couponDesc: '满99减10' }];
  const resold = { distributionGoodsAudit: 2, distributionCommission: 5, couponLabels };
  const goodsInfos = context?.goodsInfos?.map((sku) => ({ ...sku, ...resold }));
  const answer = { code: 'K000000', context: { ...context, goodsInfos } };
  world.sandbox.fail('GET /goods/groupon/goods-detail/spu/:skuId', answer);
  open();
  fireEvent.press(await screen.findByLabelText('分享'));
  await screen.findByText('赚 5.00');
  expect(screen.queryByText('满99减10')).toBeNull();
});

test('a visitor has to log in for a group, and a customer needs an address', async () => {
  world.sandbox.control('a friend opens a group');
  const { unmount } = open();
  fireEvent.press(await screen.findByText('立即参团'));
  await waitFor(() => expect(emitted('loginModal:toggleVisible')).toHaveLength(1));
  expect(world.opened).toEqual([]);
  unmount();

  await logIn();
  world.sandbox.fail('/customer/addressinfo', { code: 'K000000', context: null });
  open();
  await screen.findByText('点击新增收货地址');
  await press('立即参团');
  await press('2人拼');
  await waitFor(() => expect(world.tips).toEqual(['请填写默认收货地址', '请填写默认收货地址']));
  expect(world.opened).toEqual([]);
});
