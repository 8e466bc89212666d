import { Modal as NativeModal, type ModalProps as NativeProps, Platform } from 'react-native';
import { AboveKeyboard } from '../AboveKeyboard';
import { useBackKey } from '../page/useBackKey';
import { useIsInFront } from '../page/useIsInFront';
import { useWaits } from './makeWay';
import { TipHost } from './TipHost';
import { Around, useTurn } from './turns';

interface ModalProps extends NativeProps {
  /** The layer's name for screen readers, in browsers only. */
  title?: string;
}

/**
 * A native modal, which lies over everything the app draws. It shows the app's tips, and makes room for the keyboard.
 * It belongs to its screen and is hidden while another screen is in front.
 */
export function Modal({ visible = true, animationType, onRequestClose, title, children, ...props }: ModalProps) {
  const isInFront = useIsInFront();
  const waits = useWaits(visible && isInFront);
  const { isSeen, inside } = useTurn(visible && isInFront && !waits);
  // On phones the modal itself handles the back key. In a browser `useBackKey` asks the layer in front.
  useBackKey(isSeen, () => onRequestClose?.({} as never));
  return (
    <NativeModal
      statusBarTranslucent
      {...props}
      // A modal that makes way doesn't fade: meanwhile a browser would keep the focus in it, and take typed text there.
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
