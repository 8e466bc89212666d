import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { noteServerTime } from '~/api/serverClock';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, logIn, pass, world } from '~/test/world';
import SellerAccount from '../seller-account';
import FillPayment from './index';

beforeEach(logIn);

test('a slip keeps its entries while the account is chosen, and reports the transfer', async () => {
  const tid = world.sandbox.control('place an order') as string;
  const slip = openScreen(FillPayment, { tid });
  fireEvent.press(await screen.findByLabelText('提交'));
  await waitFor(() => expect(world.tips).toEqual(['请填写收款账号']));
  fireEvent.press(screen.getByLabelText(/^收款账号/));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'SellerAccount' }]));
  slip.leave();

  const accounts = openScreen(SellerAccount);
  fireEvent.press(await screen.findByLabelText(/招商银行/));
  await waitFor(async () =>
    expect(await storage.getJson(cache.FILL_PAYMENT_INFO)).toMatchObject({ accountId: 'b1', tid }),
  );
  accounts.unmount();
  await slip.comeBack();
  await slip.findByText('招商银行571908234510801');
  slip.unmount();

  // The slip also survives a reload, or a swipe back.
  openScreen(FillPayment, { tid });
  await screen.findByText('招商银行571908234510801');
});

test('the saved slip of another order is not used for this one', async () => {
  await storage.setJson(cache.FILL_PAYMENT_INFO, { tid: 'other', accountNm: '别的账号' });
  openScreen(FillPayment, { tid: world.sandbox.control('place an order') as string });
  await screen.findByText('请选择收款账号');
  await pass(50);
  expect(screen.queryByText('别的账号')).toBeNull();
});

test.each([
  ['paid', 'pay an order'],
  ['void', 'call an order off'],
])('an order that is %s takes no slip and shows its payment instead', async (_state, event) => {
  const tid = world.sandbox.control('place an order') as string;
  world.sandbox.control(event, { tid });
  openScreen(FillPayment, { tid });
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'PayRecord', tId: tid }]));
});

test('a slip whose request got lost is sent again, even without the payment state of the order', async () => {
  const tid = world.sandbox.control('place an order') as string;
  await storage.setJson(cache.FILL_PAYMENT_INFO, { tid, accountId: 'b1', accountNm: '招商银行', encloses: '/1.png' });
  world.sandbox.fail('GET /trade/show/:tid', { code: 'K000000', context: { tradeState: { flowState: 'AUDIT' } } });
  openScreen(FillPayment, { tid });
  await screen.findByText('招商银行');
  world.sandbox.fail('/trade/pay/offline', 'no connection', 1);
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  noteServerTime(Date.now() + 60_000);
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.tips).toEqual(['提交成功！']));
  expect(asked().filter((request) => request.includes('/trade/pay/offline'))).toHaveLength(2);
});

test.each([
  ['no connection', 2],
  ['lost answer', 1],
] as const)(
  'a slip for the rest of a deposit sale is sent once, even if the first try has %s',
  async (fault, requests) => {
    const tid = world.sandbox.control('place an order', { skuId: known.deposit, num: '1' }) as string;
    world.sandbox.control('pay an order', { tid });
    world.sandbox.mall.pass(7.5 * 86_400_000);
    await storage.setJson(cache.FILL_PAYMENT_INFO, { tid, accountId: 'b1', accountNm: '招商银行', encloses: '/1.png' });
    openScreen(FillPayment, { tid });
    await screen.findByText('招商银行');
    world.sandbox.fail('/trade/pay/offline', fault, 1);
    fireEvent.press(screen.getByLabelText('提交'));
    await waitFor(() => expect(world.alerts).toEqual(['没有收到结果，可能已经成功，请先查看付款记录']));
    noteServerTime(Date.now() + 60_000);
    fireEvent.press(screen.getByLabelText('提交'));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'PaySuccess', payType: 'offline' }]));
    expect(asked().filter((request) => request.includes('/trade/pay/offline'))).toHaveLength(requests);
    world.sandbox.control('confirm a transfer', { tid });
  },
);
