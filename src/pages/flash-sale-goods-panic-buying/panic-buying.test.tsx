import { act, fireEvent, screen } from '@testing-library/react-native';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import FlashSaleGoodsPanicBuying from './index';

const TURN = '/flashsale/getFlashSaleGoodsQualifications';
const INFO = '/flashsale/getFlashSaleInfo';
const flashSaleGoodsId = Number(known.flashSale);
const checks = () => world.sandbox.calls.filter(({ url }) => url === TURN).length;

beforeEach(async () => {
  holdClock();
  await logIn();
  await world.sandbox.answer({
    method: 'POST',
    url: '/flashsale/rushToBuyFlashSaleGoods',
    headers: { authorization: `Bearer ${world.sandbox.login()}` },
    body: { flashSaleGoodsId, flashSaleGoodsNum: 2 },
  });
});
const open = () =>
  openScreen(FlashSaleGoodsPanicBuying, { flashSaleGoodsId, flashSaleGoodsNum: 2 }, 'FlashSaleGoodsPanicBuying');

test('the buyer reaches the checkout when it is his turn, also after requests without an answer', async () => {
  world.sandbox.fail(TURN, 'no connection', 1);
  world.sandbox.fail(INFO, 'no connection', 2);
  open();
  await pass(4_900);
  expect(checks()).toBe(0);
  await pass(10_000);
  expect([checks(), world.opened]).toEqual([2, []]);
  await pass(20_000);
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'FlashSaleOrderConfirm' }]);
  expect(await storage.getJson(cache.FLASH_SALE_INFO)).toEqual({
    flashSaleGoodsId,
    goodsInfoId: known.flashSale,
    flashSaleNum: 2,
  });
});

test('a buyer who comes too late is told so and led to the other goods, once', async () => {
  open();
  await screen.findByText(/降噪头戴式耳机/);
  world.sandbox.control('lose a flash sale');
  await pass(20_000);
  expect([world.tips, checks()]).toEqual([['抢购失败'], 1]);
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'FlashSale' }]);
});

test('an expired login leaves the queue, and a new login joins it again', async () => {
  open();
  const { token } = session;
  session.token = '';
  await pass(5_100);
  expect(screen.queryByText('正在排队，请不要离开')).toBeNull();
  fireEvent.press(screen.getByText('登录后继续排队'));
  session.token = token;
  act(() => emitted('loginModal:toggleVisible').at(-1)?.callBack?.());
  screen.getByText('正在排队，请不要离开');
  await pass(20_000);
  expect(world.opened).toEqual([{ by: 'replace', routeName: 'FlashSaleOrderConfirm' }]);
});

test('the queue ends when the buyer leaves', async () => {
  const { unmount } = open();
  await pass(5_100);
  unmount();
  await pass(20_000);
  expect([checks(), world.opened]).toEqual([1, []]);
});
