import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { msg } from '../../core/msg';
import { cache } from '../../core/storage/keys';
import { storage } from '../../core/storage/storage';
import { known } from '../../sandbox/goods/known';
import { world } from '../../test/world';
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

test('who loses the connection before the chooser opens is told', async () => {
  const tips: unknown[] = [];
  const off = msg.on('app:tip', ({ text }) => tips.push(text));
  world.sandbox.fail(`/goods/unLogin/spuSpecInfo/${known.plain.slice(0, 4)}`, 'no connection');
  render(<List skuId={known.plain} />);
  fireEvent.press(screen.getByText('打开'));
  await waitFor(() => expect(tips).toEqual(['网络错误']));
  off();
  expect(screen.queryByLabelText('数量')).toBeNull();
});
