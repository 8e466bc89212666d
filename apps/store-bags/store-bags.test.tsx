import { fireEvent, screen } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import StoreBags from './index';

beforeEach(logIn);

test('packs in stock open, sold-out ones do not, and the rules can be read', async () => {
  openScreen(StoreBags);
  fireEvent.press(await screen.findByLabelText(/猕猴桃/));
  fireEvent.press(screen.getByLabelText(/绿茶/));
  expect(world.opened).toEqual([{ routeName: 'StoreBagsGoodsDetail', skuId: known.plain }]);
  fireEvent.press(screen.getByText('详细说明'));
  screen.getByText('规则说明');
});

test('there are no packs while distributors are recruited in another way', async () => {
  world.sandbox.control('distribution rules', { applyType: '1' });
  openScreen(StoreBags);
  await screen.findByText('暂时没有开店礼包');
});
