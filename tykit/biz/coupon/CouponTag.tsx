import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { theme } from '~/core/theme';
import { platformConst } from '~/tykit/platformConst';
import { Text } from '~/tykit/Text';

interface CouponTagProps {
  text: string;
  style?: StyleProp<ViewStyle>;
  /** The tag lies on a background in the theme's light tone. */
  alphaBj?: boolean;
}

/** A short text about a coupon, outlined as a ticket. */
export function CouponTag({ text, style, alphaBj }: CouponTagProps) {
  const ground = { backgroundColor: alphaBj ? theme.getCurrentBackgroundAlpha() : '#FFFFFF' };
  return (
    <View style={[styles.row, style]}>
      <View style={styles.ticket}>
        <Text numberOfLines={1} style={[styles.text, { color: theme.getThemeColor() }]}>
          {text}
        </Text>
        <View style={[styles.notch, { left: -1 }, ground]}>
          <View style={[styles.circle, { left: -4 }]} />
        </View>
        <View style={[styles.notch, { right: -1 }, ground]}>
          <View style={[styles.circle, { right: -4 }]} />
        </View>
      </View>
    </View>
  );
}

const outline = { borderWidth: 1, borderColor: platformConst.mainColor };

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  ticket: {
    ...outline,
    flexShrink: 1,
    height: 20,
    marginRight: 8,
    paddingHorizontal: 10,
    borderRadius: 2,
    justifyContent: 'center',
  },
  text: { fontSize: 10, lineHeight: 18, fontWeight: 'bold' },
  notch: { position: 'absolute', top: 5, width: 5, height: 8, overflow: 'hidden' },
  circle: { ...outline, position: 'absolute', width: 8, height: 8, borderRadius: 4 },
});
