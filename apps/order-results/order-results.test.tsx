import { screen } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import OrderResults from './index';

test('an order whose slip was sent shows its state instead of the slip’s button', async () => {
  await logIn();
  const place = (skuId: string) => world.sandbox.control('place an order', { skuId }) as string;
  const [first, second] = [place(known.plain), place(known.promotions)];
  const results = [first, second].map((tid) => ({ tid, parentTid: '', price: 100 }));
  const { leave, comeBack } = openScreen(OrderResults, { results });
  expect(screen.getAllByText('填写付款单')).toHaveLength(2);
  leave();
  const slip = { tid: first, accountId: 'b1', encloses: '/a.jpg', remark: '' };
  expect((await ask('POST /trade/pay/offline', { body: slip as never })).code).toBe('K000000');
  await comeBack();
  await screen.findByText('待确认');
  expect(screen.getAllByText('填写付款单')).toHaveLength(1);
});
