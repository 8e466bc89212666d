import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Tick } from '~/tykit/check/Tick';
import { AccessibilityLabel } from '~/tykit/constants';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

export interface Agreement {
  name: string;
  onPress: () => void;
}

interface AgreementRowProps {
  checked: boolean;
  onCheck: () => void;
  /** The texts that the user agrees to. A tap on a name opens its text. */
  agreements: readonly Agreement[];
}

/** The checkbox that has to be ticked before a login or a registration. */
export function AgreementRow({ checked, onCheck, agreements }: AgreementRowProps) {
  return (
    <View style={styles.row}>
      <Tap
        label="我已阅读并同意"
        id={AccessibilityLabel.LOGIN_REGISTER.AGREE}
        role="checkbox"
        checked={checked}
        onPress={onCheck}
        style={styles.box}
      >
        <Tick checked={checked} size={16} />
        <Text style={styles.text}>我已阅读并同意</Text>
      </Tap>
      {agreements.map(({ name, onPress }, at) => (
        <View key={name} style={{ flexDirection: 'row' }}>
          {at > 0 && <Text style={styles.text}>和</Text>}
          <Tap label={name} role="link" reach={12} onPress={onPress}>
            <Text style={[styles.text, { color: theme.getThemeColor() }]}>{name}</Text>
          </Tap>
        </View>
      ))}
    </View>
  );
}

const BOX = 22;

const styles = StyleSheet.create({
  // Names that wrap are aligned with the text, not with the checkbox.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingLeft: BOX },
  box: { height: 40, marginLeft: -BOX, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 12, color: look.soft },
});
