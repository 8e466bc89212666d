import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fault } from '~/tykit/form/Fault';
import { Icon } from '~/tykit/Icon';
import { Text } from '~/tykit/Text';
import { DialogCard } from './DialogCard';
import type { MessageBodyProps } from './modalProps';

/** A question, which always has both buttons. */
export function ModalQuestionBody({
  palette,
  title,
  content,
  cancelText = '取消',
  confirmText = '确定',
  onCancel,
  onOk,
}: MessageBodyProps) {
  return (
    <DialogCard
      title={title}
      buttons={[
        { text: cancelText, onPress: onCancel },
        { text: confirmText, onPress: () => onOk?.(), style: { color: palette.accent } },
      ]}
    >
      <Content align="center">{content}</Content>
    </DialogCard>
  );
}

/** A warning. Its button is accented only if there is a cancel button beside it. */
export function ModalWarningBody({
  palette,
  icon = <Icon name="alert" size={24} color={palette.accent} />,
  title,
  content,
  errorText,
  showCancel = true,
  cancelText = '取消',
  confirmText = '确定',
  onCancel,
  onOk,
}: MessageBodyProps) {
  const confirm = { text: confirmText, onPress: () => onOk?.() };
  const choice = [
    { text: cancelText, onPress: onCancel },
    { ...confirm, style: { color: palette.accent } },
  ];
  return (
    <DialogCard icon={icon} title={title} buttons={showCancel ? choice : [confirm]}>
      <Content align={palette.warningAlign}>{content}</Content>
      {errorText ? <Fault text={errorText} style={styles.error} /> : null}
    </DialogCard>
  );
}

export function ModalAlertBody({ palette, title, content, confirmText = '确定', onOk }: MessageBodyProps) {
  return (
    <DialogCard
      title={title}
      buttons={[
        { text: confirmText, onPress: () => onOk?.(), style: palette.tipButton && { color: palette.tipButton } },
      ]}
    >
      <Content align="left">{content}</Content>
    </DialogCard>
  );
}

function Content({ align, children }: { align: 'left' | 'center'; children: ReactNode }) {
  const isText = typeof children === 'string' || typeof children === 'number';
  return (
    <View style={styles.content}>
      {isText ? <Text style={[styles.text, { textAlign: align }]}>{children}</Text> : children}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingBottom: 28 },
  text: { lineHeight: 22, color: 'rgba(0, 0, 0, 0.8)' },
  error: { marginTop: -20, marginBottom: 28, marginHorizontal: 20, fontSize: 14, textAlign: 'center' },
});
