import { act, render, screen } from '@testing-library/react-native';
import { CountDown } from './CountDown';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

const pass = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1_000));

test('the end is told once', () => {
  const overHandler = jest.fn();
  const endHandle = jest.fn();
  render(<CountDown until={Date.now() + 3_000} overHandler={overHandler} endHandle={endHandle} />);
  pass(2);
  screen.getByText('00:00:01');
  expect(overHandler).not.toHaveBeenCalled();
  pass(10);
  screen.getByText('00:00:00');
  expect([overHandler.mock.calls.length, endHandle.mock.calls.length]).toEqual([1, 1]);
});

test.each([0, 1, undefined, '没有'])('a time of %s has no end to tell', (until) => {
  const overHandler = jest.fn();
  render(<CountDown until={until} overHandler={overHandler} />);
  pass(5);
  screen.getByText('00:00:00');
  expect(overHandler).not.toHaveBeenCalled();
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
