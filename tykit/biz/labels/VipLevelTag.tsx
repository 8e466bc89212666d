import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

/** A small tag on the gradient of the mall's colours. */
export const VipLevelTag = ({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) => (
  <LinearGradient {...gradient(...theme.getLinearColor())} style={[styles.box, style]}>
    <Text style={[styles.text, { color: theme.getThemeTextColor() }]}>{text}</Text>
  </LinearGradient>
);

const styles = StyleSheet.create({
  box: { alignSelf: 'flex-start', height: 14, marginRight: 5, paddingHorizontal: 4, borderRadius: 2 },
  text: { fontSize: 10, lineHeight: 14, fontWeight: '500' },
});
