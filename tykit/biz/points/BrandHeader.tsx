import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { theme } from '../../../core/theme';
import { LinearGradient } from '../../LinearGradient';
import { Header } from '../../page/Header';
import { Tap } from '../../Tap';
import { Text } from '../../Text';

/** The title bar of the screens about points and membership, in the brand's colours. */
export const BrandHeader = ({ title, onBack }: { title: string; onBack?: () => void }) => (
  <Header
    title={title}
    titleStyle={{ color: theme.getThemeTextColor() }}
    colors={theme.getLinearColor()}
    changeColor
    barColor="light-content"
    onLeftMenuPress={onBack}
  />
);

/** Goes on below that bar; what follows may lie over its lower end. */
export const BrandBand = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <LinearGradient
    colors={theme.getLinearColor()}
    start={{ x: 0, y: 0.5 }}
    end={{ x: 1, y: 0.5 }}
    style={[styles.band, style]}
  >
    {children}
  </LinearGradient>
);

/** A button on it. */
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
