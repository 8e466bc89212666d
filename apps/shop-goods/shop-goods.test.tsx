import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { distributorOf } from '~/sandbox/distributors';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import { addToOwnShop } from '~/tykit/biz/reselling/ownShop';
import ShopGoods from './index';

const LIST = '/goods/shop/add-distributor-sku-list';

beforeEach(async () => {
  await logIn();
  world.sandbox.control('make a distributor');
});

const press = (label: string, at = -1) => fireEvent.press(screen.getAllByLabelText(label).at(at) as never);
const questions = () =>
  world.sandbox.calls
    .filter(({ url }) => url === LIST)
    .map(({ body }) => body as Record<string, unknown>)
    .filter(({ pageNum }) => pageNum === 0);
const shop = () => distributorOf(world.sandbox.mall, { customerId: 'c1001' })?.shop;

test('goods are added to the shop and removed, and a refusal is reported without a change', async () => {
  openScreen(ShopGoods);
  await screen.findAllByText('加入店铺');
  press('加入店铺', 0);
  await screen.findByText('删除');
  expect(shop()).toHaveLength(1);

  world.sandbox.fail('/distributor-goods/delete', { code: 'K030010', message: '您还不是分销员' }, 1);
  press('删除');
  await waitFor(() => expect(world.tips).toEqual(['添加成功', '您还不是分销员']));
  // On a slow machine the button stays disabled for a moment after the message.
  await waitFor(() => expect(screen.getByLabelText('删除')).toBeEnabled());
  press('删除');
  await waitFor(() => expect(screen.queryByText('删除')).toBeNull());
  expect(shop()).toEqual([]);
});

test('goods that were added from another list are marked here, too', async () => {
  const view = openScreen(ShopGoods);
  await screen.findAllByText('加入店铺');
  const { context } = await ask(`POST ${LIST}`, { body: { pageNum: 0, pageSize: 1, sortFlag: 0 } });
  view.leave();
  await addToOwnShop(context?.goodsInfoPage?.content[0] ?? { goodsInfoId: '' });
  await view.comeBack();
  await screen.findByText('删除');
});

test('goods that were removed on another phone can be added again', async () => {
  const { unmount } = openScreen(ShopGoods);
  await screen.findAllByText('加入店铺');
  press('加入店铺', 0);
  await screen.findByText('删除');
  unmount();
  const [goodsInfoId = ''] = shop() ?? [];
  await ask('POST /distributor-goods/delete', { body: { goodsInfoId } });
  openScreen(ShopGoods);
  await screen.findAllByText('加入店铺');
  expect(screen.queryByText('删除')).toBeNull();
});

test('goods that are in the shop can be hidden, and the order can be reversed', async () => {
  world.sandbox.control('fill a shop', { count: '3' });
  openScreen(ShopGoods);
  await screen.findAllByText('加入店铺');
  expect(questions()).toMatchObject([{ sortFlag: 0, hideSelectedDistributionGoods: false }]);
  for (const [at, tab] of ['默认', '最新'].entries()) {
    press(tab);
    press('最新');
    await waitFor(() => expect(questions().at(-1)).toMatchObject({ sortFlag: at }));
  }
  press('筛选');
  press('隐藏已选商品');
  press('确定');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ hideSelectedDistributionGoods: true }));
});
