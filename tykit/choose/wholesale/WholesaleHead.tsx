import { StyleSheet, View } from 'react-native';
import { TYImage } from '../../image/TYImage';
import { look } from '../../look';
import { Price } from '../../price/Price';
import { getLinePrice } from '../../pricing/prices';
import { Text } from '../../Text';
import { getPriceRange, type WholesaleModel } from './model';

interface WholesaleHeadProps {
  model: WholesaleModel;
  /** The former price, struck through. */
  linePrice?: number | null;
}

/** Which goods are chosen from, and what they cost. */
export function WholesaleHead({ model: { context, goodsInfo }, linePrice }: WholesaleHeadProps) {
  const [lowest, highest] = getPriceRange(context);
  const formerPrice = getLinePrice(highest, 0, linePrice);
  const large = { priceStyle: { fontSize: 14 }, bigPriceStyle: { fontSize: 20 } };
  return (
    <View style={styles.row}>
      <TYImage zoom src={goodsInfo?.goodsInfoImg ?? context.images?.[0]?.artworkUrl} style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={styles.name}>
          {goodsInfo?.goodsInfoName ?? context.goods?.goodsName}
        </Text>
        <View style={styles.prices}>
          {lowest !== highest && (
            <>
              <Price price={lowest} {...large} />
              <Text>-</Text>
            </>
          )}
          <Price price={highest} linePrice={formerPrice} {...large} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  picture: { width: 96, height: 96, borderRadius: look.radius, backgroundColor: look.ground },
  words: { flex: 1, justifyContent: 'space-between' },
  name: { marginRight: 32, lineHeight: 20 },
  prices: { flexDirection: 'row', alignItems: 'baseline', flexWrap: 'wrap', gap: 4 },
});
