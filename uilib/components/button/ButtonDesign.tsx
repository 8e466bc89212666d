import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { noop } from '../../../core/state/store';
import { Text } from '../../../tykit/Text';
import { deviceUtils } from '../../deviceUtils';
import type { Gradient } from '../../variables';

/** What two buttons of this design may differ in. */
export interface ButtonPalette {
  accent: string;
  /** The accent colour as a faint ground. */
  tint: string;
  /** The label on the primary gradient. */
  onPrimary: string;
  primary: Gradient;
  gold: Gradient;
  white: Gradient;
  grey: Gradient;
}

interface Look {
  gradient?: Gradient;
  ground?: string;
  border?: string;
  label?: string;
  opacity?: number;
}

export type ButtonLooks = Record<string, { usual: Look; disabled?: Look }>;

const WHITE = '#FFFFFF';
const INK = '#333333';
const PALE = '#CCCCCC';
const HAIRLINE = '#EBEBEB';
const GROUND = '#F5F5F5';

/** Each type's look, and what a disabled button lays over it. */
export function buttonLooks({ accent, tint, onPrimary, primary, gold, white, grey }: ButtonPalette): ButtonLooks {
  const greyed = { gradient: grey, label: WHITE };
  const flat = { ground: GROUND, label: PALE };
  const faded = { gradient: undefined, opacity: 0.4 };
  return {
    primary: { usual: { gradient: primary, label: onPrimary }, disabled: greyed },
    primaryLine: { usual: { ground: WHITE, border: accent, label: accent }, disabled: { border: PALE, label: PALE } },
    gold: { usual: { gradient: gold, label: WHITE }, disabled: greyed },
    light: { usual: { ground: tint, label: accent }, disabled: flat },
    grey: { usual: { ground: GROUND, label: INK }, disabled: flat },
    greyLine: { usual: { ground: WHITE, border: HAIRLINE, label: INK }, disabled: { label: PALE } },
    white: { usual: { gradient: white, label: accent }, disabled: faded },
    whiteLine: { usual: { border: WHITE, label: WHITE }, disabled: faded },
    lines: { usual: { gradient: primary } },
  };
}

const sizes = {
  long: { height: 36, side: 0, radius: 36, font: 14, icon: 16, gap: 8 },
  large: { height: 36, side: 16, radius: 18, font: 14, icon: 16, gap: 8 },
  middle: { height: 28, side: 12, radius: 14, font: 12, icon: 12, gap: 4 },
  small: { height: 24, side: 12, radius: 12, font: 10, icon: 10, gap: 4 },
  mini: { height: 20, side: 8, radius: 10, font: 10, icon: 10, gap: 4 },
};

export interface ButtonProps {
  type?:
    | 'primary'
    | 'primaryLine'
    | 'primary-line'
    | 'gold'
    | 'light'
    | 'grey'
    | 'greyLine'
    | 'grey-line'
    | 'white'
    | 'whiteLine'
    | 'white-line'
    | 'lines';
  /** "long" is as wide as its place; the others are as wide as their label. */
  size?: keyof typeof sizes;
  /** Looks disabled. A press still runs `onPress`, which may say what is missing. */
  disabled?: boolean;
  onPress?: () => void;
  children?: ReactNode;
}

interface ButtonDesignProps extends ButtonProps {
  looks: ButtonLooks;
  icon?: ReactNode;
}

export function ButtonDesign({
  looks,
  type = 'primary',
  size = 'long',
  disabled = false,
  icon,
  onPress = noop,
  children,
}: ButtonDesignProps) {
  const known = looks[deviceUtils.camelCase(type)];
  const look: Look = { ...known?.usual, ...(disabled && known?.disabled) };
  const { height, side, radius, font, icon: iconSize, gap } = sizes[size];
  return (
    <Pressable
      accessibilityRole="button"
      hitSlop={(40 - height) / 2}
      onPress={onPress}
      style={({ pressed }) => ({ opacity: look.opacity ?? (pressed && !disabled ? 0.8 : 1) })}
    >
      <View
        style={[
          styles.box,
          { height, paddingHorizontal: side, borderRadius: radius, backgroundColor: look.ground },
          look.border ? { borderWidth: 1, borderColor: look.border } : null,
        ]}
      >
        {look.gradient && <LinearGradient {...look.gradient} style={StyleSheet.absoluteFill} />}
        {icon && <View style={{ width: iconSize, height: iconSize, marginRight: gap, ...styles.icon }}>{icon}</View>}
        <Text numberOfLines={1} ellipsizeMode="clip" style={{ flexShrink: 1, fontSize: font, color: look.label }}>
          {children}
        </Text>
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  icon: { alignItems: 'center', justifyContent: 'center' },
});
