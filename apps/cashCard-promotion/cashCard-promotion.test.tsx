import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '../../test/openScreen';
import { logIn, world } from '../../test/world';
import CashCardListPromotion from './index';

const card = { activityCustomerId: 501, activityId: 51, ruleId: 510 };
const questions = () =>
  world.sandbox.calls.filter(({ url }) => url === '/goods/skuList').map(({ body }) => body as Record<string, unknown>);

beforeEach(logIn);

test('the goods of a card are searched and narrowed among themselves', async () => {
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

test('without the card the goods are there all the same', async () => {
  world.sandbox.fail('/fudianactivitycustomer/fudian-card-goods', { code: 'K1' });
  openScreen(CashCardListPromotion, card);
  await screen.findByText('兑换商品');
  await screen.findAllByLabelText('加入购物车');
});
