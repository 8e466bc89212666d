import type { AlertButton } from 'react-native';
import { showDialog } from '~/core/dialog';
import { msg } from '~/core/msg';
import { isUnderWay } from '../buttons/useClickGuard';

interface AlertProps {
  title?: string;
  text?: string;
  fn?: () => void;
  fnText?: string;
}

/** Tells the user something, with one button. */
export function Alert({ title, text, fn, fnText = '确定' }: AlertProps): void {
  showDialog({ title, text, buttons: [{ text: fnText, onPress: fn }] });
}

interface ConfirmProps {
  title?: string;
  text?: string;
  okText: string;
  /** If it returns a promise, the screen shows a spinner until that has settled. */
  okFn: () => unknown;
  okStyle?: AlertButton['style'];
  /** Without it the dialog has only the confirming button. */
  cancelText?: string;
  cancelFn?: () => void;
  cancelStyle?: AlertButton['style'];
}

/** Asks for a confirmation before something is done. */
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
  const agree = () => {
    const task = okFn();
    if (isUnderWay(task)) msg.emit('app:atWork', task);
  };
  const ok = { text: okText, onPress: agree, style: okStyle };
  const cancel = { text: cancelText, onPress: cancelFn, style: cancelStyle };
  showDialog({ title, text, buttons: cancelText ? [cancel, ok] : [ok] });
}
