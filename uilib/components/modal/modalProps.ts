import type { ReactNode } from 'react';

/** The differences between the two dialog families of this design. */
export interface ModalPalette {
  accent: string;
  /** How a warning's text is aligned. */
  warningAlign: 'left' | 'center';
  /** The colour of the button of a "tip", if it differs from other buttons. */
  tipButton?: string;
}

interface CommonProps {
  visible?: boolean;
  title?: string;
  /** For "email", the initial text of the field. */
  content?: ReactNode;
  /** An error text in red, for "warning", "password" and "email". */
  errorText?: string;
  /** Placeholder of the "email" field. */
  placeholder?: string;
  confirmText?: string;
  cancelText?: string;
  /** Whether a "warning" can be cancelled. */
  showCancel?: boolean;
  /** Called on the cancel button and on a touch beside the card. */
  onCancel?: () => void;
  /** Called on "忘记密码". */
  onForget?: () => void;
}

interface MessageProps extends CommonProps {
  type?: 'default' | 'warning' | 'tip';
  onOk?: () => void;
}

interface EntryProps extends CommonProps {
  type: 'password' | 'email';
  /** The "password" dialog's fixed id, by which interface tests find it. */
  id?: string;
  /** The request that needs the "password" is running: the button is faded, and takes no press. */
  isBusy?: boolean;
  /** Called with the six digits or the text. While a promise that it returns is pending, the button is faded. */
  onOk?: (entered: string) => unknown;
}

export type ModalProps = MessageProps | EntryProps;

interface Drawn {
  palette: ModalPalette;
  /** Shown above a warning. */
  icon?: ReactNode;
}

export type MessageBodyProps = MessageProps & Drawn;
export type EntryBodyProps = EntryProps & Drawn;
export type ModalDesignProps = MessageBodyProps | EntryBodyProps;
