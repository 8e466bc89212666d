import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import CashCardListPromotion from './index';

const card = { activityCustomerId: 501, activityId: 51, ruleId: 510 };
const questions = () =>
  world.sandbox.calls.filter(({ url }) => url === '/goods/skuList').map(({ body }) => body as Record<string, unknown>);

beforeEach(logIn);

test('the goods of a card can be searched and filtered', async () => {
  openScreen(CashCardListPromotion, card);
  await screen.findByText('新春关怀福点');
  await screen.findByText(/^\d{4}-\d\d-\d\d \d\d:\d\d-\d{4}-\d\d-\d\d \d\d:\d\d可使用福点兑换以下商品$/);
  await screen.findAllByLabelText('加入购物车');
  expect(questions()[0]).toMatchObject({ ...card, sortFlag: 0, keywords: '' });
  fireEvent.changeText(screen.getByLabelText('搜索活动内商品'), '茶');
  fireEvent.press(screen.getByLabelText('搜索'));
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ ...card, sortFlag: null, keywords: '茶' }));
  fireEvent.press(screen.getByText('去购物车'));
  expect(world.opened).toEqual([{ routeName: 'PurchaseOrderWithoutBottom' }]);
});

const press = async (label: string) => fireEvent.press((await screen.findAllByLabelText(label))[0] as never);

test('choosing a category of the card starts another search', async () => {
  openScreen(CashCardListPromotion, card);
  fireEvent.changeText(await screen.findByLabelText('搜索活动内商品'), '伞');
  await press('搜索');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ keywords: '伞' }));
  await press('分类');
  await press('绿茶');
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ keywords: '', cateId: expect.anything() }));
  await waitFor(() => expect(screen.getByLabelText('搜索活动内商品').props.value).toBe(''));
  expect(screen.getByText('绿茶')).toBeTruthy();
});

test.each([
  ['at once', '羊排', ['加入购物车', '立即购买'], 'OrderConfirm'],
  ['on their page if they are only sold there', '晴雨伞', ['加入购物车'], 'GoodsDetail'],
])('goods are bought %s', async (_, words, keys, routeName) => {
  openScreen(CashCardListPromotion, card);
  await screen.findByText(/磨牙骨/);
  fireEvent.changeText(screen.getByLabelText('搜索活动内商品'), words);
  await press('搜索');
  await waitFor(() => expect(screen.queryByText(/磨牙骨/)).toBeNull());
  for (const key of keys) await press(key);
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName, skuId: expect.any(String) }]));
});

test('the goods are listed even if the card fails to load', async () => {
  world.sandbox.fail('/fudianactivitycustomer/fudian-card-goods', { code: 'K1' });
  openScreen(CashCardListPromotion, card);
  await screen.findByText('兑换商品');
  await screen.findAllByLabelText('加入购物车');
});
