import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { toDate } from '~/core/util/date';
import { openScreen } from '~/test/openScreen';
import { logIn, world } from '~/test/world';
import SalesPerform from './index';
import { monthsBefore } from './period';

test('the months before the 31st of March are complete, without duplicates', () => {
  const march = monthsBefore(toDate('2026-03-31 12:00:00').getTime());
  expect(march.map(({ value }) => value).join(' ')).toBe(
    '2026年2月 2026年1月 2025年12月 2025年11月 2025年10月 2025年9月',
  );
});

const questions = () =>
  world.sandbox.calls.flatMap(({ url, body }) => (url.startsWith('/distribution/performance') ? [body] : []));

test('the figures belong to the last choice, whichever answer comes last', async () => {
  await logIn();
  world.sandbox.control('let friends buy');
  openScreen(SalesPerform);
  const totals = async () => (await screen.findAllByText(/￥[1-9]/))[0]?.props.children;
  const week = await totals();
  world.sandbox.fail('/distribution/performance/day', { late: 100 }, 1);
  fireEvent.press(screen.getByText('最近30天'));
  fireEvent.press(screen.getByText('月销售业绩'));
  await waitFor(async () => expect(await totals()).not.toBe(week));
  const half = await totals();
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(await totals()).toBe(half);
  expect(screen.queryByText('最近30天')).toBeNull();

  const before = questions().length;
  fireEvent.press(screen.getByText('月销售业绩'));
  await waitFor(() => expect(questions()).toHaveLength(before + 1));

  fireEvent.press(screen.getByText('日销售业绩'));
  fireEvent.press(screen.getByText('选择月份'));
  const [, chosen] = monthsBefore(world.sandbox.mall.now());
  fireEvent.press(screen.getByText(chosen?.value ?? ''));
  fireEvent.press(screen.getByText('确定'));
  await waitFor(() => expect(questions().at(-1)).toMatchObject({ dateCycleEnum: '2', month: chosen?.month }));
  fireEvent.press(screen.getByText('排行榜'));
  expect(world.opened).toEqual([{ routeName: 'SalesRank' }]);
});
