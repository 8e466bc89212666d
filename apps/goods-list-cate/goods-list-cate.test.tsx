import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { carts } from '~/sandbox/goods/carts';
import { firstCustomer } from '~/sandbox/people';
import { openScreen } from '~/test/openScreen';
import { emitted, logIn, pass, world } from '~/test/world';
import { isSameFamily, shortName } from './categories';
import GoodsListCate from './index';

beforeEach(logIn);

const card = { activityCustomerId: 501, activityId: 51, ruleId: 510 };
const open = () => openScreen(GoodsListCate, card);
const questions = () =>
  world.sandbox.calls.filter(({ url }) => url === '/goods/spuList').map(({ body }) => body as Record<string, unknown>);
const press = (label: string, at = 0) => fireEvent.press(screen.getAllByLabelText(label)[at] as never);
const goods = () => screen.findAllByLabelText('加入购物车');

test('goods are found by category, and put into the cart with the chosen specs', async () => {
  open();
  await goods();
  expect(questions()[0]).toMatchObject({ activityCustomerId: 501, ruleId: 510, pageNum: 0 });
  expect(questions()[0]).not.toHaveProperty('sortFlag');
  press('价格');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ sortFlag: 2, pageNum: 0 }));
  await goods();
  press('加入购物车');
  fireEvent.press(await screen.findByLabelText('确定'));
  await waitFor(() => expect(emitted('app:showaddsuccess')).toHaveLength(1));
  expect(carts(world.sandbox.mall).of(firstCustomer(world.sandbox.mall))).toHaveLength(1);
  await waitFor(() => expect(screen.queryByLabelText('确定')).toBeNull());

  const before = questions().length;
  press(screen.getAllByRole('tab').at(-1)?.props.accessibilityLabel as string);
  await waitFor(() => expect(questions().length).toBeGreaterThan(before));
  fireEvent.press(screen.getByLabelText('搜索商品'));
  expect(world.opened).toEqual([{ routeName: 'CashCardListPromotion', ...card }]);
});

const DETAIL = '/goods/new/sku/:skuId';
const CART = '/cart/addToCart';
const WORDLESS = { code: 'K1', message: undefined };
test.each([
  ['the goods fail to load', DETAIL, WORDLESS, '获取商品详情失败'],
  ['the goods get no answer', DETAIL, 'no connection', '获取商品详情失败，请稍后重试'],
  ['the cart refuses them', CART, WORDLESS, '加入购物车失败'],
  ['the cart does not answer', CART, 'no connection', '没有收到结果，可能已经加入，请先查看购物车'],
] as const)('the buyer is told when %s', async (_, path, fault, text) => {
  open();
  await goods();
  world.sandbox.fail(path, fault);
  press('加入购物车');
  if (path === CART) fireEvent.press(await screen.findByLabelText('确定'));
  await waitFor(() => expect(world.tips).toEqual([text]));
  // The choice stays open for another try.
  expect(screen.queryAllByLabelText('确定')).toHaveLength(path === CART ? 1 : 0);
});

test('without a complete choice of specs the buyer is asked for one', async () => {
  open();
  await goods();
  press('加入购物车');
  await screen.findByLabelText('确定');
  press('125g 罐装');
  press('确定');
  await waitFor(() => expect(world.tips).toEqual(['请先选择商品规格']));
});

test('categories that fail to load can be loaded again, and a card without any says so', async () => {
  world.sandbox.fail('/goods/selectOptionsByFudianScope', 'no connection', 1);
  open();
  world.sandbox.fail('/goods/selectOptionsByFudianScope', { code: 'K000000', context: '[]' }, 1);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('暂无分类');
});

test('goods that fail to load can be loaded again', async () => {
  world.sandbox.fail('/goods/spuList', { code: 'K1' }, 1);
  open();
  fireEvent.press(await screen.findByText('刷新重试'));
  await goods();
  await pass(20);
});

test.each([
  ['茶', '茶', false],
  ['绿茶', '绿茶', false],
  ['花草茶', '花草\n茶', false],
  ['休闲零食', '休闲\n零食', false],
  ['手机数码配件', '手机\n数码', true],
])('%s fits on a round button', (name, text, isCut) => expect(shortName(name)).toEqual({ text, isCut }));

test.each([
  ['of one parent', { cateId: 1, parentId: 7 }, { cateId: 22, parentId: '7' }, true],
  ['of two parents', { cateId: 101, parentId: 7 }, { cateId: 102, parentId: 8 }, false],
  ['of one second level', { cateId: 1, secondCateId: 7 }, { cateId: 22, secondCateId: 7 }, true],
  ['with ids that begin alike', { cateId: '100123' }, { cateId: '100199' }, true],
  ['with ids that do not', { cateId: '100123' }, { cateId: '100299' }, false],
  ['with ids of other lengths', { cateId: '100123' }, { cateId: '10012' }, false],
])('categories %s', (_, one, other, isSame) => expect(isSameFamily(one, other)).toBe(isSame));
