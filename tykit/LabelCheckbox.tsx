import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { noop } from '../core/state/store';
import { theme } from '../core/theme';
import { Icon } from './Icon';
import { look } from './look';
import { Tap } from './Tap';
import { Text } from './Text';

export interface LabelCheckboxProps {
  checked?: boolean;
  disabled?: boolean;
  label?: string;
  /** Width and height of the touch area around the mark. */
  size?: number;
  /** The box only follows `checked`; a touch tells the owner what is wished. */
  isCancelSelfChecked?: boolean;
  onClick?: (checked: boolean) => void;
}

/** A round tick, with a label if it has one. */
export function LabelCheckbox({
  checked = false,
  disabled = false,
  label = '',
  size = 40,
  isCancelSelfChecked = false,
  onClick = noop,
  color = theme.getThemeColor(),
}: LabelCheckboxProps & { color?: string }) {
  const [shown, setShown] = useState(checked);
  useEffect(() => setShown(checked), [checked]);
  const turn = () => {
    if (!isCancelSelfChecked) setShown(!shown);
    onClick(!shown);
  };
  return (
    <Tap label={label || '选择'} role="checkbox" checked={shown} disabled={disabled} onPress={turn} style={styles.row}>
      <View style={[styles.box, { width: size, height: size }]}>
        <Tick checked={shown} disabled={disabled} color={color} />
      </View>
      {label ? <Text style={[styles.label, disabled && { color: look.soft }]}>{label}</Text> : null}
    </Tap>
  );
}

function Tick({ checked, disabled, color }: { checked: boolean; disabled: boolean; color: string }) {
  const ring = checked ? { backgroundColor: color, borderColor: color } : { borderColor: '#CCCCCC' };
  return (
    <View style={[styles.tick, ring, disabled && (checked ? { opacity: 0.4 } : styles.blocked)]}>
      {checked && <Icon name="check" size={12} color="#fff" />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start' },
  box: { alignItems: 'center', justifyContent: 'center' },
  label: { marginLeft: -4, fontSize: 12, fontWeight: '500' },
  tick: { width: 18, height: 18, borderRadius: 9, borderWidth: 1, alignItems: 'center', justifyContent: 'center' },
  blocked: { borderColor: '#D5D5D5', backgroundColor: look.muted },
});
