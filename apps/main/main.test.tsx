import { act, fireEvent, screen } from '@testing-library/react-native';
import { LoginModal } from '~/apps/login-modal';
import { beginLogin } from '~/core/login';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, holdClock, logIn, pass, world } from '~/test/world';
import Main from './index';

beforeEach(async () => {
  holdClock();
  await storage.set(cache.AGREE_PRIVATECY_POLICY, '"p1"');
  // The goods have tests of their own.
  const goods = { code: 'K000000', context: { goodsInfoPage: { content: [] } } };
  for (const path of ['/goods/skuList', '/goods/unLogin/skuList']) world.sandbox.fail(path, goods);
});
async function open() {
  const screen = openScreen(Main);
  await pass(100);
  return screen;
}

test('unpaid orders count down by the server’s clock, also while the cards turn', async () => {
  await logIn();
  world.sandbox.mall.pass(3_600_000);
  world.sandbox.control('place an order');
  world.sandbox.control('place an order');
  await open();
  screen.getAllByText(/^00:(30:00|29:59)$/);
  for (let second = 0; second < 20; second++) await pass(1_000);
  screen.getAllByText(/^00:29:(39|40)$/);
  fireEvent.press(screen.getByLabelText('关闭待付款提醒'));
  expect(screen.queryByLabelText('你有一笔订单待支付')).toBeNull();
});

test('coming back shows a new unpaid order, and a restart of the page brings back the service button', async () => {
  await logIn();
  const { leave, comeBack } = await open();
  // Wait until equal requests no longer share an answer.
  await pass(2_000);
  fireEvent.press(screen.getByLabelText('收起客服'));
  world.sandbox.control('place an order');
  leave();
  await comeBack();
  await pass(100);
  screen.getByLabelText('你有一笔订单待支付');
  expect(screen.queryByLabelText('我的客服')).toBeNull();
  act(() => msg.emit('tabClick'));
  screen.getByLabelText('我的客服');
});

test('after an expired login the goods come for a visitor who declines to log in again', async () => {
  await logIn();
  world.sandbox.fail('/goods/skuList', { code: 'K000015' });
  openScreen(() => (
    <>
      <Main />
      <LoginModal />
    </>
  ));
  await pass(100);
  expect(asked()).not.toContain('POST /goods/unLogin/skuList');
  fireEvent.press(screen.getByTestId('login-close'));
  await pass(100);
  expect(asked()).toContain('POST /goods/unLogin/skuList');
});

test('after a login on another screen the goods are the customer’s before he comes back', async () => {
  const { leave } = await open();
  leave();
  await act(async () => beginLogin({ token: world.sandbox.login(), customerId: 'c1001' }));
  await pass(100);
  expect(asked()).toContain('POST /goods/skuList');
});

test('a login over the page renews it once', async () => {
  await open();
  await pass(2_000);
  const before = asked().length;
  await act(async () => {
    msg.emit('router: inFront', { isAnother: true });
    msg.emit('tabClick');
  });
  await pass(100);
  const renewed = asked().slice(before);
  expect(renewed).toContain('POST /appMessage/page');
  expect(new Set(renewed).size).toBe(renewed.length);
});

test.each([
  [60, 40, '99+'],
  [99, 0, '99'],
])('%i notices and %i offers are unread: %s', async (noticeNum, preferentialNum, shown) => {
  world.sandbox.fail('/appMessage/page', { code: 'K000000', context: { noticeNum, preferentialNum } });
  await open();
  screen.getByText(shown);
});

test('a visitor has to log in to read messages, and sees only the available contacts', async () => {
  world.sandbox.fail('/system/baseConfig', { code: 'K000000', context: { onlineFlag: false } });
  await open();
  fireEvent.press(screen.getByLabelText('消息'));
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  fireEvent.press(screen.getByLabelText('我的客服'));
  screen.getByText('Hi~尊贵的游客');
  screen.getByLabelText(/商家客服/);
  expect(screen.queryAllByLabelText(/在线客服|平台客服/)).toEqual([]);
});
