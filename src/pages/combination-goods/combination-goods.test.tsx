import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import CombinationGoods from './index';

const TEA = '高山云雾绿茶 特级明前手采 250g礼盒装';

test('one package is unfolded at a time, and is bought as a whole at its price', async () => {
  await logIn();
  openScreen(CombinationGoods, { skuId: known.enterprisePrice });
  await screen.findByLabelText(TEA);
  fireEvent.press(screen.getByLabelText('咖啡杯碟礼盒'));
  await waitFor(() => expect(screen.queryByLabelText(TEA)).toBeNull());
  fireEvent.press(screen.getByLabelText('办公室提神套装'));
  await screen.findByLabelText(TEA);
  fireEvent.press(screen.getByLabelText('办公室提神套装'));
  expect(screen.queryByLabelText(TEA)).toBeNull();

  const [price] = screen.getAllByText(/^￥/).map(({ props }) => Number(props.children.slice(1)));
  fireEvent.press(screen.getAllByLabelText('购买套餐')[0] as never);
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'OrderConfirm', buyType: '1' }]));
  const { context } = await ask('GET /optimization/trade/purchase');
  expect(context).toMatchObject({ totalPrice: price, suitMarketingFlag: true });
});

test('a package can be opened by its own id, also by a visitor, who logs in to buy it', async () => {
  openScreen(CombinationGoods, { mid: '7002' });
  await screen.findByLabelText('咖啡杯碟礼盒');
  expect(screen.queryByLabelText('办公室提神套装')).toBeNull();
  fireEvent.press(screen.getByLabelText('购买套餐'));
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  expect(asked().join()).not.toContain('suit-buy');
});
