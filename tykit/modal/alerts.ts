import type { AlertButton } from 'react-native';
import { showAlert } from '~/platform/alert';

interface AlertProps {
  title?: string;
  text?: string;
  fn?: () => void;
  fnText?: string;
}

/** Tells the user something, with one button. */
export function Alert({ title, text, fn, fnText = '确定' }: AlertProps): void {
  showAlert({ title, text, buttons: [{ text: fnText, onPress: fn }] });
}

interface ConfirmProps {
  title?: string;
  text?: string;
  okText: string;
  okFn: () => void;
  okStyle?: AlertButton['style'];
  /** Without it there is only the confirming button. */
  cancelText?: string;
  cancelFn?: () => void;
  cancelStyle?: AlertButton['style'];
}

/** Asks before something is done. */
export function Confirm({
  title,
  text,
  okText,
  okFn,
  okStyle = 'default',
  cancelText,
  cancelFn,
  cancelStyle = 'cancel',
}: ConfirmProps): void {
  const ok = { text: okText, onPress: okFn, style: okStyle };
  const cancel = { text: cancelText, onPress: cancelFn, style: cancelStyle };
  showAlert({ title, text, buttons: cancelText ? [cancel, ok] : [ok] });
}
