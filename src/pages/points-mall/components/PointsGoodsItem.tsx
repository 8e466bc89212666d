import { StyleSheet, View } from 'react-native';
import type { PointsGoodsVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { pictureOf } from '~/tykit/biz/points/HotExchangeStrip';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { FormerPrice } from '~/tykit/biz/price/FormerPrice';
import { getLinePrice } from '~/tykit/biz/price/prices';
import { pageCard } from '~/tykit/cards';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Goods that can be had for points. */
export function PointsGoodsItem({ pointGoods }: { pointGoods: PointsGoodsVO }) {
  const { goodsInfo, pointsGoodsId, points } = pointGoods;
  const { goodsInfoId: skuId = '', goodsInfoName = '', marketPrice, linePrice } = goodsInfo ?? {};
  return (
    <Tap
      label={goodsInfoName}
      onPress={() => msg.emit('router: goToNext', { routeName: 'GoodsDetail', skuId, pointsGoodsId })}
      style={styles.row}
    >
      <TYImage src={pictureOf(pointGoods)} resizeMode="cover" style={styles.picture} />
      <View style={styles.words}>
        <Text numberOfLines={2} style={{ lineHeight: 20 }}>
          {goodsInfoName}
        </Text>
        <View style={styles.prices}>
          <PointsText points={points} size={18} />
          <FormerPrice price={getLinePrice(0, marketPrice, linePrice)} />
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  row: { ...pageCard, padding: 10, flexDirection: 'row', gap: look.edge },
  picture: { width: 88, height: 88, borderRadius: 6, backgroundColor: look.muted },
  words: { flex: 1, justifyContent: 'space-between', paddingVertical: 2 },
  prices: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
});
