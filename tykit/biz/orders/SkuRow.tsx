import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TradeItemVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface SkuRowProps {
  item: Pick<TradeItemVO, 'skuId'> & Partial<TradeItemVO>;
  /** A tap does nothing. */
  isStill?: boolean;
  price: ReactNode;
  /** A check box. */
  check?: ReactNode;
  /** Shown before the name. */
  tag?: ReactNode;
  /** The number of pieces: a text, or a control. */
  count?: ReactNode;
  /** Shown below the goods. */
  children?: ReactNode;
}

/** A product of an order or of a return. A tap opens its detail. */
export function SkuRow({ item, isStill, price, check, tag, count, children }: SkuRowProps) {
  const { skuId, skuName = '', specDetails, pic } = item;
  return (
    <View style={styles.row}>
      {check && <View style={styles.check}>{check}</View>}
      <View style={{ flex: 1 }}>
        <Tap
          label={skuName.trim()}
          disabled={isStill}
          onPress={() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId })}
          style={styles.goods}
        >
          <TYImage src={pic} style={styles.picture} />
          <View style={styles.texts}>
            <View style={styles.name}>
              {tag}
              <Text numberOfLines={tag ? 1 : 2} style={{ flexShrink: 1, lineHeight: 18 }}>
                {skuName.trim()}
              </Text>
            </View>
            <Text numberOfLines={1} style={styles.soft}>
              {specDetails}
            </Text>
            <View style={styles.bottom}>
              {typeof price === 'string' ? (
                <Text numberOfLines={1} style={{ flexShrink: 1, fontWeight: '500', color: theme.getThemeColor() }}>
                  {price}
                </Text>
              ) : (
                price
              )}
              {typeof count === 'string' && <Text style={styles.soft}>{count}</Text>}
            </View>
          </View>
        </Tap>
        {count && typeof count !== 'string' && <View style={styles.control}>{count}</View>}
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: look.edge, gap: look.gap },
  check: { height: 80, justifyContent: 'center' },
  goods: { flexDirection: 'row', gap: 10 },
  picture: { width: 80, height: 80, borderRadius: 4, backgroundColor: look.muted },
  texts: { flex: 1, minHeight: 80, gap: 4 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  soft: { fontSize: 12, color: look.soft },
  bottom: {
    marginTop: 'auto',
    minHeight: 24,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: look.gap,
  },
  // Level with the price.
  control: { alignSelf: 'flex-end', marginTop: -26 },
});
