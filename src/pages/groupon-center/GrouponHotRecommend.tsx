import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import type { GrouponCenterVO } from '~/api/records/promotions';
import { GrouponCard } from '~/tykit/biz/groupon/GrouponCard';
import { look } from '~/tykit/look';
import { Block } from '~/tykit/skeleton/Block';
import { Text } from '~/tykit/Text';

/** Goods that are often bought in groups. The space is reserved while they load. */
export function GrouponHotRecommend({ goods }: { goods?: readonly GrouponCenterVO[] }) {
  const width = useWindowDimensions().width / 3 - 24;
  return (
    <View style={styles.card}>
      <View style={styles.title}>
        <Text style={{ fontSize: 16, fontWeight: '600' }}>热门推荐</Text>
        <Text style={{ fontSize: 10, color: look.soft }}>超值拼团</Text>
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: 10 }}>
        {goods
          ? goods.map((one) => <GrouponCard key={one.goodsId} goods={one} width={width} />)
          : [0, 1, 2].map((place) => <Block key={place} width={width} height={width + BELOW_PICTURE} />)}
      </ScrollView>
    </View>
  );
}

/** The height of two lines of the name, the price and the number of buyers. */
const BELOW_PICTURE = 88;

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
