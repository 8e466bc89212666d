import { act, render, screen } from '@testing-library/react-native';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { ImagesViewer } from '.';

jest.mock('react-native-worklets', () => jest.requireActual('react-native-worklets/src/mock'));

test('opens on the picture that was chosen, and a tap asks to close it', async () => {
  const onCancel = jest.fn();
  render(<ImagesViewer images={['/1.png', '/2.png', '/3.png']} current={2} onCancel={onCancel} />);
  expect(screen.getByText('3/3')).toBeTruthy();
  await act(async () => fireGestureHandler(getByGestureTestId('viewer-tap')));
  expect(onCancel).toHaveBeenCalledTimes(1);
});
