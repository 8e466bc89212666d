import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { addZero } from '~/core/util/format';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface FormerPriceProps {
  /** In yuan. Nothing is drawn for 0 or an absent price. */
  price?: number | string | null;
  style?: StyleProp<TextStyle>;
}

/** The market price, struck through. Screen readers don't announce the strike-through, so a label names the price. */
export function FormerPrice({ price, style }: FormerPriceProps) {
  if (!Number(price)) return null;
  const amount = `￥${addZero(price)}`;
  return (
    <Text role="img" aria-label={`市场价${amount}`} style={[styles.former, style]}>
      {amount}
    </Text>
  );
}

const styles = StyleSheet.create({
  former: { fontSize: 10, color: look.faint, textDecorationLine: 'line-through' },
});
