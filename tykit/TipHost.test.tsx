import { act, render, screen } from '@testing-library/react-native';
import { tip } from '../core/msg';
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
