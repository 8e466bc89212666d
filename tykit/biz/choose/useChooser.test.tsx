import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { pass, world } from '~/test/world';
import { KitButton } from '~/tykit/buttons/KitButton';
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

test('a visitor puts wholesale goods into the cart', async () => {
  render(<List skuId={known.wholesale} />);
  fireEvent.press(screen.getByText('打开'));
  const [count] = await screen.findAllByLabelText('数量');
  expect(count?.props.value).toBe('0');
  fireEvent.press(screen.getAllByLabelText('增加数量')[0] as never);
  fireEvent.press(screen.getByLabelText('加入购物车'));
  await waitFor(async () =>
    expect(await storage.getJson(cache.PURCHASE_CACHE)).toMatchObject([{ goodsInfoId: known.wholesale, goodsNum: 1 }]),
  );
});

test.each([
  ['a flash sale', known.flashSale],
  ['a presale', known.presale],
  ['an appointment sale', known.appointment],
])('goods of %s lead to their page, which tells the terms', async (_, skuId) => {
  render(<List skuId={skuId} />);
  fireEvent.press(screen.getByText('打开'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId }]));
  expect(screen.queryByLabelText('数量')).toBeNull();
});

test('if several goods are tapped one after the other, only the chooser of the last ones opens', async () => {
  world.sandbox.fail('/flashsalebase/9006/isInProgress', { late: 60 });
  const { rerender } = render(<List skuId={known.flashSale} />);
  fireEvent.press(screen.getByText('打开'));
  rerender(<List skuId={known.plain} />);
  fireEvent.press(screen.getByText('打开'));
  await screen.findByLabelText('数量');
  await pass(100);
  expect(screen.getByLabelText('数量').props.value).toBe('1');
});

test.each([
  ['the connection is lost', 'no connection', '网络错误'],
  ['the specs do not come', { code: 'K000001', message: '系统繁忙' }, '系统繁忙'],
] as const)('the buyer is told when %s before the chooser opens', async (_, fault, message) => {
  world.sandbox.fail(`/goods/unLogin/spuSpecInfo/${known.plain.slice(0, 4)}`, fault);
  render(<List skuId={known.plain} />);
  fireEvent.press(screen.getByText('打开'));
  await waitFor(() => expect(world.tips).toEqual([message]));
  expect(screen.queryByLabelText('数量')).toBeNull();
});
