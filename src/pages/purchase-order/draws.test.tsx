import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { catalogue } from '~/sandbox/goods/catalogue';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import { cartMain } from './constant';
import PurchaseOrder from './index';

const mockDrawn: string[] = [];
jest.mock('./components/GoodsPicture', () => ({
  GoodsPicture: ({ src }: { src: string }) => {
    mockDrawn.push(src);
    return null;
  },
}));

test('a tap in a cart of 50 lines draws only the tapped line', async () => {
  await logIn();
  const skus = catalogue.goods
    .filter(({ traits, shop }) => !shop.closed && Object.keys(traits).every((trait) => trait === 'promotions'))
    .slice(0, 50)
    .map(({ skus }) => skus[0]?.goodsInfoId);
  world.sandbox.control('fill the cart', { goods: skus.join() });
  openScreen(PurchaseOrder, {}, 'PurchaseOrder');
  await waitFor(() => expect(cartMain.read().tickedIds).toHaveLength(50));
  await act(async () => undefined);
  mockDrawn.length = 0;
  fireEvent.press(screen.getAllByTestId(/^shop-cart-goods-checkBox/)[7] as never);
  expect(cartMain.read().tickedIds).toHaveLength(49);
  expect(mockDrawn).toHaveLength(1);
});
