import { fireEvent, screen } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { firstCustomer } from '~/sandbox/people';
import { wishes } from '~/sandbox/wishes';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import WishDetail from './index';

beforeEach(async () => {
  await logIn();
  wishes.liveIn?.(world.sandbox.mall, firstCustomer(world.sandbox.mall));
});

test.each([
  [1, '已提交', true, undefined],
  [2, '实现中', false, undefined],
  [4, '已作废', false, '该商品已停产'],
  [5, '被驳回', true, '商品链接无法打开'],
])('wish %i is %s', async (wishIdNo, state, isOpen, reason) => {
  openScreen(WishDetail, { wishIdNo }, 'WishDetail');
  await screen.findByText(state);
  expect([screen.queryAllByText('编辑').length > 0, screen.queryAllByText('商品上架信息').length]).toEqual([isOpen, 0]);
  if (reason) screen.getByText(reason);
});

test('a fulfilled wish leads to its goods, and shows no expected price if none was given', async () => {
  openScreen(WishDetail, { wishIdNo: 3 }, 'WishDetail');
  fireEvent.press(await screen.findByText('商品详情'));
  expect(world.opened).toEqual([{ by: 'push', routeName: 'GoodsDetail', skuId: known.plain }]);
  expect(screen.queryByText(/^¥0\.00$/)).toBeNull();
});
