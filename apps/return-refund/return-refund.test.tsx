import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReturnApplyRequest } from '../../api/records/returns';
import { known } from '../../sandbox/goods/known';
import { balance } from '../../sandbox/ledgers';
import { people } from '../../sandbox/people';
import { order } from '../../sandbox/trade/commit';
import { orders } from '../../sandbox/trade/trades';
import { openScreen } from '../../test/openScreen';
import { holdClock, logIn, world } from '../../test/world';
import FirstStep from './first-step';
import SecondStep from './second-step';

beforeEach(async () => {
  holdClock();
  await logIn();
});

type Request = Parameters<typeof order>[3];

/** An order of the first customer that has been paid, and sent unless it is said otherwise. */
function bought(
  wishes: Record<string, number>,
  {
    request = {},
    isSent = true,
    ...more
  }: { request?: Request; isSent?: boolean; kind?: object; promotions?: object[] } = {},
) {
  const { mall } = world.sandbox;
  const me = people(mall).customers.get('c1001');
  if (!me) throw new Error('nobody is there');
  const all = Object.entries(wishes).map(([skuId, num]) => ({ skuId, num }));
  const [trade] = order(mall, me, { wishes: all, ...(more as object) }, { consigneeId: 'a1', ...request });
  if (!trade) throw new Error('nothing was ordered');
  world.sandbox.control('pay an order', { tid: trade.id });
  if (isSent) world.sandbox.control('ship an order', { tid: trade.id });
  return trade;
}

const ask = (url: string, body: object) =>
  world.sandbox.answer({ method: 'POST', url, body, headers: { authorization: `Bearer ${world.sandbox.login()}` } });

const applications = () =>
  world.sandbox.calls.filter(({ url }) => url === '/return/add').map(({ body }) => body as ReturnApplyRequest);

/** Fills in the form that lies open and sends it. */
async function apply(): Promise<string> {
  fireEvent.press(await screen.findByLabelText('退款原因 请选择'));
  fireEvent.press(screen.getByLabelText('质量问题'));
  fireEvent.press(screen.getByLabelText('提交'));
  await waitFor(() => expect(world.tips.at(-1)).toBe('新增退单成功'));
  return applications().at(-1)?.returnPrice.totalPrice ?? '';
}

/** Chooses a single piece of the order's first goods. */
async function chooseOne(tid: string, type: string): Promise<void> {
  const first = openScreen(FirstStep, { tid }, 'ReturnFirstStep');
  fireEvent.press((await screen.findAllByRole('checkbox')).at(1) as never);
  while (screen.getByLabelText('数量').props.value !== '1') fireEvent.press(screen.getByLabelText('减少数量'));
  fireEvent.press(screen.getByLabelText(type));
  await waitFor(() => expect(world.opened.at(-1)).toEqual({ routeName: 'ReturnSecond' }));
  first.unmount();
}

test('three returns of one piece each give back exactly what was paid, each as it was shown', async () => {
  // Neither the money, 382 yuan, nor the 200 points can be split by three.
  const { id: tid } = bought({ [known.plain]: 3 }, { request: { points: 200 } });
  const points = balance(world.sandbox.mall, 'points', 'c1001');
  for (const shown of ['￥127.33', '￥127.33', '￥127.34']) {
    await chooseOne(tid, '我要退货退款');
    const second = openScreen(SecondStep, {}, 'ReturnSecond');
    await screen.findByLabelText(`退款金额 ${shown}`);
    expect(`￥${await apply()}`).toBe(shown);
    second.unmount();
    world.sandbox.control('approve a return');
  }
  const returns = orders(world.sandbox.mall).trades[0]?.returns ?? [];
  for (const { id: rid } of returns) {
    await ask(`/return/deliver/${rid}`, { company: '顺丰速运', code: 'shunfeng', no: 'SF1' });
    world.sandbox.control('receive a return', { rid });
    world.sandbox.control('refund a return', { rid });
  }
  expect(balance(world.sandbox.mall, 'points', 'c1001')).toBe(points + 200);
});
