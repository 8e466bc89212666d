import { type ModalProps, Modal as NativeModal } from 'react-native';
import { AboveKeyboard } from '../AboveKeyboard';
import { useWaits } from './makeWay';
import { TipHost } from './TipHost';

/** A layer of the system's own, over everything the app draws. The app's tips show in it too, and the keyboard covers none of it. */
export function Modal({ visible = true, children, ...props }: ModalProps) {
  const waits = useWaits(visible);
  return (
    <NativeModal statusBarTranslucent visible={visible && !waits} {...props}>
      <AboveKeyboard>
        {children}
        <TipHost />
      </AboveKeyboard>
    </NativeModal>
  );
}
