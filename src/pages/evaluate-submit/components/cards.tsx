import { StyleSheet, View } from 'react-native';
import type { GoodsAndStoreResponse } from '~/api/records/evaluations';
import { pageCard } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

export const reviewCards = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: look.edge },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.edge },
  soft: { fontSize: 12, color: look.soft },
  goods: { width: 56, height: 56, borderRadius: 4, backgroundColor: look.muted },
  store: { width: 32, height: 32, borderRadius: 4, backgroundColor: look.muted },
});

/** The goods that the review is about. */
export const GoodsRow = ({ goods = {} }: { goods: GoodsAndStoreResponse['tradeVO'] }) => (
  <View style={reviewCards.line}>
    <TYImage src={goods.pic} resizeMode="cover" style={reviewCards.goods} />
    <View style={{ flex: 1, gap: 4 }}>
      <Text numberOfLines={2}>{goods.skuName}</Text>
      {Boolean(goods.specDetails) && (
        <Text numberOfLines={1} style={reviewCards.soft}>
          {goods.specDetails}
        </Text>
      )}
    </View>
  </View>
);
