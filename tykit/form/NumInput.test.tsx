import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { holdClock, pass } from '~/test/world';
import { handleValue } from '../biz/cart/startSale';
import { Tap } from '../Tap';
import { NumInput, type NumInputProps } from './NumInput';

beforeEach(holdClock);

const add = () => fireEvent.press(screen.getByLabelText('增加数量'));
const minus = () => fireEvent.press(screen.getByLabelText('减少数量'));
const input = () => screen.getByLabelText('数量');
const type = (...texts: string[]) => {
  for (const text of texts) fireEvent.changeText(input(), text);
};
const leave = () => fireEvent(input(), 'blur');
const shown = () => input().props.value;

/** Renders a stepper and records the calls to its owner, in order. */
function show(props: NumInputProps = {}) {
  const told: unknown[][] = [];
  const tell =
    (name: string) =>
    (...values: unknown[]) =>
      void told.push([name, ...values]);
  const all = { onChange: tell('change'), onDelayChange: tell('settled'), onAddClick: tell('add'), ...props };
  const { rerender } = render(<NumInput {...all} />);
  return { told, change: (changed: NumInputProps) => rerender(<NumInput {...all} {...changed} />) };
}

test('quick taps are reported as one change', async () => {
  const { told } = show({ value: 1, max: 3 });
  add();
  add();
  await pass(199);
  add();
  minus();
  await pass(200);
  expect(told).toEqual([
    ['add', false, 2],
    ['change', 2],
    ['add', false, 3],
    ['change', 3],
    ['add', true, 4],
    ['change', 2],
    ['settled', 2, 'minus'],
  ]);
});

test('without a delay each tap is reported at once, with its direction', () => {
  const { told } = show({ value: 1, timeout: 0 });
  add();
  add();
  minus();
  expect(told.filter(([name]) => name === 'settled')).toEqual([
    ['settled', 2, 'add'],
    ['settled', 3, 'add'],
    ['settled', 2, 'minus'],
  ]);
});

test('a minimum of five pieces skips the counts below it', () => {
  show({ handleValue: (event) => handleValue(event, 5) });
  add();
  expect(shown()).toBe('5');
  add();
  minus();
  minus();
  expect(shown()).toBe('0');
  // "1" is only the beginning of "12", so it isn't corrected yet.
  type('1', '12');
  leave();
  expect(shown()).toBe('12');
  type('3');
  leave();
  expect(shown()).toBe('5');
});

test.each([
  [
    '9',
    '3',
    [
      ['change', 3],
      ['settled', 3, undefined],
    ],
    true,
  ],
  ['', '2', [], false],
  ['2', '2', [], false],
])('typing "%s" into a stepper for 1 to 3 pieces', (text, expected, changes, isRefused) => {
  const { told } = show({ value: 2, min: 1, max: 3 });
  type(text);
  leave();
  expect(shown()).toBe(expected);
  expect(told).toEqual([...(isRefused ? [['add', true, Number(text)]] : []), ...changes]);
});

test('the count follows a new value, but not a render with the old one', () => {
  const { change } = show({ value: 1 });
  add();
  change({ value: 1 });
  expect(shown()).toBe('2');
  change({ value: 7 });
  expect(shown()).toBe('7');
});

function Owner() {
  const [count, setCount] = useState(1);
  const take = (next: number) => next < 3 && setCount(next);
  return <NumInput value={count} isComponentWillReceiveProps={false} timeout={0} onChange={take} />;
}

test('an owner that holds the count decides what is shown', () => {
  render(<Owner />);
  add();
  add();
  add();
  expect(shown()).toBe('2');
});

test('a change made just before the screen closes is still reported', async () => {
  const { told } = show({ value: 1 });
  add();
  screen.unmount();
  await pass(200);
  expect(told.at(-1)).toEqual(['settled', 2, 'add']);
});

test.each([
  ['after a pause', () => pass(600)],
  ['before the next press elsewhere', () => fireEvent.press(screen.getByLabelText('结算'))],
  ['when the stepper is unmounted', () => screen.unmount()],
])('a typed count is reported once, %s', async (_, next) => {
  const told: unknown[] = [];
  render(
    <>
      <NumInput value={1} onDelayChange={(count) => told.push(count)} />
      <Tap label="结算" onPress={() => told.push('settled')} />
    </>,
  );
  type('1', '12');
  await pass(500);
  expect(told).toEqual([]);
  await next();
  expect(told[0]).toBe(12);
  await pass(1_000);
  expect(told.filter((count) => count === 12)).toHaveLength(1);
});

test('a press on plus or minus counts from the number that was just typed', async () => {
  const { told } = show({ value: 1 });
  type('12');
  add();
  await pass(200);
  expect(told.filter(([name]) => name === 'settled').at(-1)).toEqual(['settled', 13, 'add']);
  expect(shown()).toBe('13');
});
