import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { asked, emitted, logIn, world } from '~/test/world';
import { cartCounts } from '~/tykit/biz/cart/counts';
import { purchaseDelete } from '~/tykit/biz/cart/customerCart';
import ClassEquity from '../class-equity';
import GrowthValue from '../growth-value';
import MemberCenter from './index';

test('the level follows the growth, and the benefits of the next level are shown', async () => {
  await logIn();
  const { leave, comeBack } = openScreen(MemberCenter);
  await screen.findByText('金卡会员');
  screen.getByText('距离 钻石会员 等级还差 2320');
  fireEvent.press(screen.getByLabelText('优先发货'));
  fireEvent.press(screen.getByLabelText('成长值:2680 ▸'));
  expect(world.opened).toEqual([{ routeName: 'ClassEquity', id: 4 }, { routeName: 'GrowthValue' }]);
  leave();
  world.sandbox.control('give growth', { growth: '2320' });
  await comeBack();
  await screen.findByText('钻石会员');
  screen.getByText('您已达到最高等级');
});

test('the counters show the cart’s count again after another screen has emptied the cart', async () => {
  await logIn();
  const { leave, comeBack } = openScreen(MemberCenter);
  const count = () => screen.getAllByLabelText('数量')[0]?.props.value;
  fireEvent.press((await screen.findAllByLabelText('增加数量'))[0] as never);
  await waitFor(async () => expect((await cartCounts())?.[known.plain]).toBe(1));
  expect(count()).toBe('1');
  leave();
  await purchaseDelete([known.plain]);
  await comeBack();
  await waitFor(() => expect(count()).toBe('0'));
});

test('a visitor sees goods and the login, and no request needs a customer', async () => {
  openScreen(MemberCenter);
  await screen.findByText('会员最爱买');
  await waitFor(() => expect(asked()).toContain('POST /goods/unLogin/skuList'));
  fireEvent.press(screen.getByLabelText('登录'));
  expect(emitted('loginModal:toggleVisible')).toHaveLength(1);
  expect(asked().filter((request) => /customer/.test(request))).toEqual([]);
});

test('goods that a visitor has put into the cart are still counted at the next visit', async () => {
  const { unmount } = openScreen(MemberCenter);
  fireEvent.press((await screen.findAllByLabelText('增加数量'))[0] as never);
  await waitFor(() => expect(emitted('purchaseNum:refresh')).toHaveLength(1));
  unmount();
  openScreen(MemberCenter);
  await waitFor(() => expect(screen.getAllByLabelText('数量')[0]?.props.value).toBe('1'));
});

test('a mall without points shows none', async () => {
  await logIn();
  world.sandbox.fail('GET /pointsConfig', { code: 'K000000', context: { status: 0 } });
  openScreen(MemberCenter);
  await screen.findByText('金卡会员');
  expect(screen.queryByText(/积分值/)).toBeNull();
  expect(screen.queryByText('热门兑换')).toBeNull();
});

test('the benefits of a level are shown, starting with the requested one', async () => {
  await logIn();
  openScreen(ClassEquity, { id: 2 });
  await screen.findByText('会员价');
  expect(screen.queryByText('专属客服')).toBeNull();
  fireEvent.press(screen.getByLabelText('普通会员'));
  screen.getByText('当前等级暂无权益~');
});

test('the list shows every gain of growth, even two of the same moment', async () => {
  await logIn();
  world.sandbox.control('give growth', { growth: '7' });
  openScreen(GrowthValue);
  await screen.findByText('+7');
  screen.getByText('订单编号:O202610280915');
  expect(screen.getAllByText(/^\+\d/)).toHaveLength(6);
  fireEvent.press(screen.getByLabelText('成长值规则'));
  screen.getByText('成长值规则说明');
});

test('unloaded values are not shown as zero, and are loaded again', async () => {
  await logIn();
  world.sandbox.fail('GET /customer/level/rights', 'no connection', 1);
  world.sandbox.fail('GET /customer/customerCenter', 'no connection', 2);
  const { leave, comeBack } = openScreen(MemberCenter);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('成长值:2680 ▸');
  await screen.findByText('积分值:-- ▸');
  leave();
  await comeBack();
  await screen.findByText('积分值:3460 ▸');
});
