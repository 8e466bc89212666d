import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import { Fault } from '~/tykit/form/Fault';
import { PasswordInput } from '~/tykit/form/PasswordInput';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { DialogCard } from './DialogCard';
import type { EntryBodyProps } from './modalProps';
import { useLateFocus } from './useLateFocus';

const LENGTH = 6;

export function ModalPasswordBody({
  palette,
  title,
  errorText,
  confirmText = '确定',
  isBusy = false,
  id,
  onForget,
  onCancel,
  onOk,
}: EntryBodyProps) {
  const [digits, setDigits] = useState('');
  const field = useLateFocus();
  const hasConfirmed = useRef(false);
  const disabled = digits.length !== LENGTH;
  // One guard for the Enter key and the button.
  const { busy, press } = useClickGuard(
    () => {
      hasConfirmed.current = true;
      return onOk?.(digits);
    },
    { disabled: disabled || isBusy },
  );
  // Pressing the button has closed the keyboard. Focus the field again, so that new digits replace the wrong password.
  useEffect(() => {
    // An error shown from the start leaves the focus to `useLateFocus`: set earlier, it would not open the keyboard.
    if (errorText && hasConfirmed.current) field.current?.focus();
  }, [errorText, field]);
  return (
    <DialogCard
      id={id}
      title={title}
      buttons={[
        { text: '取消', onPress: onCancel },
        { text: confirmText, disabled, isBusy: busy || isBusy, onPress: press, style: { color: palette.accent } },
      ]}
    >
      <PasswordInput
        ref={field}
        secureTextEntry
        selectTextOnFocus={!disabled}
        keyboardType="number-pad"
        maxLength={LENGTH}
        submitBehavior="submit"
        onSubmitEditing={() => !disabled && void press()}
        value={digits}
        onChangeText={(text) => setDigits(text.replace(/\D/g, ''))}
      />
      <View style={styles.line}>
        <Fault text={errorText} style={styles.error} />
        <Tap label="忘记密码" reach={14} onPress={onForget}>
          <Text style={styles.forget}>忘记密码</Text>
        </Tap>
      </View>
    </DialogCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', marginTop: 16, marginHorizontal: 20, marginBottom: 28 },
  error: { flex: 1, marginRight: 12 },
  forget: { fontSize: 12, color: 'rgba(0, 0, 0, 0.8)' },
});
