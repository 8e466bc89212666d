import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { Icon } from '~/tykit/Icon';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';

interface StepperProps {
  value: number;
  min?: number;
  max?: number;
  /** Called with the wished number. The owner holds the number. */
  onChange?: (value: number) => void;
}

export function Stepper({ value, min = 0, max = Number.POSITIVE_INFINITY, onChange = noop }: StepperProps) {
  const key = (name: 'minus' | 'add', label: string, next: number) => {
    const disabled = next < min || next > max;
    return (
      <Tap label={label} reach={6} disabled={disabled} onPress={() => onChange(next)} style={styles.key}>
        <Icon name={name} size={14} color={disabled ? ui.color_grey_cc : ui.color_grey_33} />
      </Tap>
    );
  };
  return (
    <View style={styles.box}>
      {key('minus', '减少', value - 1)}
      <Text style={styles.value}>{value}</Text>
      {key('add', '增加', value + 1)}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderWidth: 1,
    borderRadius: ui.border_radius_2,
    borderColor: ui.color_grey_eb,
  },
  key: { width: 28, height: 28, alignItems: 'center', justifyContent: 'center' },
  value: { minWidth: 36, textAlign: 'center' },
});
