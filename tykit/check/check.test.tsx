import { fireEvent, render, screen } from '@testing-library/react-native';
import { fromJS, type List, type MapOf } from 'immutable';
import type { ComponentProps } from 'react';
import { Check } from './Check';
import { RadioBox } from './RadioBox';
import { RadioHook } from './RadioHook';

test.each<[ComponentProps<typeof Check>, boolean[]]>([
  [{ checked: true }, [false]],
  [{ disable: true }, []],
  [{ disable: true, showTips: true, checked: true }, [false]],
  [{ gifts: true }, [true]],
])('a check box with %j', (props, told) => {
  const onCheck = jest.fn();
  render(<Check {...props} onCheck={onCheck} />);
  fireEvent.press(screen.getByRole('checkbox'));
  expect(onCheck.mock.calls.flat()).toEqual(told);
});

const reasons = [
  { id: 0, name: '不想 要了' },
  { id: 1, name: '买错了' },
];
const chosen = () => screen.queryAllByRole('radio', { checked: true }).map((option) => option.props.accessibilityLabel);

test('a radio list marks the option whose id has the same text', () => {
  const onCheck = jest.fn();
  const { rerender } = render(<RadioBox data={reasons} checked="0" onCheck={onCheck} />);
  expect(chosen()).toEqual(['不想要了']);
  fireEvent.press(screen.getByText('买错了'));
  expect(onCheck).toHaveBeenCalledWith(1);
  rerender(<RadioBox data={reasons} checked="0" isBadge={false} />);
  expect(chosen()).toEqual([]);
});

test('an immutable list of options marks it, too', () => {
  const data = fromJS(reasons) as unknown as List<MapOf<{ id: number; name: string }>>;
  const onCheck = jest.fn();
  const { rerender } = render(<RadioHook data={data} checked="1" onCheck={onCheck} />);
  expect(chosen()).toEqual(['买错了']);
  fireEvent.press(screen.getByText('买错了'));
  expect(onCheck).toHaveBeenCalledWith(1);
  rerender(<RadioHook data={[]} />);
  expect(screen.toJSON()).toBeNull();
});
