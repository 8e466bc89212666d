import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type DialogButton, DialogCard } from '~/uilib/components/modal/DialogCard';
import { DialogLayer } from '~/uilib/components/modal/DialogLayer';

export interface PromptModalProps {
  visible?: boolean;
  title?: string;
  footer?: DialogButton[];
  /** Shows a close mark, which runs `onClose`, as Android's back key then does. */
  closable?: boolean;
  onClose?: () => void;
  /** Runs on a touch beside the dialog. */
  onDismiss?: () => void;
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A dialog around a body of the screen's own. It stays until the screen hides it. */
export function PromptModal({
  visible,
  title,
  footer = [],
  closable,
  onClose,
  onDismiss,
  style,
  bodyStyle,
  children,
}: PromptModalProps) {
  if (!visible) return null;
  const close = closable ? onClose : undefined;
  return (
    <DialogLayer title={title} onBack={close} onDismiss={onDismiss}>
      <DialogCard title={title} buttons={footer} onClose={close} style={style}>
        <View style={[{ paddingHorizontal: 20, paddingBottom: 28 }, bodyStyle]}>{children}</View>
      </DialogCard>
    </DialogLayer>
  );
}
