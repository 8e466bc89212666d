import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

interface GradientTagProps {
  text?: string;
  /** Style of the box and its label, mostly a width. */
  labelBoxStyle?: StyleProp<ViewStyle>;
  linearColorStyle?: readonly [string, string];
  /** Fills the tag with the theme colour instead of a gradient. */
  o2oLinear?: boolean;
  /** Style of the two notches, which need the colour of the background. */
  hiderStyle?: StyleProp<ViewStyle>;
}

/** A small tag with a notch on each side, like a ticket. */
export function GradientTag({ text = '', labelBoxStyle, linearColorStyle, o2oLinear, hiderStyle }: GradientTagProps) {
  const color = theme.getThemeColor();
  const [first, last] = o2oLinear ? [color, color] : (linearColorStyle ?? theme.getLinearColor());
  return (
    <View style={[styles.box, labelBoxStyle]}>
      <LinearGradient {...gradient(first, last)} style={[styles.label, labelBoxStyle]}>
        <Text numberOfLines={1} style={[styles.text, { color: theme.getThemeTextColor() }]}>
          {text}
        </Text>
      </LinearGradient>
      <View style={[styles.notch, { left: -5 }, hiderStyle]} />
      <View style={[styles.notch, { right: -5 }, hiderStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { minWidth: 38, marginRight: 5, alignItems: 'center', justifyContent: 'center' },
  label: { minWidth: 38, minHeight: 14, borderRadius: 2, paddingHorizontal: 4 },
  text: { fontSize: 10, lineHeight: 14, textAlign: 'center' },
  notch: { position: 'absolute', width: 7, height: 7, borderRadius: 3.5, backgroundColor: '#FFFFFF' },
});
