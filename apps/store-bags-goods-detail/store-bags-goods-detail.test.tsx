import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { distributorOf } from '~/sandbox/distributors';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { answerAlert, asked, logIn, world } from '~/test/world';
import PaySuccess from '../pay-success';
import StoreBags from '../store-bags';
import StoreBagsGoodsDetail from './index';

jest.mock('expo-video', () => jest.requireActual('~/tykit/video/fakePlayer').fakeVideo);

const VERIFY = `/distribute/verify/storeBags/sku/${known.plain}`;
const GONE = '很抱歉，商品已失效,请重新选择';

const open = (skuId: string = known.plain) => openScreen(StoreBagsGoodsDetail, { skuId });
const buy = async () => fireEvent.press(await screen.findByLabelText('立即购买'));
const named = () => screen.findByText('高山云雾绿茶 特级明前手采 250g礼盒装');

beforeEach(logIn);

test('buying a gift pack makes the customer a distributor', async () => {
  open();
  await named();
  await buy();
  await waitFor(() => expect(world.opened).toEqual([{ by: 'replace', routeName: 'OrderConfirm' }]));
  const headers = { authorization: `Bearer ${session.token}` };
  const call = (method: string, url: string, body?: object) => world.sandbox.answer({ method, url, headers, body });
  expect(await call('GET', '/optimization/trade/purchase')).toMatchObject({
    body: { context: { storeBagsFlag: true } },
  });
  const committed = await call('POST', '/optimization/trade/commit', { consigneeId: 'a1', storeCommitInfoList: [] });
  const [{ tid }] = (committed.body as { context: [{ tid: string }] }).context;
  const isOne = () => Boolean(distributorOf(world.sandbox.mall, { customerId: 'c1001' }));
  expect(isOne()).toBe(false);
  world.sandbox.control('pay an order', { tid });
  expect(isOne()).toBe(true);

  screen.unmount();
  openScreen(PaySuccess, { tid, payType: 'online' });
  await waitFor(() => expect(session.isDistributor).toBe('1'));
});

test('a pack of goods in a rush has their usual price in the list, on the page and in the order', async () => {
  openScreen(StoreBags);
  await screen.findByText('￥199.00');
  expect([screen.queryByText('￥129.00'), screen.queryByText('限时抢购')]).toEqual([null, null]);
  screen.unmount();
  open(known.snapUp);
  await screen.findByText('￥199.00');
  await buy();
  await waitFor(() => expect(world.opened).toHaveLength(1));
  const { context } = await ask('GET /optimization/trade/purchase');
  expect(context?.tradeConfirmItems?.[0]?.tradeItems?.[0]?.price).toBe(199);
});

test('goods that are no longer a pack lead to the other packs, and a failed request does not', async () => {
  world.sandbox.fail(VERIFY, 'no connection', 1);
  open();
  fireEvent.press(await screen.findByText('刷新重试'));
  await named();
  expect(world.alerts).toEqual([]);

  world.sandbox.control('distribution rules', { applyType: '1' });
  await buy();
  await waitFor(() => expect(world.alerts).toEqual([GONE]));
  expect(asked()).not.toContain('POST /optimization/trade/store-bags-buy');
  await answerAlert('确定');
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'StoreBags' }]);
});

test('the reason why a pack cannot be bought is shown', async () => {
  world.sandbox.control('make a distributor');
  open();
  await named();
  await buy();
  await waitFor(() => expect(world.alerts).toEqual(['您已经是分销员，无需购买开店礼包']));
});
