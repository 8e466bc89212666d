import type { ReactNode } from 'react';

/** What two dialog families of this design differ in. */
export interface ModalPalette {
  accent: string;
  /** How a warning's text is aligned. */
  warningAlign: 'left' | 'center';
  /** The colour of a "tip"'s button, when it has one of its own. */
  tipButton?: string;
}

interface CommonProps {
  visible?: boolean;
  title?: string;
  /** For "email" the text that the field starts with. */
  content?: ReactNode;
  /** What is wrong, in red: for "warning", "password" and "email". */
  errorText?: string;
  /** Of the "email" field. */
  placeholder?: string;
  confirmText?: string;
  cancelText?: string;
  /** Whether a "warning" can be cancelled. */
  showCancel?: boolean;
  /** Runs on the cancel button and on a touch beside the card. */
  onCancel?: () => void;
  /** Runs on "忘记密码". */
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
  /** The work that needs the "password" is under way: the button is faded, and takes no press. */
  isBusy?: boolean;
  /** Takes the six digits, or the text. While a promise that it gives is under way, the button is faded. */
  onOk?: (entered: string) => unknown;
}

export type ModalProps = MessageProps | EntryProps;

interface Drawn {
  palette: ModalPalette;
  /** Stands over a warning. */
  icon?: ReactNode;
}

export type MessageBodyProps = MessageProps & Drawn;
export type EntryBodyProps = EntryProps & Drawn;
export type ModalDesignProps = MessageBodyProps | EntryBodyProps;
