import { screen } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import OrderDetailSkus from './index';

test('goods show the price of the buyer’s level, and those of a sale the paid price', async () => {
  await logIn();
  const line = { skuName: '茶', num: 1, price: 8, levelPrice: 9 };
  const tradeItems = [
    { ...line, skuId: '1' },
    { ...line, skuId: '2', isFlashSaleGoods: true, price: 7 },
    { ...line, skuId: '3', isAppointmentSaleGoods: true, price: 6 },
  ];
  world.sandbox.fail('/trade/:tid', { code: 'K000000', context: { tradeItems, gifts: [{ ...line, skuId: '4' }] } });
  openScreen(OrderDetailSkus, { tId: 'O1' });
  await screen.findByText('赠品');
  expect(screen.getAllByText(/^¥/).map(({ props }) => props.children)).toEqual(['¥9.00', '¥7.00', '¥6.00']);
});
