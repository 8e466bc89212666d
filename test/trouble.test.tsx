// The general code "K000001", HTTP 500, a busy gateway and a stopped service are no decision about a request. The app
// must not read them as a "no".
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import BalanceCashForm from '~/apps/balance/CashForm';
import GoodsDetail from '~/apps/goods-detail';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { wechat } from '~/platform/wechat';
import { known } from '~/sandbox/goods/known';
import { balance } from '~/sandbox/ledgers';
import { currentTabs, loadBar } from '~/shell/navigation/tabs';
import { mergePurchase } from '~/tykit/biz/cart/mergePurchase';
import * as wxAuth from '~/tykit/biz/share/wxAuth';
import { TyListView } from '~/tykit/list/TyListView';
import { openScreen } from './openScreen';
import { logIn, pass, world } from './world';

const TROUBLE = {
  'HTTP 500, K000001': { status: 500, body: { code: 'K000001', message: 'Read timed out' } },
  K000001: { status: 200, body: { code: 'K000001', message: '系统异常' } },
  'a busy gateway': { status: 429, body: '<html>' },
  'a stopped service': { status: 200, body: { code: 'K000001', status: 'STOP_1', message: ['停机维护'] } },
};
const troubles = Object.entries(TROUBLE);

/** Replies like this to requests for the path. With `isDone` only the first, which the mall still carries out. */
function answers(path: RegExp, reply: object, isDone = false) {
  const { answer } = world.sandbox;
  let left = 1;
  world.sandbox.answer = async (call) => {
    if (!path.test(call.url) || (isDone && !left--)) return answer(call);
    if (isDone) await answer(call);
    return reply as never;
  };
}

test.each(troubles.slice(0, 2))('%s: a withdrawal that was booked is not repeated', async (_, reply) => {
  jest.spyOn(wechat, 'isInstalled').mockReturnValue(true);
  jest.spyOn(wxAuth, 'wxLogin').mockResolvedValue({ code: 'wx' } as never);
  await logIn();
  const money = () => balance(world.sandbox.mall, 'balance', 'c1001');
  const before = money();
  answers(/addCustomerDrawCash/, reply, true);
  for (let tries = 0; tries < 2; tries++) {
    const form = openScreen(BalanceCashForm);
    fireEvent.changeText(await screen.findByLabelText('提现金额'), '100');
    fireEvent.press(screen.getByLabelText('提交'));
    fireEvent.changeText(await screen.findByLabelText('支付密码'), '123456');
    fireEvent.press(screen.getAllByLabelText('提交').at(-1) as never);
    await waitFor(() => expect(world.alerts.length + world.opened.length + world.tips.length).toBeGreaterThan(tries));
    form.unmount();
  }
  expect(before - money()).toBe(100);
});

test.each(troubles)("%s: a visitor's cart is kept until the server has taken it over", async (_, reply) => {
  await logIn();
  await storage.setJson(cache.PURCHASE_CACHE, [
    { goodsInfoId: known.plain, goodsNum: 2, businessModel: 'duv', invalid: false },
  ]);
  answers(/batchAdd/, reply);
  await mergePurchase();
  expect(await storage.getJson(cache.PURCHASE_CACHE)).toHaveLength(1);
});

test.each(troubles)("%s: goods that couldn't be loaded are not reported as gone", async (_, reply) => {
  await logIn();
  answers(/new\/sku/, reply);
  openScreen(GoodsDetail, { skuId: known.plain }, 'GoodsDetail');
  await pass(1_200);
  expect(world.opened.map(({ routeName }) => routeName)).not.toContain('GoodsEmpty');
});

test.each(troubles)('%s: pulling a list down keeps its rows', async (_, reply) => {
  await logIn();
  const list = render(
    <TyListView url="/goods/unLogin/skuList" isWishRefresh keyProps="goodsInfoId" renderRow={() => <Text>row</Text>} />,
  );
  await waitFor(() => expect(screen.queryAllByText('row').length).toBeGreaterThan(3));
  answers(/skuList/, reply);
  await act(async () => list.UNSAFE_root.findAll(({ props }) => props.onRefresh)[0]?.props.onRefresh());
  await pass(500);
  expect(screen.queryAllByText('row').length).toBeGreaterThan(3);
});

test.each(troubles)('%s: the tabs stay as the server has set them', async (_, reply) => {
  const links = ['main', 'category', 'distribution', 'cart', 'UserCenter'];
  await storage.setJson('bottomNavCache', {
    bottomNavMobileVO: { bottomNavItems: links.map((link) => ({ link, title: link })) },
  });
  answers(/bottomNav/, reply);
  await loadBar();
  await pass(200);
  expect(currentTabs()).toHaveLength(5);
});
