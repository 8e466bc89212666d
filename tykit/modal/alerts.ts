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
  /** The screen shows that a promise which it gives is under way. */
  okFn: () => unknown;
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
  const agree = () => {
    const task = okFn();
    if (isUnderWay(task)) msg.emit('app:atWork', task);
  };
  const ok = { text: okText, onPress: agree, style: okStyle };
  const cancel = { text: cancelText, onPress: cancelFn, style: cancelStyle };
  showDialog({ title, text, buttons: cancelText ? [cancel, ok] : [ok] });
}
