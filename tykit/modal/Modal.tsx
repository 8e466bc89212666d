import { type ModalProps, Modal as NativeModal } from 'react-native';
import { AboveKeyboard } from '../AboveKeyboard';
import { useIsInFront } from '../page/useIsInFront';
import { useWaits } from './makeWay';
import { TipHost } from './TipHost';

/**
 * A layer of the system's own, over everything the app draws. The app's tips show in it too, and the keyboard covers none
 * of it. It belongs to its screen: while another one is in front it waits.
 */
export function Modal({ visible = true, children, ...props }: ModalProps) {
  const isInFront = useIsInFront();
  const waits = useWaits(visible && isInFront);
  return (
    <NativeModal statusBarTranslucent {...props} visible={visible && isInFront && !waits}>
      <AboveKeyboard>
        {children}
        <TipHost />
      </AboveKeyboard>
    </NativeModal>
  );
}
