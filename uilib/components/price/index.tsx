import { StyleSheet, View } from 'react-native';
import { addZero } from '~/core/util/format';
import { Text } from '~/tykit/Text';
import { uiStyleVariables as ui } from '~/uilib/variables';

const sizes = {
  long: ui.font_size_24,
  large: ui.font_size_20,
  middle: ui.font_size_18,
  small: ui.font_size_16,
  mini: ui.font_size_14,
  default: ui.font_size_10,
};

type Size = keyof typeof sizes;

interface PriceProps {
  buyPoint?: number;
  /** In yuan. */
  price?: number;
  /** The former price, struck through. */
  linePrice?: number;
  /** Size of the points and of the price's whole part. */
  priceSize?: Size;
  decimalSize?: Size;
  /** Size of the "+" between points and money. "default" also limits the width of the whole price. */
  plusSize?: Size;
}

/** A price in points, money, or both, on one line. */
export function Price({
  buyPoint = 0,
  price = 0,
  linePrice = 0,
  priceSize = 'small',
  decimalSize = 'default',
  plusSize = 'small',
}: PriceProps) {
  const [whole, decimals] = addZero(price).split('.');
  return (
    <View style={[styles.row, { maxWidth: plusSize === 'default' ? 134 : 240 }]}>
      <Text numberOfLines={1} style={styles.price}>
        {buyPoint > 0 && (
          <Text style={[styles.price, { fontSize: sizes[priceSize] }]}>
            {buyPoint}
            <Text style={styles.price}>积分</Text>
          </Text>
        )}
        {buyPoint > 0 && price > 0 && <Text style={[styles.price, { fontSize: sizes[plusSize] }]}>+</Text>}
        <Text style={[styles.price, { fontWeight: 'normal' }]}>￥</Text>
        <Text style={[styles.price, { fontSize: sizes[priceSize] }]}>{whole}</Text>
        <Text style={[styles.price, { fontSize: sizes[decimalSize] }]}>.{decimals}</Text>
      </Text>
      {linePrice > 0 && (
        <Text role="img" aria-label={`市场价￥${addZero(linePrice)}`} style={styles.former}>
          ￥{addZero(linePrice)}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline' },
  price: { fontSize: ui.font_size_10, fontWeight: 'bold', color: ui.color_brand },
  former: {
    marginLeft: ui.spacing_4,
    fontSize: ui.font_size_10,
    color: 'rgba(0, 0, 0, 0.4)',
    textDecorationLine: 'line-through',
  },
});
