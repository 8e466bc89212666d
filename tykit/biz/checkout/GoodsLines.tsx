import { StyleSheet, View } from 'react-native';
import type { TradeItemVO } from '~/api/records/trade';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Price } from '../price/Price';
import type { StoreBlock } from './choices';

export interface Line extends TradeItemVO {
  isGift?: boolean;
  isPreferential?: boolean;
}

/** All lines of a store's order: goods, gifts, and goods of a mark-up purchase. */
export const linesOf = ({ tradeItems, gifts = [], preferential = [] }: StoreBlock): Line[] => [
  ...tradeItems,
  ...gifts.map((line) => ({ ...line, isGift: true })),
  ...preferential.map((line) => ({ ...line, isPreferential: true })),
];

export const GiftTag = () => (
  <LinearGradient {...gradient('#5CB8FF', '#3D7EFF')} style={styles.gift}>
    <Text style={styles.giftText}>赠品</Text>
  </LinearGradient>
);

const priceOf = ({ isGift, isPreferential, splitPrice, price }: Line) =>
  isGift ? 0 : isPreferential ? splitPrice : price;

export function GoodsRow({ line, hidesCount }: { line: Line; hidesCount?: boolean }) {
  const { isGift, isPreferential } = line;
  return (
    <View style={styles.row}>
      <TYImage src={line.pic} resizeMode="contain" style={styles.picture} />
      <View style={styles.middle}>
        <View style={styles.name}>
          {isGift && <GiftTag />}
          {isPreferential && <KitLabel type="red" name="换购" />}
          <Text numberOfLines={2} style={styles.nameText}>
            {line.skuName}
          </Text>
        </View>
        {Boolean(line.specDetails) && (
          <Text numberOfLines={1} style={styles.soft}>
            {line.specDetails}
          </Text>
        )}
        <Price
          price={priceOf(line)}
          isPreferential={isPreferential}
          buyPoint={isGift || isPreferential ? undefined : line.buyPoint}
        />
        {line.fudianLimit === 2 && (
          <View style={styles.limit}>
            <Icon name="info" size={12} color={look.soft} />
            <Text style={styles.soft}>因监管原因，不允许使用福点抵扣</Text>
          </View>
        )}
      </View>
      {!hidesCount && <Text style={styles.soft}>x{line.num}</Text>}
    </View>
  );
}

/** A store's goods as a strip of pictures, for an order of several stores. */
export function GoodsStrip({ lines, onPress }: { lines: readonly Line[]; onPress: () => void }) {
  return (
    <Tap label={`商品清单，共${lines.length}种`} onPress={onPress} style={styles.strip}>
      <View style={styles.pictures}>
        {lines.map((line, at) => (
          <TYImage key={at} src={line.pic} resizeMode="contain" style={styles.small} />
        ))}
      </View>
      <Text style={styles.soft}>共{lines.length}种</Text>
      <Icon name="next" size={14} color={look.soft} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  gift: {
    minWidth: 28,
    minHeight: 14,
    paddingHorizontal: 3,
    borderRadius: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
  giftText: { fontSize: 10, lineHeight: 13, color: '#FFFFFF' },
  row: { paddingHorizontal: look.edge, paddingVertical: 8, flexDirection: 'row', gap: 10 },
  picture: { width: 80, height: 80, borderRadius: 4, backgroundColor: look.muted },
  middle: { flex: 1, gap: 4, justifyContent: 'center' },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  nameText: { flexShrink: 1, lineHeight: 18 },
  soft: { fontSize: 12, color: look.soft },
  limit: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  strip: { padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  pictures: { flex: 1, flexDirection: 'row', gap: look.gap, overflow: 'hidden' },
  small: { width: 60, height: 60, borderRadius: 4, backgroundColor: look.muted },
});
