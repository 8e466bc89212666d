import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { noop } from '~/core/noop';
import { unsettled } from '~/tykit/form/unsettled';
import type { Gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Reach } from '~/tykit/Reach';
import { Text } from '~/tykit/Text';
import { deviceUtils } from '~/uilib/deviceUtils';

/** The colours in which the buttons of this design differ. */
export interface ButtonPalette {
  accent: string;
  /** The accent colour as a faint background. */
  tint: string;
  /** The text colour on the primary gradient. */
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

/** Each type's look, and the changes for a disabled button. */
export function buttonLooks({ accent, tint, onPrimary, primary, gold, white, grey }: ButtonPalette): ButtonLooks {
  const { card, ground, hairline, ink, pale } = look;
  const greyed = { gradient: grey, label: card };
  const flat = { ground, label: pale };
  const faded = { gradient: undefined, opacity: 0.4 };
  return {
    primary: { usual: { gradient: primary, label: onPrimary }, disabled: greyed },
    primaryLine: { usual: { ground: card, border: accent, label: accent }, disabled: { border: pale, label: pale } },
    gold: { usual: { gradient: gold, label: card }, disabled: greyed },
    light: { usual: { ground: tint, label: accent }, disabled: flat },
    grey: { usual: { ground, label: ink }, disabled: flat },
    greyLine: { usual: { ground: card, border: hairline, label: ink }, disabled: { label: pale } },
    white: { usual: { gradient: white, label: accent }, disabled: faded },
    whiteLine: { usual: { border: card, label: card }, disabled: faded },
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
  /** "long" is as wide as its parent; the other sizes are as wide as their label. */
  size?: keyof typeof sizes;
  /** Looks disabled. A press still runs `onPress`, which may say what is missing. */
  disabled?: boolean;
  onPress?: () => unknown;
  /** The button's fixed id. */
  accessibilityLabel?: string;
  children?: ReactNode;
}

interface ButtonDesignProps extends ButtonProps {
  looks: ButtonLooks;
  icon?: ReactNode;
  /** The button's action is running: the button is faded. */
  isBusy?: boolean;
  /** Only draws the button: it can't be pressed. */
  isDrawn?: boolean;
}

export function ButtonDesign({
  looks,
  type = 'primary',
  size = 'long',
  disabled = false,
  icon,
  isBusy,
  isDrawn,
  onPress = noop,
  accessibilityLabel,
  children,
}: ButtonDesignProps) {
  const design = looks[deviceUtils.camelCase(type)];
  const drawn: Look = { ...design?.usual, ...(disabled && design?.disabled) };
  const { height, side, radius, font, icon: iconSize, gap } = sizes[size];
  const reach = (40 - height) / 2;
  const face = (
    <View
      style={[
        styles.box,
        { height, paddingHorizontal: side, borderRadius: radius, backgroundColor: drawn.ground },
        drawn.border ? { borderWidth: 1, borderColor: drawn.border } : null,
      ]}
    >
      {drawn.gradient && <LinearGradient {...drawn.gradient} style={StyleSheet.absoluteFill} />}
      {icon && <View style={{ width: iconSize, height: iconSize, marginRight: gap, ...styles.icon }}>{icon}</View>}
      <Text numberOfLines={1} ellipsizeMode="clip" style={{ flexShrink: 1, fontSize: font, color: drawn.label }}>
        {children}
      </Text>
    </View>
  );
  if (isDrawn) return face;
  return (
    <Pressable
      accessibilityRole="button"
      testID={accessibilityLabel}
      hitSlop={reach}
      onPress={() => {
        unsettled.end();
        onPress();
      }}
      style={({ pressed }) => ({ opacity: isBusy ? 0.4 : (drawn.opacity ?? (pressed && !disabled ? 0.8 : 1)) })}
    >
      {face}
      <Reach by={reach} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  icon: { alignItems: 'center', justifyContent: 'center' },
});
