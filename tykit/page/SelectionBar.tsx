import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { type ClickAction, useClickGuard } from '../buttons/useClickGuard';
import { LabelCheckbox } from '../check/LabelCheckbox';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface SelectionBarProps {
  /** All rows are selected. */
  checked: boolean;
  onCheck: (checked: boolean) => void;
  /** Buttons for the selected rows. */
  children: ReactNode;
}

/** A bar below a list whose rows can be selected. */
export function SelectionBar({ checked, onCheck, children }: SelectionBarProps) {
  return (
    <View style={styles.bar}>
      <View style={styles.all}>
        <LabelCheckbox label="全选" checked={checked} isCancelSelfChecked onClick={onCheck} />
      </View>
      {children}
    </View>
  );
}

interface SelectionButtonProps {
  text: string;
  /** False: the button is grey, and a press only runs `onPressOff`, which may say why. */
  isOn: boolean;
  onPressOff?: () => void;
  /** While a promise that it returns is pending, further presses are ignored. */
  onPress: ClickAction;
}

export function SelectionButton({ text, isOn, onPressOff, onPress }: SelectionButtonProps) {
  const { press } = useClickGuard(isOn ? onPress : (onPressOff ?? noop));
  const color = isOn ? theme.getThemeColor() : '#CCCCCC';
  return (
    <Tap
      label={text}
      disabled={!isOn && !onPressOff}
      reach={5}
      onPress={press}
      style={[styles.button, { borderColor: color }]}
    >
      <Text style={{ color }}>{text}</Text>
    </Tap>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: look.edge,
    paddingVertical: 8,
    paddingBottom: 8 + device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
  /** Aligned with the boxes of the rows. */
  all: { flex: 1, marginLeft: -10 },
  button: { height: 32, paddingHorizontal: 16, borderRadius: 16, borderWidth: 1, justifyContent: 'center' },
});
