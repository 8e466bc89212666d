import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { session } from '~/core/session';
import { skuOf } from '~/sandbox/goods/catalogue';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import OrderList from './index';

const tea = skuOf(known.promotions).goods.name;
const shoe = skuOf(known.severalSpecs).goods.name;
/** Places an unpaid order of tea and a paid one of shoes. Gives the number of the first. */
const twoOrders = () => {
  const tea = world.sandbox.control('place an order');
  world.sandbox.control('place an order', { skuId: known.severalSpecs });
  world.sandbox.control('pay an order');
  return String(tea);
};
/** The filters of the list's requests for a first page, oldest first. */
const questions = () =>
  world.sandbox.calls
    .filter(({ url }) => url === '/trade/pageOptimize')
    .map(({ body }) => body as Record<string, unknown>)
    .flatMap(({ pageNum, pageSize, ...filter }) => (pageNum === 0 ? filter : []));

beforeEach(logIn);

test('a tab shows only its own orders, and nothing of the last tab while it loads', async () => {
  twoOrders();
  openScreen(OrderList, { tabKey: 'payState-NOT_PAID' }, 'OrderList');
  await screen.findByText(tea);
  expect(screen.queryByText(shoe)).toBeNull();
  world.sandbox.fail('/trade/pageOptimize', { late: 60 });
  fireEvent.press(screen.getByRole('tab', { name: '待发货' }));
  expect(screen.queryByText(tea)).toBeNull();
  fireEvent.press(screen.getByRole('tab', { name: '待收货' }));
  fireEvent.press(screen.getByRole('tab', { name: '待发货' }));
  await screen.findByText(shoe);
  await pass(150);
  expect(screen.queryByText(tea)).toBeNull();
  // A reload keeps the tab.
  expect(emitted('router: setParams').at(-1)).toEqual({ tabKey: 'flowState-AUDIT' });
  expect(questions()[0]).toEqual({ payState: 'NOT_PAID' });
});

test('a search stays within its tab, and another tab clears it, including the latest text', async () => {
  holdClock();
  twoOrders();
  openScreen(OrderList, {}, 'OrderList');
  await screen.findByText(tea);
  fireEvent.press(screen.getByRole('tab', { name: '待发货' }));
  const field = screen.getByPlaceholderText('输入商品名称搜索');
  for (const text of ['跑', '跑步', '跑步鞋']) fireEvent.changeText(field, text);
  // Wait until equal requests no longer share an answer.
  await pass(2_000);
  expect(questions().slice(-2)).toEqual([
    { flowState: 'AUDIT', keywords: '跑' },
    { flowState: 'AUDIT', keywords: '跑步鞋' },
  ]);
  fireEvent.changeText(field, '茶');
  fireEvent.changeText(field, '茶具');
  fireEvent.press(screen.getByRole('tab', { name: '全部订单' }));
  await pass(3_000);
  expect(questions()).not.toContainEqual(expect.objectContaining({ keywords: '茶具' }));
  screen.getByText(shoe);
  expect(field.props.value).toBe('');
});

test('an order is cancelled after a question, and leaves the unpaid orders', async () => {
  twoOrders();
  openScreen(OrderList, { tabKey: 'payState-NOT_PAID' }, 'OrderList');
  fireEvent.press(await screen.findByText('取消订单'));
  expect(world.alerts).toEqual(['取消订单 您确定要取消该订单?']);
  await answerAlert('确定');
  await screen.findByText('您暂时还没有订单哦');
  expect(world.tips).toEqual(['取消成功']);
});

test('an order that was cancelled elsewhere is reported and shown as cancelled', async () => {
  const tid = twoOrders();
  openScreen(OrderList, { tabKey: 'payState-NOT_PAID' }, 'OrderList');
  fireEvent.press(await screen.findByText('取消订单'));
  world.sandbox.control('call an order off', { tid });
  await answerAlert('确定');
  await waitFor(() => expect(world.tips).toEqual(['订单已取消']));
  await screen.findByText('您暂时还没有订单哦');
});

test('paying leads to the cashier, and the order is up to date at the return', async () => {
  const tid = twoOrders();
  const view = openScreen(OrderList, { tabKey: 'payState-NOT_PAID' }, 'OrderList');
  fireEvent.press(await screen.findByText('去付款'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'PayOrder', tid }]));
  view.leave();
  world.sandbox.control('pay an order', { tid });
  await view.comeBack();
  await screen.findByText('您暂时还没有订单哦');
});

test('goods can be bought again and returned', async () => {
  twoOrders();
  openScreen(OrderList, { tabKey: 'flowState-AUDIT' }, 'OrderList');
  fireEvent.press(await screen.findByText('再次购买'));
  await waitFor(() => expect(world.tips).toEqual(['加入成功']));
  world.sandbox.fail('POST /site/batchAddNew', 'lost answer', 1);
  fireEvent.press(screen.getByText('再次购买'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('没有收到结果，可能已经加入，请先查看购物车'));
  world.sandbox.fail('GET /return/findByTid/:tid', { code: 'K1', message: '内部错误' }, 1);
  fireEvent.press(screen.getByText('退货退款'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('系统异常'));
  await pass(0);
  fireEvent.press(screen.getByText('退货退款'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'ReturnFirstStep' }]));
});

test('a list that failed to load is not shown as empty', async () => {
  world.sandbox.fail('/trade/pageOptimize', 'no connection', 1);
  openScreen(OrderList, {}, 'OrderList');
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('您暂时还没有订单哦');
});

test('after a payment the way back leads to the user centre; reviews have a screen of their own', async () => {
  session.routerList = ['UserCenter'];
  openScreen(OrderList, { orderPay: true }, 'OrderList');
  fireEvent.press(await screen.findByRole('tab', { name: '待评价' }));
  fireEvent.press(screen.getByLabelText('返回'));
  expect(world.opened).toEqual([{ routeName: 'EvaluateCenter' }, { routeName: 'UserCenter' }]);
  expect(asked().filter((call) => call.includes('pageOptimize'))).toHaveLength(1);
});

test('an order of which the list knows little is not shown as free, and its address is changed from its detail', async () => {
  const tradeState = { flowState: 'AUDIT', payState: 'PAID', deliverStatus: 'NOT_YET_SHIPPED' };
  const content = [{ id: 'O1', tradeState }];
  world.sandbox.fail('/trade/pageOptimize', { code: 'K000000', context: { content } });
  openScreen(OrderList, {}, 'OrderList');
  await screen.findByText('--');
  fireEvent.press(screen.getByText('修改地址'));
  expect(world.opened).toEqual([{ routeName: 'OrderDetail', oId: 'O1' }]);
});
