import { act, render, screen } from '@testing-library/react-native';
import { noteServerTime } from '~/api/serverClock';
import { holdClock, pass } from '~/test/world';
import { CountDown } from './CountDown';

beforeEach(holdClock);

test('the end is reported once', async () => {
  const overHandler = jest.fn();
  const endHandle = jest.fn();
  render(<CountDown until={Date.now() + 3_000} overHandler={overHandler} endHandle={endHandle} />);
  await pass(2_500);
  screen.getByText('00:00:01');
  expect(overHandler).not.toHaveBeenCalled();
  await pass(10_000);
  screen.getByText('00:00:00');
  expect([overHandler.mock.calls.length, endHandle.mock.calls.length]).toEqual([1, 1]);
});

test.each([0, 1, undefined, '没有'])('a countdown to %s reports no end', async (until) => {
  const overHandler = jest.fn();
  render(<CountDown until={until} overHandler={overHandler} />);
  await pass(5_000);
  screen.getByText('00:00:00');
  expect(overHandler).not.toHaveBeenCalled();
});

test('a countdown that is over by the phone’s clock goes on by the server’s', async () => {
  const now = Date.now();
  noteServerTime(now + 60_000);
  render(<CountDown until={now + 30_000} />);
  screen.getByText('00:00:00');
  act(() => noteServerTime(now));
  screen.getByText('00:00:30');
});

const LONG = 26 * 3_600 + 61;
test.each([
  [LONG, {}, '26:01:01'],
  [LONG, { showTimeDays: true }, '1天02:01:01'],
  [LONG, { showTimeDays: true, prelistFlag: true }, '1天02时01分01秒'],
  [61, { showTimeDays: true }, '00:01:01'],
])('%i seconds, %j, read %s', (seconds, props, text) => {
  render(<CountDown until={Date.now() + seconds * 1_000} {...props} />);
  screen.getByText(text);
});

test('a request sent at the end reaches the server after the moment has passed', async () => {
  const until = Date.now() + 2_970;
  let told = 0;
  render(
    <CountDown
      until={until}
      overHandler={() => {
        told = Date.now();
      }}
    />,
  );
  await pass(980);
  screen.getByText('00:00:02');
  await pass(1_980);
  expect(told).toBe(0);
  await pass(20);
  expect(told).toBeGreaterThan(until);
});
