import { act, render, screen } from '@testing-library/react-native';
import { drag } from '../../../test/touch';
import { ImagesViewer } from '.';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const open = (onCancel = jest.fn()) => {
  render(<ImagesViewer images={['/1.png', '/2.png', '/3.png']} current={2} onCancel={onCancel} />);
  const [, picture] = screen.getAllByTestId('viewer-picture');
  if (!picture) throw new Error('no picture');
  return { onCancel, picture };
};

test('opens on the picture that was chosen, and a tap asks to close it', () => {
  const { onCancel, picture } = open();
  screen.getByText('3/3');
  drag(picture);
  act(() => jest.advanceTimersByTime(300));
  expect(onCancel).toHaveBeenCalledTimes(1);
});

test('a double tap enlarges instead of closing', () => {
  const { onCancel, picture } = open();
  drag(picture);
  drag(picture);
  act(() => jest.advanceTimersByTime(300));
  expect(onCancel).not.toHaveBeenCalled();
  expect(picture).toHaveStyle({ transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 2 }] });
});
