import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { openScreen } from '~/test/openScreen';
import { emitted, world } from '~/test/world';
import { calendarOf } from './calendar';
import ShippingCalendar from './index';

const on = (deliveryDate: string, cycleDeliveryState = 0) => ({ deliveryDate, cycleDeliveryState });
const shape = (...days: string[]) =>
  calendarOf(days.map((day) => on(day))).map(({ year, month, days: cells }) => [
    year,
    month,
    cells.indexOf(cells.find(Boolean)),
    cells.filter(Boolean).length,
  ]);

test.each([
  ['none', [], []],
  [
    'over the year’s end',
    ['2023-11-20', '2024-01-05'],
    [
      [2023, 11, 3, 30],
      [2023, 12, 5, 31],
      [2024, 1, 1, 31],
    ],
  ],
  ['a leap year', ['2024-02-05'], [[2024, 2, 4, 29]]],
  ['from Saturday', ['2024-06-05'], [[2024, 6, 6, 30]]],
  ['from Sunday', ['2024-09-05'], [[2024, 9, 0, 30]]],
  ['back in time', ['2024-09-05', '2023-12-05'], []],
])('months: year, month, empty cells, days: %s', (_what, days, months) => {
  expect(shape(...days)).toEqual(months);
});

const plans = [on('2024-09-02', 1), on('2024-09-03', 3), on('2024-09-04'), on('2024-09-05')];

test('the next delivery is highlighted', () => {
  const days = calendarOf(plans)[0]?.days.slice(0, 5) ?? [];
  expect(days.map((day) => [day?.tip, day?.color, day?.isHighlight])).toEqual([
    [undefined, '#CCCCCC', false],
    ['已配送', '#00C25A', false],
    ['已改期', '#FF6600', false],
    ['待配送', 'rgba(0,0,0,0.8)', true],
    ['待配送', 'rgba(0,0,0,0.8)', false],
  ]);
});

const open = async (isReturn: boolean) => {
  world.sandbox.fail('/trade/buyCyclePlan/:tid', { code: 'K000000', context: plans });
  openScreen(ShippingCalendar, { oid: 'O1', storeId: 1000, isReturn });
  fireEvent.press(await screen.findByText('申请顺延'));
};
const serve = (qq: object, weChat: object) => {
  world.sandbox.fail('/customerService/qq/detail/:storeId/:type', { code: 'K000000', context: qq });
  world.sandbox.fail('/customerService/weChat/detail/:storeId', { code: 'K000000', context: weChat });
};

test('after a return deliveries cannot be postponed', async () => {
  await open(true);
  expect(screen.getAllByText('已售后')).toHaveLength(2);
  expect(world.sandbox.calls).toHaveLength(1);
});

test('without a customer service deliveries cannot be postponed', async () => {
  serve({}, {});
  await open(false);
  await waitFor(() => expect(world.tips).toEqual(['商家未配置客服']));
});

test('a visitor has to log in before he can choose a contact', async () => {
  serve({ qqOnlineServerRop: { status: 1 }, qqOnlineServerItemRopList: [{}] }, {});
  await open(false);
  await waitFor(() => expect(emitted('loginModal:toggleVisible')).toHaveLength(1));
  emitted('loginModal:toggleVisible')[0]?.callBack?.();
  expect(world.opened).toEqual([{ routeName: 'ChoseService', storeId: 1000 }]);
});
