import { type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { Picture } from '../Picture';
import { Tap } from '../Tap';
import { Tick } from './Tick';

interface CheckProps {
  checked?: boolean;
  /** Called with the wished state. The box changes only when `checked` does. */
  onCheck?: (checked: boolean) => void;
  disable?: boolean;
  /** A disabled box still calls `onCheck`, so that its owner can say why it is disabled. */
  showTips?: boolean;
  /** Marks a gift, which is added to an order without being chosen. */
  gifts?: boolean;
  /** Names the choice for screen readers. */
  label?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

export function Check({
  checked = false,
  onCheck = noop,
  disable = false,
  showTips = false,
  gifts = false,
  label = '选择',
  accessibilityLabel,
  style,
}: CheckProps) {
  const isNarrow = useWindowDimensions().width <= 320;
  return (
    <Tap
      label={label}
      id={accessibilityLabel}
      role="checkbox"
      checked={checked}
      disabled={disable && !showTips}
      reach={isNarrow ? 13 : 10}
      onPress={() => onCheck(!checked)}
      style={[styles.box, isNarrow && styles.narrow, style]}
    >
      {gifts && !(checked && !disable) ? (
        <Picture of="gift" size={16} />
      ) : (
        <Tick checked={checked} disabled={disable} />
      )}
    </Tap>
  );
}

const styles = StyleSheet.create({
  box: {
    width: 20,
    height: 24,
    alignItems: 'center',
    justifyContent: 'center',
  },
  narrow: { width: 15, height: 15 },
});
