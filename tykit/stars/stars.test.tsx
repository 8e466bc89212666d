import { fireEvent, render, screen } from '@testing-library/react-native';
import { StarRateInput } from './StarRateInput';

test.each([
  ['is given by a tap', {}, '1星', [[1]]],
  ['can not be changed while half stars are allowed', { halfStarEnabled: true }, '3星', []],
])('a score %s', (_name, props, shown, told) => {
  const onNumChange = jest.fn();
  render(<StarRateInput rating={3} onNumChange={onNumChange} {...props} />);
  fireEvent.press(screen.getByLabelText('1星'));
  expect(screen.getByRole('button', { selected: true })).toHaveProp('accessibilityLabel', shown);
  expect(onNumChange.mock.calls).toEqual(told);
});
