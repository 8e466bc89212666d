import { type ModalProps, Modal as NativeModal } from 'react-native';
import { TipHost } from './TipHost';

/** A layer of the system's own, over everything the app draws. The app's tips show in it too. */
export function Modal({ children, ...props }: ModalProps) {
  return (
    <NativeModal statusBarTranslucent {...props}>
      {children}
      <TipHost />
    </NativeModal>
  );
}
