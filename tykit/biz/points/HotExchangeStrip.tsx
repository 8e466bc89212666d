import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { PointsGoodsVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Block } from '~/tykit/skeleton/Block';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { PointsText } from './PointsText';

interface HotExchangeStripProps {
  /** Undefined while the goods are loading; the strip then keeps its height. */
  goods?: readonly PointsGoodsVO[];
  /** Adds a link to the points mall beside the heading. */
  leadsToMall?: boolean;
  /** Always opens a new screen for the goods, even if one is open already. */
  opensAnew?: boolean;
}

/** The height of the name and the points below a picture. */
const WORDS = 48;
const RANKS = ['#F5A623', '#9AA5B8', '#C98A5B'];

/** Goods that are often bought for points, the most popular first. */
export function HotExchangeStrip({ goods, leadsToMall, opensAnew }: HotExchangeStripProps) {
  const width = useWindowDimensions().width / 3 - 24;
  if (goods?.length === 0) return null;
  const open = ({ goodsInfo, pointsGoodsId }: PointsGoodsVO) =>
    msg.emit(opensAnew ? 'router: push' : 'router: goToNext', {
      routeName: 'GoodsDetail',
      skuId: goodsInfo?.goodsInfoId ?? '',
      pointsGoodsId,
    });
  return (
    <View style={styles.box}>
      <View style={styles.head}>
        <Text style={styles.title}>热门兑换</Text>
        {leadsToMall && (
          <Tap
            label="积分商城"
            reach={6}
            onPress={() => msg.emit('router: goToNext', { routeName: 'PointsMall' })}
            style={styles.pill}
          >
            <LinearGradient
              colors={theme.getLinearColor()}
              start={{ x: 0, y: 0 }}
              end={{ x: 1, y: 0 }}
              style={StyleSheet.absoluteFill}
            />
            <Text style={{ fontSize: 12, color: theme.getThemeTextColor() }}>积分商城 ▸</Text>
          </Tap>
        )}
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
        {!goods && [0, 1, 2].map((place) => <Block key={place} width={width} height={width + WORDS} />)}
        {goods?.map((offer, at) => (
          <Tap
            key={offer.pointsGoodsId}
            label={offer.goodsInfo?.goodsInfoName ?? '积分商品'}
            onPress={() => open(offer)}
            style={{ width }}
          >
            <TYImage src={pictureOf(offer)} resizeMode="cover" style={[styles.picture, { height: width }]} />
            <View style={[styles.rank, { backgroundColor: RANKS[at] ?? theme.getThemeColor() }]}>
              <Text style={styles.rankText}>{at < RANKS.length ? at + 1 : '热'}</Text>
            </View>
            <View style={styles.words}>
              <Text numberOfLines={1}>{offer.goodsInfo?.goodsInfoName}</Text>
              <PointsText points={offer.points} />
            </View>
          </Tap>
        ))}
      </ScrollView>
    </View>
  );
}

/** The picture of a SKU, or that of its goods if it has none. */
export const pictureOf = ({ goodsInfo, goods }: PointsGoodsVO) => goodsInfo?.goodsInfoImg || goods?.goodsImg;

const styles = StyleSheet.create({
  box: {
    margin: look.edge,
    marginBottom: 0,
    paddingVertical: 10,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  head: {
    minHeight: 28,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  title: { fontSize: 16, fontWeight: '600' },
  pill: { height: 28, paddingHorizontal: 14, borderRadius: 14, overflow: 'hidden', justifyContent: 'center' },
  row: { paddingTop: 8, paddingHorizontal: look.edge, gap: 10 },
  picture: { borderRadius: 6, backgroundColor: look.muted },
  rank: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopLeftRadius: 6,
    borderBottomRightRadius: 6,
  },
  rankText: { fontSize: 10, fontWeight: 'bold', color: '#FFFFFF' },
  words: { paddingTop: 6, gap: 2 },
});
