import { act, render, screen } from '@testing-library/react-native';
import { View } from 'react-native';
import { tip } from '~/core/msg';
import { holdClock, pass } from '~/test/world';
import { AccessibilityLabel } from '../constants';
import { Modal } from './Modal';
import { TipHost } from './TipHost';

test('a tip is shown in the layer in front, and goes on in the next one when that closes', async () => {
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

test('a layer that opens over a tip shows it, and the layer below no longer does', async () => {
  holdClock();
  const app = (isOpen: boolean) => (
    <View>
      <TipHost />
      {isOpen && <Modal />}
    </View>
  );
  render(app(false));
  const boxes = () => screen.queryAllByTestId(AccessibilityLabel.TIPS.MESSAGE).length;
  act(() => tip('图片格式不正确'));
  await pass(1_000);
  screen.rerender(app(true));
  expect(boxes()).toBe(1);
  await pass(1_500);
  screen.getByText('图片格式不正确');
  await pass(500);
  expect(boxes()).toBe(0);
});

test.each(['核销成功', '已复制'])('a tip that replaces another one gets its full time: %s', async (next) => {
  holdClock();
  render(<TipHost />);
  act(() => tip('核销成功'));
  await pass(1_900);
  act(() => tip(next));
  await pass(1_900);
  screen.getByText(next);
  await pass(100);
  expect(screen.queryByText(next)).toBeNull();
});

test('a tip that fails to render is skipped', () => {
  jest.spyOn(console, 'error').mockImplementation();
  render(<TipHost />);
  act(() => tip({ cause: 'a record where a text was expected' } as never));
  act(() => tip('保存成功'));
  screen.getByText('保存成功');
  jest.restoreAllMocks();
});
