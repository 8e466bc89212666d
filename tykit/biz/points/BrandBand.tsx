import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Continues a title bar in the mall's colours. The content below may overlap its lower end. */
export const BrandBand = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <LinearGradient {...gradient(...theme.getLinearColor())} style={[styles.band, style]}>
    {children}
  </LinearGradient>
);

/** A button on the `BrandBand`. */
export const BrandPill = ({ label, onPress }: { label: string; onPress: () => void }) => {
  const color = theme.getThemeTextColor();
  return (
    <Tap label={label} reach={8} onPress={onPress} style={[styles.pill, { borderColor: color }]}>
      <Text numberOfLines={1} style={{ fontSize: 12, color }}>
        {label}
      </Text>
    </Tap>
  );
};

const styles = StyleSheet.create({
  band: { paddingHorizontal: 16, borderBottomLeftRadius: 36, borderBottomRightRadius: 36 },
  pill: { height: 26, paddingHorizontal: 12, borderRadius: 13, borderWidth: 1, justifyContent: 'center' },
});
