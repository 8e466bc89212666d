import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { Tick } from './Tick';

export interface LabelCheckboxProps {
  checked?: boolean;
  disabled?: boolean;
  label?: string;
  /** Names the choice for screen readers where there is no label. */
  name?: string;
  /** Width and height of the touch area around the mark. */
  size?: number;
  /** The box doesn't change by itself: a touch only calls `onClick` with the wished state. */
  isCancelSelfChecked?: boolean;
  onClick?: (checked: boolean) => void;
}

/** A round tick, with a label if it has one. */
export function LabelCheckbox({
  checked = false,
  disabled = false,
  label = '',
  name = '选择',
  size = 40,
  isCancelSelfChecked = false,
  onClick = noop,
  color,
}: LabelCheckboxProps & { color?: string }) {
  const [isOn, setOn] = useState(checked);
  useEffect(() => setOn(checked), [checked]);
  const turn = () => {
    if (!isCancelSelfChecked) setOn(!isOn);
    onClick(!isOn);
  };
  return (
    // Catches touches on a disabled box, which would otherwise press the row around it.
    <Pressable accessible={false} tabIndex={-1} onPress={noop} style={{ alignSelf: 'flex-start' }}>
      <Tap label={label || name} role="checkbox" checked={isOn} disabled={disabled} onPress={turn} style={styles.row}>
        <View style={[styles.box, { width: size, height: size }]}>
          <Tick checked={isOn} disabled={disabled} color={color} />
        </View>
        {label ? <Text style={[styles.label, disabled && { color: look.faint }]}>{label}</Text> : null}
      </Tap>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  box: { alignItems: 'center', justifyContent: 'center' },
  label: { marginLeft: -4, fontSize: 12, fontWeight: '500' },
});
