import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { addZero } from '~/core/util/format';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface FormerPriceProps {
  /** Yuan; nothing is drawn without them. */
  price?: number | string | null;
  style?: StyleProp<TextStyle>;
}

/** What goods cost elsewhere, struck through. By ear that is lost, and it would be a second price: there it has a name. */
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
  former: { fontSize: 10, color: look.soft, textDecorationLine: 'line-through' },
});
