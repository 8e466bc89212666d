import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PasswordInput } from '~/tykit/form/PasswordInput';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { DialogCard } from './DialogCard';
import type { EntryBodyProps } from './modalProps';
import { useLateFocus } from './useLateFocus';

const LENGTH = 6;

export function ModalPasswordBody({ palette, title, errorText, onForget, onCancel, onOk }: EntryBodyProps) {
  const [digits, setDigits] = useState('');
  const field = useLateFocus();
  const isOpening = useRef(true);
  // The press on "确定" has taken the keyboard away. What is typed next takes the place of the wrong one.
  useEffect(() => {
    // Too early, as the dialog opens: the keyboard would not come up.
    if (errorText && !isOpening.current) field.current?.focus();
    isOpening.current = false;
  }, [errorText, field]);
  const confirm = {
    text: '确定',
    disabled: digits.length !== LENGTH,
    onPress: () => onOk?.(digits),
    style: { color: palette.accent },
  };
  return (
    <DialogCard title={title} buttons={[{ text: '取消', onPress: onCancel }, confirm]}>
      <PasswordInput
        ref={field}
        secureTextEntry
        selectTextOnFocus={digits.length === LENGTH}
        keyboardType="number-pad"
        maxLength={LENGTH}
        submitBehavior="submit"
        onSubmitEditing={() => digits.length === LENGTH && confirm.onPress()}
        value={digits}
        onChangeText={(text) => setDigits(text.replace(/\D/g, ''))}
      />
      <View style={styles.line}>
        <Text role="alert" accessibilityLiveRegion="assertive" style={styles.error}>
          {errorText}
        </Text>
        <Tap label="忘记密码" reach={14} onPress={onForget}>
          <Text style={styles.forget}>忘记密码</Text>
        </Tap>
      </View>
    </DialogCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', marginTop: 16, marginHorizontal: 20, marginBottom: 28 },
  error: { flex: 1, marginRight: 12, fontSize: 12, color: look.wrong },
  forget: { fontSize: 12, color: 'rgba(0, 0, 0, 0.8)' },
});
