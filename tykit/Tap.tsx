import type { ReactNode } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { unsettled } from './form/unsettled';
import { Reach } from './Reach';

interface TapProps {
  /** What it does, for those who can't see it. */
  label: string;
  /** The control's fixed id, by which interface tests find it. */
  id?: string;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  /** How far around its edges a touch still counts. Touch areas should come to at least 40. */
  reach?: number;
  role?: AccessibilityRole;
  checked?: boolean;
  selected?: boolean;
  style?: StyleProp<ViewStyle>;
  /** The control that this key belongs to, as `unsettled` knows it: its change goes on with the press. */
  part?: () => void;
  children?: ReactNode;
}

/** Everything that can be pressed: one feel, a role and a label. */
export function Tap({
  label,
  id,
  disabled,
  reach,
  role = 'button',
  checked,
  selected,
  style,
  children,
  part,
  onPress,
}: TapProps) {
  const press = (event: GestureResponderEvent) => {
    unsettled.end(part);
    onPress?.(event);
  };
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole={role}
      aria-disabled={disabled}
      aria-checked={checked}
      accessibilityState={{ selected }}
      {...{ [role === 'button' ? 'aria-pressed' : 'aria-selected']: selected }}
      testID={id}
      disabled={disabled}
      hitSlop={reach}
      style={({ pressed }) => [style, pressed && { opacity: 0.8 }]}
      onPress={press}
    >
      <Reach by={reach} />
      {children}
    </Pressable>
  );
}
