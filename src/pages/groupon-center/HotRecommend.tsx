import { ScrollView, StyleSheet, View } from 'react-native';
import type { GrouponCenterVO } from '~/api/records/promotions';
import { GrouponCard } from '~/tykit/biz/groupon/GrouponCard';
import { look } from '~/tykit/look';
import { platformConst } from '~/tykit/platformConst';
import { Text } from '~/tykit/Text';

const WIDTH = platformConst.screenWidth / 3 - 24;

/** Goods that many are buying in groups now. */
export const HotRecommend = ({ goods }: { goods: readonly GrouponCenterVO[] }) => (
  <View style={styles.card}>
    <View style={styles.title}>
      <Text style={{ fontSize: 16, fontWeight: '600' }}>热门推荐</Text>
      <Text style={{ fontSize: 10, color: look.soft }}>超值拼团</Text>
    </View>
    <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 10 }}>
      {goods.map((one) => (
        <GrouponCard key={one.goodsId} goods={one} width={WIDTH} />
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
});
