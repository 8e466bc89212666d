import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { GrouponCenterVO } from '~/api/records/promotions';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { figure, toFixed2 } from '~/core/util/format';
import { pageCard } from '~/tykit/cards';
import { gradient } from '~/tykit/gradient';
import { pictureSize } from '~/tykit/image/pictureSize';
import { TYImage } from '~/tykit/image/TYImage';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { PointPrice } from '../price/PointPrice';

export const openGroupGoods = (skuId: string): void =>
  msg.emit('router: goToNext', { routeName: 'SpellGroupDetail', skuId });

/** Goods for group buying, with a picture as wide as the screen allows. */
export function GrouponListItem({ goodInfo }: { goodInfo: GrouponCenterVO }) {
  const { goodsInfoId, goodsImg, goodsName = '', grouponNum = 0, alreadyGrouponNum = 0 } = goodInfo;
  const width = useWindowDimensions().width - 2 * look.edge;
  const [ratio, setRatio] = useState(1);
  useEffect(() => {
    let isHere = true;
    void pictureSize(goodsImg).then((size) => isHere && size && setRatio(size.height / size.width));
    return () => {
      isHere = false;
    };
  }, [goodsImg]);
  const accent = { color: theme.getThemeColor() };
  return (
    <Tap label={goodsName} onPress={() => openGroupGoods(goodsInfoId)} style={styles.card}>
      <TYImage src={goodsImg} resizeMode="cover" style={{ width, height: width * ratio, backgroundColor: look.card }} />
      <View style={styles.texts}>
        <Text style={{ lineHeight: 20 }}>{goodsName}</Text>
        <View style={styles.line}>
          <View style={{ flex: 1 }}>
            <PointPrice price={goodInfo.grouponPrice} />
            <Text style={styles.note}>单买 ¥{figure(goodInfo.marketPrice, toFixed2)}</Text>
          </View>
          <View style={{ alignItems: 'flex-end' }}>
            <Text style={styles.note}>
              <Text style={[styles.note, accent]}>{grouponNum}</Text>人团
            </Text>
            <Text style={styles.note}>
              <Text style={[styles.note, accent]}>{alreadyGrouponNum}</Text>人已拼团
            </Text>
          </View>
          <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.pill}>
            <Text style={{ fontSize: 12, fontWeight: '500', color: theme.getThemeTextColor() }}>立即参团</Text>
          </LinearGradient>
        </View>
      </View>
    </Tap>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, overflow: 'hidden' },
  texts: { padding: look.edge, gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  note: { fontSize: 12, color: look.soft },
  pill: { minHeight: 28, paddingHorizontal: 14, borderRadius: 14, justifyContent: 'center' },
});
