import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { pause } from '~/core/util/pause';
import { distributorOf } from '~/sandbox/distributors';
import { skuOf } from '~/sandbox/goods/catalogue';
import { openScreen } from '~/test/openScreen';
import { logIn, pass, world } from '~/test/world';
import ShopEdit from './index';

const SAVE = '/distributor-goods/modify-sequence';

beforeEach(async () => {
  await logIn();
  world.sandbox.control('fill a shop', { count: '3' });
});

const inShop = () =>
  (distributorOf(world.sandbox.mall, { customerId: 'c1001' })?.shop ?? []).map((id) => skuOf(id).goods.name);
const names = () => screen.getAllByText(/./).map(({ props }) => [props.children].flat().at(-1) as string);
const order = (goods: string[]) => names().filter((name) => goods.includes(name));
const move = (name: string, actionName: 'increment' | 'decrement') =>
  fireEvent(screen.getByLabelText(name), 'accessibilityAction', { nativeEvent: { actionName } });

test('goods move at once, and the shop keeps the last order', async () => {
  const [a = '', b = '', c = ''] = inShop();
  openScreen(ShopEdit);
  await screen.findByText(a);
  move(a, 'increment');
  move(a, 'increment');
  expect(order([a, b, c])).toEqual([b, c, a]);
  await waitFor(() => expect(inShop()).toEqual([b, c, a]));
  const sent = world.sandbox.calls.find(({ url }) => url === SAVE)?.body as { distributorGoodsInfoDTOList: object[] };
  expect(sent.distributorGoodsInfoDTOList).toMatchObject([{ sequence: 0 }, { sequence: 1 }, { sequence: 2 }]);
});

test('a refused move is reported, and the server’s order is shown', async () => {
  const [a = '', b = '', c = ''] = inShop();
  openScreen(ShopEdit);
  await screen.findByText(a);
  world.sandbox.fail(SAVE, { code: 'K030011', message: '您的店铺已被禁用' });
  move(c, 'decrement');
  await waitFor(() => expect(world.tips).toEqual(['您的店铺已被禁用']));
  await waitFor(() => expect(order([a, b, c])).toEqual([a, b, c]));
});

test('a late answer to a move does not bring deleted goods back', async () => {
  const [a = '', b = '', c = ''] = inShop();
  openScreen(ShopEdit);
  await screen.findByText(a);
  world.sandbox.fail(SAVE, { late: 60 }, 1);
  move(a, 'increment');
  fireEvent.press(screen.getAllByLabelText('删除')[0] as never);
  await pass(150);
  expect(world.tips).toEqual(['删除成功']);
  expect([order([a, b, c]), inShop()]).toEqual([
    [a, c],
    [a, c],
  ]);
});

test('goods that are moved during a reload keep their new places', async () => {
  const [a = '', b = '', c = ''] = inShop();
  const { leave, comeBack } = openScreen(ShopEdit);
  await screen.findByText(a);
  leave();
  const { answer } = world.sandbox;
  world.sandbox.answer = async (call) => {
    const reply = await answer(call);
    if (call.url === '/goods/shop/sku-list') await pause(60);
    return reply;
  };
  await comeBack();
  move(a, 'increment');
  await pass(150);
  expect([order([a, b, c]), inShop()]).toEqual([
    [b, a, c],
    [b, a, c],
  ]);
});

test('an empty shop and a failed request look different', async () => {
  world.sandbox.fail('/goods/shop/sku-list', 'no connection', 1);
  openScreen(ShopEdit);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findAllByText('删除');
  fireEvent.press(screen.getByText('大图'));
  for (const _ of [1, 2, 3]) {
    fireEvent.press(screen.getAllByLabelText(/^删除./)[0] as never);
    await pass(20);
  }
  await screen.findByText('没有搜到任何商品~');
  expect(inShop()).toEqual([]);
});
