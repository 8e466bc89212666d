import { ScrollView, StyleSheet, View } from 'react-native';
import type { GrouponCenterVO } from '../../../api/records/promotions';
import { openGroupGoods } from '../../../tykit/biz/groupon/GrouponListItem';
import { PointPrice } from '../../../tykit/biz/price/PointPrice';
import { TYImage } from '../../../tykit/image/TYImage';
import { look } from '../../../tykit/look';
import { platformConst } from '../../../tykit/platformConst';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';

const WIDTH = platformConst.screenWidth / 3 - 24;

/** Goods that many are buying in groups now. */
export const HotRecommend = ({ goods }: { goods: readonly GrouponCenterVO[] }) => (
  <View style={styles.card}>
    <View style={styles.title}>
      <Text style={{ fontSize: 16, fontWeight: '600' }}>热门推荐</Text>
      <Text style={styles.note}>超值拼团</Text>
    </View>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 10 }}>
      {goods.map(({ goodsId, goodsInfoId, goodsImg, goodsName = '', grouponPrice, grouponNum = 0, ...one }) => (
        <Tap
          key={goodsId}
          label={goodsName}
          onPress={() => openGroupGoods(goodsInfoId)}
          style={{ width: WIDTH, gap: 4 }}
        >
          <TYImage src={goodsImg} resizeMode="cover" style={styles.picture} />
          <Text numberOfLines={2} style={styles.name}>
            {goodsName}
          </Text>
          <PointPrice price={grouponPrice} />
          <View style={{ flexDirection: 'row', justifyContent: 'space-between' }}>
            <Text style={styles.note}>{grouponNum}人团</Text>
            <Text style={styles.note}>已拼{one.alreadyGrouponNum ?? 0}</Text>
          </View>
        </Tap>
      ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginHorizontal: look.edge,
    marginBottom: look.gap,
    padding: look.edge,
    gap: 10,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  title: { flexDirection: 'row', alignItems: 'baseline', gap: 6 },
  picture: { width: WIDTH, height: WIDTH, borderRadius: 6, backgroundColor: look.ground },
  name: { height: 36, fontSize: 12, lineHeight: 18 },
  note: { fontSize: 10, color: look.soft },
});
