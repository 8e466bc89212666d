import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Fault } from '~/tykit/form/Fault';
import { TextInput } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';
import { DialogCard } from './DialogCard';
import type { EntryBodyProps } from './modalProps';
import { useLateFocus } from './useLateFocus';

interface ModalInputBodyProps extends EntryBodyProps {
  /** The last text, kept while the dialog is closed. */
  keptText: { current: string };
}

export function ModalInputBody({
  palette,
  title,
  content,
  errorText,
  placeholder,
  keptText,
  onCancel,
  onOk,
}: ModalInputBodyProps) {
  const [text, setText] = useState((typeof content === 'string' && content) || keptText.current);
  const field = useLateFocus();
  const type = (typed: string) => {
    keptText.current = typed;
    setText(typed);
  };
  return (
    <DialogCard
      title={title}
      buttons={[
        { text: '取消', onPress: onCancel },
        { text: '确定', onPress: () => onOk?.(text), style: { color: palette.accent } },
      ]}
    >
      <View style={styles.content}>
        <TextInput
          ref={field}
          accessibilityLabel={title}
          value={text}
          onChangeText={type}
          maxLength={32}
          placeholder={placeholder}
          selectionColor={palette.accent}
          style={styles.field}
        />
        {errorText ? <Fault text={errorText} style={{ marginTop: 8 }} /> : null}
      </View>
    </DialogCard>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingBottom: 28 },
  field: {
    height: 40,
    paddingHorizontal: 16,
    borderRadius: ui.border_radius_6,
    borderWidth: 1,
    borderColor: ui.color_grey_eb,
    backgroundColor: '#FAFAFA',
  },
});
