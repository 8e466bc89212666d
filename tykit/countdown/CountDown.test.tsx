import { render, screen } from '@testing-library/react-native';
import { holdClock, pass } from '../../test/world';
import { CountDown } from './CountDown';

beforeEach(holdClock);

test('the end is told once', async () => {
  const overHandler = jest.fn();
  const endHandle = jest.fn();
  render(<CountDown timeOffset="3" overHandler={overHandler} endHandle={endHandle} />);
  await pass(2_000);
  screen.getByText('00:00:01');
  expect(overHandler).not.toHaveBeenCalled();
  await pass(10_000);
  screen.getByText('00:00:00');
  expect([overHandler.mock.calls.length, endHandle.mock.calls.length]).toEqual([1, 1]);
});

test.each([0, -5, undefined, '没有'])('an offset of %s has no end to tell', async (timeOffset) => {
  const overHandler = jest.fn();
  render(<CountDown timeOffset={timeOffset} overHandler={overHandler} />);
  await pass(5_000);
  screen.getByText('00:00:00');
  expect(overHandler).not.toHaveBeenCalled();
});

const LONG = 26 * 3_600 + 61;
test.each([
  [{ timeOffset: LONG }, '26:01:01'],
  [{ timeOffset: LONG, showTimeDays: true }, '1天02:01:01'],
  [{ timeOffset: LONG, showTimeDays: true, prelistFlag: true }, '1天02时01分01秒'],
  [{ timeOffset: 61, showTimeDays: true }, '00:01:01'],
])('%j reads %s', (props, text) => {
  render(<CountDown {...props} />);
  screen.getByText(text);
});
