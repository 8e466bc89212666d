import type { ReactNode } from 'react';
import {
  type AccessibilityRole,
  type GestureResponderEvent,
  Pressable,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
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
  ...props
}: TapProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole={role}
      aria-disabled={disabled}
      aria-checked={checked}
      aria-selected={selected}
      testID={id}
      disabled={disabled}
      hitSlop={reach}
      style={({ pressed }) => [style, pressed && { opacity: 0.8 }]}
      {...props}
    >
      <Reach by={reach} />
      {children}
    </Pressable>
  );
}
