import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type DialogButton, DialogCard } from '~/uilib/components/modal/DialogCard';
import { DialogLayer } from '~/uilib/components/modal/DialogLayer';

export interface PromptModalProps {
  visible?: boolean;
  title?: string;
  footer?: DialogButton[];
  /** Shows a close button. It runs `onClose`, as does Android's back key. */
  closable?: boolean;
  onClose?: () => void;
  /** Called on a touch beside the dialog. */
  onDismiss?: () => void;
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A dialog with a body of the screen's own. It stays open until the screen hides it. */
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
