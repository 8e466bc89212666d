import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { calendarAt, dayAt, toDate } from '~/core/util/date';
import { balance } from '~/sandbox/ledgers';
import { openScreen } from '~/test/openScreen';
import { answerAlert, holdClock, logIn, pass, world } from '~/test/world';
import Sign from './index';
import { monthCells } from './month';

beforeEach(logIn);

const has = (money: 'points' | 'growth') => balance(world.sandbox.mall, money, 'c1001');

test.each([false, true])('a sign-in gives the promised rewards, even if its answer is lost: %s', async (isLost) => {
  openScreen(Sign);
  await screen.findByText('已连续签到 1 天');
  await screen.findAllByText(' 10 ');
  const before = [has('points'), has('growth')];
  if (isLost) world.sandbox.fail('GET /customer/signrecord/add/:terminal', 'lost answer', 1);
  fireEvent.press(screen.getByText('立即签到'));
  const told = isLost ? ['没有收到结果，可能已经成功，请先查看签到日历'] : [];
  await waitFor(() => expect(world.alerts).toEqual(told));
  if (isLost) await answerAlert('知道了');
  await screen.findByText('已签到');
  await screen.findByText('已连续签到 2 天');
  screen.getByLabelText(`${calendarAt(world.sandbox.mall.now()).day}日已签`);
  expect([has('points'), has('growth')]).toEqual(before.map((amount) => amount + 10));
  expect(world.tips).toEqual(isLost ? [] : ['签到成功,恭喜您获得10积分,10成长值']);
});

test('at midnight an open screen offers the next sign-in', async () => {
  holdClock();
  const { year, month, day } = calendarAt(Date.now());
  jest.setSystemTime(dayAt(year, month, day + 1).getTime() - 60_000);
  openScreen(Sign);
  fireEvent.press(await screen.findByText('立即签到'));
  await screen.findByText('已签到');
  await pass(120_000);
  fireEvent.press(await screen.findByText('立即签到'));
  await screen.findByText('已签到');
  await screen.findByText('已连续签到 3 天');
});

test('a sign-in counts even if the requests after it fail', async () => {
  openScreen(Sign);
  await screen.findAllByText(' 10 ');
  world.sandbox.fail('GET /customer/signrecord/getUserInfo', 'no connection');
  fireEvent.press(screen.getByText('立即签到'));
  await screen.findByText('已签到');
});

test('if the month fails to load, no figures are shown, but another try is offered', async () => {
  world.sandbox.fail('GET /customer/signrecord/listByMonth', 'no connection', 1);
  openScreen(Sign);
  fireEvent.press(await screen.findByText('刷新重试'));
  await screen.findByText('已连续签到 1 天');
});

test.each([
  ['2026-02-01', 6, 28],
  ['2026-06-15', 0, 30],
  ['2028-02-29', 1, 29],
])('the month of %s begins with %i empty places and has %i days', (day, empty, length) => {
  const cells = monthCells(toDate(day).getTime());
  expect([cells.indexOf(1), cells.length - empty, cells.at(-1)]).toEqual([empty, length, length]);
});
