import { StyleSheet, View } from 'react-native';
import { Price } from '~/tykit/biz/price/Price';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { Text } from '~/tykit/Text';

interface PriceRangeProps {
  range: readonly [lowest: number, highest: number];
  /** The former price, which is struck through beside a lower one. */
  linePrice?: number | null;
}

export function PriceRange({ range: [lowest, highest], linePrice }: PriceRangeProps) {
  const large = { priceStyle: { fontSize: 14 }, bigPriceStyle: { fontSize: 20 } };
  return (
    <View style={styles.prices}>
      {lowest !== highest && (
        <>
          <Price price={lowest} {...large} />
          <Text>-</Text>
        </>
      )}
      <Price price={highest} linePrice={getLinePrice(highest, 0, linePrice)} {...large} />
    </View>
  );
}

const styles = StyleSheet.create({
  prices: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap', gap: 4 },
});
