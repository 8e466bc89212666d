import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { KitButton } from '~/tykit/buttons/KitButton';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import { look } from '~/tykit/look';
import { TextInput } from '~/tykit/Text';

interface ScanCodeInputProps {
  code: string;
  onChange: (code: string) => void;
  onCheck: () => Promise<void>;
  onScan: () => void;
}

/** Field for a pick-up code. A scanned code is confirmed here too. */
export function ScanCodeInput({ code, onChange, onCheck, onScan }: ScanCodeInputProps) {
  const { width } = useWindowDimensions();
  const { press } = useClickGuard(onCheck);
  return (
    <View style={styles.page}>
      <TextInput
        accessibilityLabel="核销码"
        placeholder={'\u00a0\u00a0请输入核销码'}
        autoCapitalize="none"
        value={code}
        onChangeText={onChange}
        onSubmitEditing={() => void press()}
        style={[styles.field, { width: width - 80 }]}
      />
      <View style={styles.buttons}>
        <View style={styles.button}>
          <KitButton type="grey" size="long" icon="scan" onPress={onScan}>
            切换扫码
          </KitButton>
        </View>
        <View style={styles.button}>
          <KitButton type="primary" size="long" onPress={press}>
            确定
          </KitButton>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, paddingTop: 180, alignItems: 'center', gap: 32 },
  field: { height: 48, paddingHorizontal: 12, borderRadius: look.radius, fontSize: 18, backgroundColor: '#fff' },
  buttons: { flexDirection: 'row', gap: 24 },
  button: { width: 108 },
});
