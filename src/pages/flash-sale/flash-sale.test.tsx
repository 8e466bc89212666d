import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { readServerClock } from '~/api/serverClock';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { pass, world } from '~/test/world';
import FlashSale from './index';

const HEADPHONES = /降噪头戴式耳机/;
const open = () => openScreen(FlashSale, {}, 'FlashSale');
const askedGoods = () =>
  world.sandbox.calls.filter(({ url }) => url === '/flashsale/goodsList').map(({ body }) => body);

test('the list shows goods of the chosen time and category, also after a return', async () => {
  const { leave, comeBack } = open();
  const [goods] = await screen.findAllByLabelText(HEADPHONES);
  expect(screen.getAllByText('去抢购').length).toBeGreaterThan(1);
  fireEvent.press(screen.getByLabelText('手机数码'));
  await waitFor(() => expect(askedGoods().at(-1)).toHaveProperty('cateId', 8));
  if (goods) fireEvent.press(goods);
  expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: known.flashSale, type: 0 }]);

  const [next] = screen.getAllByLabelText(/即将开始$/);
  if (next) fireEvent.press(next);
  expect(screen.getByLabelText('全部')).toBeSelected();
  await waitFor(() => expect(screen.queryByText('去抢购')).toBeNull());
  await screen.findAllByText('后开始');
  const before = askedGoods();
  leave();
  await comeBack();
  await waitFor(() => expect(askedGoods().length).toBeGreaterThan(before.length));
  expect(askedGoods().at(-1)).toEqual(before.at(-1));
});

test('the next sale is shown when the chosen one is over, also if the mall lists the latest first', async () => {
  const listLatestFirst = async () => {
    world.sandbox.mend();
    const { context } = await ask('GET /flashsale/sceneList');
    const flashSaleActivityVOList = [...(context?.flashSaleActivityVOList ?? [])].reverse();
    world.sandbox.fail('/flashsale/sceneList', { code: 'K000000', context: { ...context, flashSaleActivityVOList } });
  };
  await listLatestFirst();
  const { leave, comeBack } = open();
  await screen.findAllByText('去抢购');
  leave();
  world.sandbox.mall.pass(120 * 60_000);
  await readServerClock();
  await listLatestFirst();
  await comeBack();
  await waitFor(() => expect(screen.getByLabelText(/抢购中$/)).toBeSelected());
});

test('a chosen sale stays chosen after a return while no sale is running', async () => {
  const { context } = await ask('GET /flashsale/sceneList');
  const { flashSaleActivityVOList } = context ?? {};
  world.sandbox.fail('/flashsale/sceneList', { code: 'K000000', context: { flashSaleActivityVOList } });
  const { leave, comeBack } = open();
  const [next] = await screen.findAllByLabelText(/即将开始$/);
  if (next) fireEvent.press(next);
  leave();
  await comeBack();
  await pass(20);
  expect(screen.getAllByLabelText(/即将开始$/)[0]).toBeSelected();
});

test('a channel that fails to load offers another try, and a loaded one is kept', async () => {
  world.sandbox.fail('/flashsale/sceneList', 'no connection');
  const { comeBack } = open();
  fireEvent.press(await screen.findByLabelText('刷新重试'));
  world.sandbox.mend();
  fireEvent.press(await screen.findByLabelText('刷新重试'));
  await screen.findAllByLabelText(HEADPHONES);
  world.sandbox.fail('/flashsale/sceneList', { code: 'K1' });
  await comeBack();
  expect(screen.getAllByLabelText(HEADPHONES)).toHaveLength(1);
});
