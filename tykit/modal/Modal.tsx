import { Modal as NativeModal, type ModalProps as NativeProps, Platform } from 'react-native';
import { AboveKeyboard } from '../AboveKeyboard';
import { useBackKey } from '../page/useBackKey';
import { useIsInFront } from '../page/useIsInFront';
import { useWaits } from './makeWay';
import { TipHost } from './TipHost';
import { Around, useTurn } from './turns';

interface ModalProps extends NativeProps {
  /** What it is for. A browser tells it to those who can't see it. */
  title?: string;
}

/**
 * A layer of the system's own, over everything the app draws. The app's tips show in it too, and the keyboard covers none
 * of it. It belongs to its screen: while another one is in front it waits.
 */
export function Modal({ visible = true, animationType, onRequestClose, title, children, ...props }: ModalProps) {
  const isInFront = useIsInFront();
  const waits = useWaits(visible && isInFront);
  const { isSeen, inside } = useTurn(visible && isInFront && !waits);
  // Phones ask the layer itself; a browser's back asks whoever is in front.
  useBackKey(isSeen, () => onRequestClose?.({} as never));
  return (
    <NativeModal
      statusBarTranslucent
      {...props}
      // A layer that makes way doesn't fade: until it has, a browser keeps the focus in it, and typed text goes there.
      animationType={waits ? 'none' : animationType}
      aria-label={Platform.select({ web: title })}
      onRequestClose={onRequestClose}
      visible={isSeen}
    >
      <Around.Provider value={inside}>
        <AboveKeyboard>
          {children}
          <TipHost />
        </AboveKeyboard>
      </Around.Provider>
    </NativeModal>
  );
}
