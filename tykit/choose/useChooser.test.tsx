import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { known } from '../../sandbox/goods/known';
import { KitButton } from '../KitButton';
import { useChooser } from './useChooser';

function List({ skuId }: { skuId: string }) {
  const { choose, chooser } = useChooser({ isForVisitors: true });
  return (
    <>
      <KitButton onPress={() => void choose(skuId)}>打开</KitButton>
      {chooser}
    </>
  );
}

test.each([
  ['as many pieces as a flash sale sells', known.flashSale, 2, 3],
  ['wholesale goods', known.wholesale, 0, 1],
])('a visitor puts %s into the cart', async (_, skuId, least, goodsNum) => {
  render(<List skuId={skuId} />);
  fireEvent.press(screen.getByText('打开'));
  const [count] = await screen.findAllByLabelText('数量');
  expect(count?.props.value).toBe(String(least));
  fireEvent.press(screen.getAllByLabelText('增加数量')[0] as never);
  fireEvent.press(screen.getByLabelText('加入购物车'));
  await waitFor(async () =>
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toMatchObject([{ goodsInfoId: skuId, goodsNum }]),
  );
});
