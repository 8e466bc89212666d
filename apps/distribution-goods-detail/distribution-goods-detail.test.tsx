import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { distributorOf } from '~/sandbox/distributors';
import { catalogue, type Goods, type Sku, skuOf } from '~/sandbox/goods/catalogue';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, logIn, world } from '~/test/world';
import DistributionGoodsDetail from './index';

jest.mock('expo-video', () => jest.requireActual('~/tykit/video/fakePlayer').fakeVideo);

const STATUS = '/distribute/check/status';
const CLOSED = '该店铺已失效，不可在店铺内购买商品';

function open(sku?: Sku) {
  const shop = distributorOf(world.sandbox.mall, { customerId: 'c1001' })?.shop ?? [];
  const shown = sku ?? skuOf(shop[0]);
  if (sku) shop.push(sku.goodsInfoId);
  openScreen(DistributionGoodsDetail, { goodsId: shown.goods.goodsId, skuId: shown.goodsInfoId });
  return shown;
}
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label).at(-1) as never);

beforeEach(async () => {
  await logIn();
  session.isDistributor = '1';
  world.sandbox.control('fill a shop', { count: '2' });
});

test('a distributor sees his commission, also when he shares the goods, and his name is on the poster', async () => {
  const { goods, price } = open();
  await screen.findByText(goods.name);
  const earning = (Math.round(price * 8) / 100).toFixed(2);
  expect(screen.getAllByText(`赚${earning}元`)).toHaveLength(2);
  await screen.findByText(goods.shop.storeName);
  press('发圈素材');
  expect(world.opened).toMatchObject([{ routeName: 'GraphicMaterial' }]);
  press('分享赚');
  screen.getByText(`赚 ${earning}`);
  // The goods are in his shop already.
  expect(screen.queryByText('分享此商品后添加至我的店铺')).toBeNull();
  press('图文分享');
  await waitFor(() => expect(asked().join()).toContain('distributionMiniProgramQrCode'));
  expect(world.sandbox.calls.at(-1)?.url).not.toContain('distributor-goods/add');
});

test('a missing SKU is replaced by another one, without a message about a closed store', async () => {
  const { goods } = skuOf(distributorOf(world.sandbox.mall, { customerId: 'c1001' })?.shop[0]);
  openScreen(DistributionGoodsDetail, { goodsId: goods.goodsId, skuId: '1' });
  await screen.findByText(goods.name);
  await screen.findByText(goods.shop.storeName);
  expect(emitted('store-close:visible')).toEqual([]);
});

test('direct buying leads straight to the checkout', async () => {
  const { goods } = open();
  await screen.findByText(goods.name);
  press('加入购物车');
  fireEvent.press(await screen.findByText('立即购买'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderConfirm' }]));
});

test.each([
  ['no connection', []],
  [{ code: 'K000015' }, []],
  [{ code: 'K000000', context: false }, [CLOSED]],
] as const)('a shop that answers %j is reported as closed only if it is closed', async (fault, told) => {
  world.sandbox.fail(STATUS, fault, 1);
  open();
  await waitFor(() => expect(asked()).toContain(`GET ${STATUS}`));
  if (told.length) {
    await waitFor(() => expect(world.alerts).toEqual(told));
    await answerAlert('确定');
    expect(world.opened).toMatchObject([{ routeName: 'UserCenterWithoutBottom' }]);
  } else await screen.findByText('刷新重试');
  expect(world.alerts).toEqual(told);
  expect(asked().join()).not.toContain('goods-detail');
});

test('wholesale goods show the price for each quantity, and open the wholesale chooser', async () => {
  const goods = catalogue.goods.find(({ traits }) => traits.wholesale && traits.commission);
  const sku = open(goods?.skus[0]);
  await screen.findByText(sku.goods.name);
  await screen.findByText('阶梯价');
  press('加入购物车');
  await screen.findByText(/^已选 0/);
});

test('the chosen SKU is still on show at the return, although the shop holds another one', async () => {
  const isBoth = ({ traits, skus }: Goods) => traits.commission && !traits.wholesale && (skus[1]?.stock ?? 0) > 0;
  const [inShop, other] = catalogue.goods.find(isBoth)?.skus ?? [];
  if (!inShop || !other) throw new Error('no goods have two');
  distributorOf(world.sandbox.mall, { customerId: 'c1001' })?.shop.push(inShop.goodsInfoId);
  openScreen(DistributionGoodsDetail, { goodsId: other.goods.goodsId, skuId: other.goodsInfoId });
  await screen.findByText(other.specText);
  expect(world.opened).toEqual([]);
});
