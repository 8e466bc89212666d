import { act, render, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, StyleSheet, View } from 'react-native';
import { AboveKeyboard } from './AboveKeyboard';
import { Modal } from './modal/Modal';

test('only the layer in front makes room for the keyboard, and grows back after it', () => {
  const app = (isOpen: boolean) => (
    <>
      <AboveKeyboard>
        <View testID="screen" />
      </AboveKeyboard>
      <Modal visible={isOpen}>
        <View testID="layer" />
      </Modal>
    </>
  );
  const tell = (event: string, height: number) =>
    act(() => DeviceEventEmitter.emit(event, { endCoordinates: { height } }));
  const covered = (id: string) => StyleSheet.flatten(screen.getByTestId(id).parent?.parent?.props.style)?.marginBottom;

  render(app(false));
  tell('keyboardWillShow', 300);
  expect(covered('screen')).toBe(300);
  tell('keyboardWillHide', 0);
  screen.rerender(app(true));
  tell('keyboardWillShow', 300);
  expect([covered('screen'), covered('layer')]).toEqual([0, 300]);
});
