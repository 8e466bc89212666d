import { StyleSheet, View } from 'react-native';
import type { MarketingSuit } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { DetailCard } from './DetailRow';

/** The packages that include the goods. Only the first one is shown. */
export function SuitEntry({ suits, skuId = '' }: { suits: readonly MarketingSuit[]; skuId?: string }) {
  const [first] = suits;
  if (!first) return null;
  const { mainImage, marketingName = '', suitsPrice, suitsNoNeedPrice } = first.marketingSuitsGoodsInfoDetailVO ?? {};
  const accent = { color: theme.getThemeColor() };
  return (
    <DetailCard>
      <Tap
        label="优惠套装"
        onPress={() => msg.emit('router: push', { routeName: 'CombinationGoods', skuId })}
        style={{ paddingVertical: 12, gap: 10 }}
      >
        <View style={styles.line}>
          <Text style={{ flex: 1 }}>{`该商品有${suits.length}个优惠套装`}</Text>
          <Icon name="next" size={16} color={look.soft} />
        </View>
        <View style={[styles.line, { gap: 10 }]}>
          <TYImage src={mainImage} resizeMode="cover" style={styles.picture} />
          <View style={{ flex: 1, gap: 4 }}>
            <Text numberOfLines={2}>{marketingName}</Text>
            <View style={[styles.line, { gap: 8 }]}>
              <Text style={[{ fontSize: 16, fontWeight: '600' }, accent]}>￥{addZero(suitsPrice)}</Text>
              <Text style={{ fontSize: 10 }}>
                最高省<Text style={[{ fontSize: 10 }, accent]}>￥{addZero(suitsNoNeedPrice)}</Text>
              </Text>
            </View>
          </View>
        </View>
      </Tap>
    </DetailCard>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  picture: { width: 72, height: 72, borderRadius: 6, backgroundColor: look.ground },
});
