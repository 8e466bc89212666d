import { render, screen } from '@testing-library/react-native';
import { drag } from '~/test/touch';
import { holdClock, pass } from '~/test/world';
import { ImagesViewer } from '.';

beforeEach(holdClock);

const open = (onCancel = jest.fn()) => {
  render(<ImagesViewer images={['/1.png', '/2.png', '/3.png']} current={2} onCancel={onCancel} />);
  const [, picture] = screen.getAllByTestId('viewer-picture');
  if (!picture) throw new Error('no picture');
  return { onCancel, picture };
};

test('opens at the chosen picture, and a tap asks to close it', async () => {
  const { onCancel, picture } = open();
  screen.getByText('3/3');
  drag(picture);
  await pass(300);
  expect(onCancel).toHaveBeenCalledTimes(1);
});

test('a double tap enlarges instead of closing', async () => {
  const { onCancel, picture } = open();
  drag(picture);
  drag(picture);
  await pass(300);
  expect(onCancel).not.toHaveBeenCalled();
  expect(picture).toHaveStyle({ transform: [{ translateX: 0 }, { translateY: 0 }, { scale: 2 }] });
});
