import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, pass, world } from '~/test/world';
import DistributionGoodsList from './index';

const LIST = '/goods/shop/add-distributor-sku-list';

const open = (params: RouteParams['DistributionGoodsList'] = {}) => openScreen(DistributionGoodsList, params);
const press = (label: string) => fireEvent.press(screen.getAllByLabelText(label).at(-1) as never);
const questions = () =>
  world.sandbox.calls
    .filter(({ url }) => url === LIST)
    .map(({ body }) => body as Record<string, unknown>)
    .filter(({ pageNum }) => pageNum === 0);
const rows = () => screen.findAllByTestId(/^goods-list-jump/);

test('goods to promote are sorted by commission, and another category ends a search', async () => {
  await logIn();
  open({ queryString: '茶' });
  await rows();
  expect(questions()).toMatchObject([{ keywords: '茶', sortFlag: 1, cateId: null }]);
  for (const [at, [order, sortFlag]] of (
    [
      ['佣金', 9],
      ['佣金', 8],
      ['价格', 3],
      ['销量', 4],
    ] as const
  ).entries()) {
    fireEvent.press(screen.getByText(at ? (['', '佣金', '佣金', '价格'][at] ?? '') : '排序'));
    press(order);
    await waitFor(() => expect(questions()[at + 1]).toMatchObject({ sortFlag }));
  }
  press('分类');
  await screen.findByLabelText('水果生鲜');
  press('水果生鲜');
  press('全部水果生鲜');
  await waitFor(() => expect(questions()[5]).toMatchObject({ keywords: '', cateId: 2, sortFlag: 4 }));
  screen.getByText('水果生鲜');
});

test('only a distributor gets a poster, which can also add the goods to his shop', async () => {
  await logIn();
  world.sandbox.control('make a distributor');
  open();
  await rows();
  press('分享赚');
  press('图文分享');
  expect(screen.queryByText('取消分享')).toBeNull();
  expect(asked().join()).not.toContain('miniProgram');

  session.isDistributor = '1';
  press('分享赚');
  await screen.findByText('分享此商品后添加至我的店铺');
  press('图文分享');
  await waitFor(() => expect(asked()).toContain('POST /distributor-goods/add'));
});

test('a visitor has to log in, and then sees the goods', async () => {
  open();
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  await pass(20);
  expect(questions()).toEqual([]);
  await logIn();
  act(() => emitted('loginModal:toggleVisible')[0]?.callBack?.());
  act(() => msg.emit('router: inFront', { isAnother: true }));
  await rows();
});
