import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { ask } from '~/api/ask';
import { formatDay } from '~/core/util/date';
import { known } from '~/sandbox/goods/known';
import { openScreen } from '~/test/openScreen';
import { emitted, holdClock, logIn, pass, world } from '~/test/world';
import { calendarOf } from './calendar';
import CyclePlan from './index';

beforeEach(logIn);

const open = async () => {
  const view = openScreen(CyclePlan, { skuId: known.buyCycle }, 'CyclePlan');
  await screen.findByText('每周固定多期');
  return view;
};
const total = () => screen.getByLabelText('总数量').props.children;
const snapshot = async () => (await ask('GET /optimization/trade/purchase')).context;

test('a plan is ordered with its deliveries, first day and quantity, and charged for all deliveries', async () => {
  const { leave, comeBack } = await open();
  expect(total()).toBe(4);
  fireEvent.press(screen.getByTestId('periods-add'));
  fireEvent.press(screen.getByTestId('count-add'));
  // Coming back from the goods page keeps the choices.
  leave();
  await comeBack();
  expect(total()).toBe(10);
  fireEvent.press(screen.getByLabelText(/首期送达时间/));
  const [, second] = screen.getAllByText('第2期');
  expect(second).toBeUndefined();
  const later = screen.getAllByRole('button', { name: /^\d{4}-\d{2}-\d{2}$/, disabled: false });
  fireEvent.press(later[1] as never);
  const chosen = later[1]?.props.accessibilityLabel;
  // Confirm before the server has answered that tap.
  fireEvent.press(screen.getByText('确认'));
  await waitFor(() => expect(screen.queryByText('确认')).toBeNull());
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderConfirm' }]));
  const { tradeConfirmItems: [store] = [], goodsTotalPrice } = (await snapshot()) ?? {};
  const [line] = store?.tradeItems ?? [];
  expect(line).toMatchObject({ num: 2, buyCycleNum: 5 });
  expect(goodsTotalPrice).toBeCloseTo((line?.price ?? 0) * 10);
  expect(store?.tradeBuyCycleVO?.deliveryPlanS?.[0]).toEqual({ deliveryDate: chosen });
});

test('the buyer can choose the first delivery if the mall proposes none', async () => {
  const { context } = await ask('GET /optimization/trade/cycle/deliveryPlan/:skuId', { skuId: known.buyCycle });
  const tradeBuyCycleVO = { ...context?.tradeBuyCycleVO, plans: [], deliveryEndDate: undefined };
  world.sandbox.fail('GET /optimization/trade/cycle/deliveryPlan/:skuId', {
    code: 'K000000',
    context: { ...context, tradeBuyCycleVO },
  });
  await open();
  fireEvent.press(screen.getByLabelText(/首期送达时间/));
  const [first] = screen.getAllByRole('button', { name: /^\d{4}-\d{2}-\d{2}$/, disabled: false });
  fireEvent.press(first as never);
  fireEvent.press(screen.getByText('重置'));
  fireEvent.press(first as never);
  fireEvent.press(screen.getByText('确认'));
  await waitFor(() => expect(screen.queryByText('确认')).toBeNull());
  fireEvent.press(screen.getByLabelText('确定'));
  await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderConfirm' }]));
});

test.each([
  ['fail to load', 'no connection'],
  ['hang', 'no answer'],
] as const)(
  'the first day that was tapped is marked and ordered, even if the deliveries after it %s',
  async (_, fault) => {
    await open();
    holdClock();
    world.sandbox.fail('POST /buyCycle/create/plan', fault);
    fireEvent.press(screen.getByLabelText(/首期送达时间/));
    const later = screen.getAllByRole('button', { name: /^\d{4}-\d{2}-\d{2}$/, disabled: false })[1];
    const name = later?.props.accessibilityLabel;
    fireEvent.press(later as never);
    await pass(9_000);
    screen.getByRole('button', { name, selected: true });
    fireEvent.press(screen.getByText('确认'));
    await waitFor(() => expect(screen.queryByText('确认')).toBeNull());
    fireEvent.press(screen.getByLabelText('确定'));
    await waitFor(() => expect(world.opened).toMatchObject([{ routeName: 'OrderConfirm' }]));
    const [store] = (await snapshot())?.tradeConfirmItems ?? [];
    expect(store?.tradeBuyCycleVO?.deliveryPlanS?.[0]).toEqual({ deliveryDate: name });
  },
);

test('closing the calendar changes nothing', async () => {
  await open();
  const before = screen.getByLabelText(/首期送达时间/).props.accessibilityLabel;
  fireEvent.press(screen.getByLabelText(/首期送达时间/));
  const days = screen.getAllByRole('button', { name: /^\d{4}-\d{2}-\d{2}$/, disabled: false });
  fireEvent.press(days[2] as never);
  await pass(20);
  fireEvent.press(screen.getByLabelText('关闭'));
  expect(screen.getByLabelText(/首期送达时间/).props.accessibilityLabel).toBe(before);
});

test('goods without periodic delivery are reported, and the screen closes', async () => {
  holdClock();
  openScreen(CyclePlan, { skuId: known.plain }, 'CyclePlan');
  await waitFor(() => expect(world.tips).toEqual(['该商品不支持周期购']));
  expect(emitted('router: back')).toHaveLength(0);
  await pass(800);
  expect(emitted('router: back')).toHaveLength(1);
});

describe('the calendar', () => {
  const plans = [{ deliveryDate: '2025-03-06' }, { deliveryDate: '2025-04-03' }];
  const weekly = { deliveryCycle: 4, deliveryCycleDay: '4', deliveryEndDate: '2025-03-20 00:00:00' };
  const months = calendarOf(weekly, '2025-03-06 10:00:00', plans);

  test('begins each month in the column of its first day, and shows all deliveries', () => {
    expect(months.map(({ year, month }) => [year, month])).toEqual([
      [2025, 3],
      [2025, 4],
    ]);
    // A Saturday and a Tuesday.
    expect(months.map(({ days }) => days.findIndex((day) => day?.value === 1))).toEqual([6, 2]);
    const tips = months.flatMap(({ days }) => days.flatMap((day) => (day?.tip ? [[day.date, day.tip]] : [])));
    expect(tips).toEqual([
      ['2025-03-06', '首期'],
      ['2025-04-03', '第2期'],
    ]);
  });

  test.each([
    ['weekly', weekly, ['2025-03-06', '2025-03-13', '2025-03-20']],
    ['monthly', { ...weekly, deliveryCycle: 5, deliveryCycleDay: '8,15' }, ['2025-03-08', '2025-03-15']],
  ])('offers the delivery days of a %s plan until the last one', (_, proposal, dates) => {
    const free = calendarOf(proposal, '2025-03-06', plans).flatMap(({ days }) =>
      days.filter((day) => day && !day.disabled),
    );
    expect(free.map((day) => day?.date)).toEqual(dates);
  });

  test('shows a single day, too', () => {
    expect(calendarOf({}, formatDay(Date.now()), [])).toHaveLength(1);
  });
});
