import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { session } from '~/core/session';
import { openScreen } from '~/test/openScreen';
import { answerAlert, logIn, world } from '~/test/world';
import DistributionCenter from './index';

beforeEach(async () => {
  await logIn();
  session.isDistributor = '1';
});

test("figures come from friends' purchases and open the pages behind them", async () => {
  world.sandbox.control('let friends buy');
  const { unmount } = openScreen(DistributionCenter);
  fireEvent.press(await screen.findByLabelText('邀新人数 8'));
  const { context } = await ask('POST /distribution/performance/yesterday', { body: {} });
  await screen.findByText(`￥${context?.performanceByDayVO?.saleAmount}`);
  fireEvent.press(screen.getByLabelText('隐藏业绩'));
  expect(screen.getAllByText('***')).toHaveLength(4);
  fireEvent.press(screen.getByText('推广订单'));
  fireEvent.press(screen.getByText('推广商品'));
  expect(world.opened).toEqual([
    { routeName: 'MyCustomer', tab: '1' },
    { routeName: 'CustomerOrderList' },
    { routeName: 'DistributionGoodsList', top: true },
  ]);
  unmount();
  openScreen(DistributionCenter);
  // Amounts stay hidden on the next visit.
  await waitFor(() => expect(screen.getAllByText('***')).toHaveLength(4));
});

test("the page offers another try when the mall's settings fail to load", async () => {
  world.sandbox.fail('/distribute/setting-invitor', 'no connection', 1);
  openScreen(DistributionCenter);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('推广商品');
});

test('a disabled distributor is told the reason instead of opening his shop, and is promised no commission', async () => {
  world.sandbox.control('make a distributor');
  world.sandbox.control('disable a distributor', { reason: '违规推广' });
  openScreen(DistributionCenter);
  fireEvent.press(await screen.findByText('管理店铺'));
  await screen.findByText('违规推广');
  fireEvent.press(screen.getByText('确定'));
  expect(screen.queryByText(/^赚\d/)).toBeNull();
  fireEvent.press(screen.getAllByLabelText('分享赚')[0] as never);
  await screen.findByText('违规推广');
  expect(world.opened).toEqual([]);
});

test('a distributor who has to enrol first is told so at every tap; without a notice the page is free', async () => {
  world.sandbox.control('make a distributor');
  world.sandbox.control('open the split-account gateway');
  const view = openScreen(DistributionCenter);
  await screen.findByText('实名状态：未认证');
  await waitFor(() => expect(world.alerts).toHaveLength(1));
  fireEvent.press(screen.getByLabelText('您还没有实名认证，请先完成认证'));
  expect(world.alerts).toHaveLength(2);
  await answerAlert('去认证');
  expect(world.opened).toEqual([{ routeName: 'RealNameAuthentication' }]);
  world.sandbox.fail('/ledgeraccount/state', 'no connection');
  view.leave();
  await view.comeBack();
  await waitFor(() => expect(screen.queryByLabelText('您还没有实名认证，请先完成认证')).toBeNull());
});
