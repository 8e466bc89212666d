import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { readServerClock } from '~/api/serverClock';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import PreBuyList from './index';

const DAY = 24 * 3_600_000;

test('goods with an appointment can be bought during their sale, by the mall’s clock', async () => {
  await logIn();
  const { comeBack } = openScreen(PreBuyList, {}, 'PreBuyList');
  await screen.findByText('没有搜到任何商品');
  await world.sandbox.answer({
    method: 'POST',
    url: '/appointmentsale/rushToAppointmentSaleGoods',
    headers: { authorization: `Bearer ${world.sandbox.login()}` },
    body: { skuId: known.appointment },
  });
  await comeBack();
  await screen.findByText('距开抢');
  screen.getByText(/^1天\d\d:\d\d:\d\d$/);
  world.sandbox.mall.pass(2 * DAY);
  await readServerClock();
  await comeBack();
  fireEvent.press(await screen.findByText('立即抢购'));
  await waitFor(() => expect(world.opened).toEqual([{ routeName: 'GoodsDetail', skuId: known.appointment }]));
  world.sandbox.mall.pass(DAY);
  await readServerClock();
  await comeBack();
  await screen.findByText('抢购已结束');
});
