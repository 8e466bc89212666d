import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { theme } from '~/core/theme';
import { FitText } from '~/tykit/FitText';
import { Text } from '~/tykit/Text';
import { type CouponFace, faceValue } from './coupon';

interface CouponFaceValueProps {
  couponInfo: CouponFace;
  /** Style of the currency sign. */
  priceLabelStyle?: StyleProp<TextStyle>;
  /** Style of the main number. */
  priceStyle?: StyleProp<TextStyle>;
  /** Style of a discount's decimals. */
  priceFloatStyle?: StyleProp<TextStyle>;
}

export function CouponFaceValue({ couponInfo, priceLabelStyle, priceStyle, priceFloatStyle }: CouponFaceValueProps) {
  const value = faceValue(couponInfo);
  if (!value) return null;
  const color = { color: theme.getThemeColor() };
  return (
    <FitText style={[styles.unit, color]}>
      {value.sign && <Text style={[styles.sign, color, priceLabelStyle]}>{value.sign}</Text>}
      <Text style={[styles.figure, color, priceStyle]}>{value.figure}</Text>
      {value.fraction && <Text style={[styles.fraction, color, priceFloatStyle]}>{value.fraction}</Text>}
      {value.unit}
    </FitText>
  );
}

const styles = StyleSheet.create({
  sign: { fontSize: 10 },
  figure: { fontSize: 24, fontWeight: 'bold' },
  fraction: { fontSize: 16 },
  unit: { fontSize: 12 },
});
