import { act, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { tip } from '../../core/msg';
import { AccessibilityLabel } from '../constants';
import { Modal } from './Modal';
import { TipHost } from './TipHost';

test('a tip shows in the layer in front, and goes on behind it when that closes', async () => {
  const app = (isOpen: boolean) => (
    <>
      <TipHost />
      {isOpen && <Modal testID="layer" />}
    </>
  );
  render(app(true));
  act(() => tip('加入成功'));
  expect(screen.getAllByText('加入成功')).toHaveLength(1);
  expect(screen.getByTestId('layer')).toHaveTextContent('加入成功');
  screen.rerender(app(false));
  await screen.findByText('加入成功');
});

test('a layer that opens over a tip takes it along, and nothing of it stays behind', () => {
  jest.useFakeTimers();
  const app = (isOpen: boolean) => (
    <View>
      <TipHost />
      {isOpen && <Modal />}
    </View>
  );
  render(app(false));
  const boxes = () => screen.queryAllByTestId(AccessibilityLabel.TIPS.MESSAGE).length;
  act(() => tip('图片格式不正确'));
  act(() => jest.advanceTimersByTime(1_000));
  screen.rerender(app(true));
  expect(boxes()).toBe(1);
  act(() => jest.advanceTimersByTime(1_500));
  screen.getByText('图片格式不正确');
  act(() => jest.advanceTimersByTime(500));
  expect(boxes()).toBe(0);
  jest.useRealTimers();
});
