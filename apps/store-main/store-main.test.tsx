import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import StoreMain from './index';

const TEA = 1101;
const PROBE = '/vexo/d2cStore/000000/weixin/index';

const open = (storeId = TEA) => openScreen(StoreMain, { storeId }, 'StoreMain');
const goods = () => screen.findAllByTestId(/^goods-list-jump/);
const questions = () => world.sandbox.calls.filter(({ url }) => url.endsWith('/skuList'));

test('a customer sees the store’s goods, gets its coupons once, and can follow and unfollow it', async () => {
  await logIn();
  open();
  expect(questions()).toMatchObject([
    { url: expect.stringMatching('/goods/skuList'), body: { storeId: TEA, pageSize: 20, sortFlag: 1 } },
  ]);
  expect(await screen.findByText('进店礼券')).toBeTruthy();
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(await goods()).not.toHaveLength(0);
  fireEvent.press(screen.getByLabelText('关注有礼'));
  fireEvent.press(await screen.findByLabelText('已关注'));
  expect(await screen.findByLabelText('关注有礼')).toBeTruthy();
  expect(screen.queryByText('进店礼券')).toBeNull();
});

test('a visitor’s prices depend on his cart, and following needs a login', async () => {
  open();
  await goods();
  expect(questions()).toMatchObject([
    { url: expect.stringMatching('/goods/unLogin/skuList'), body: { sortFlag: 0, esGoodsInfoDTOList: [] } },
  ]);
  fireEvent.press(await screen.findByLabelText('关注有礼'));
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  expect(asked()).not.toContainEqual(expect.stringMatching('storeCoupons'));
});

test.each(['no connection', 'nonsense'] as const)(
  'goods are shown when the page builder answers with %s',
  async (fault) => {
    world.sandbox.fail(PROBE, fault);
    open(1000);
    expect(await goods()).not.toHaveLength(0);
  },
);

test('goods that fail to load can be loaded again', async () => {
  world.sandbox.fail('/goods/unLogin/skuList', 'no connection', 1);
  open();
  fireEvent.press(await screen.findByLabelText('刷新重试'));
  expect(await goods()).not.toHaveLength(0);
});

test('a store that is closed for now and one whose contract has expired are reported as such', async () => {
  world.sandbox.control('close a store', { storeId: String(TEA) });
  open();
  await waitFor(() => expect(emitted('store-close:visible')).toEqual([true]));
  screen.unmount();
  open(1003);
  await waitFor(() => expect(world.tips).toEqual(['店铺已过期']));
  expect(emitted('store-close:visible')).toHaveLength(1);
});
