import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { GoodsCateVO } from '~/api/records/discovery';
import { msg } from '~/core/msg';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type Host, type Question, useRecommendation } from './useRecommendation';
import { clickRecommendation } from './webapi';

interface RecommendCateListProps extends Partial<Omit<Question, 'relationGoodsIdList'>>, Host {
  recommendCatesListCOMStyle?: StyleProp<ViewStyle>;
}

/** Recommended categories, shown below the categories of a screen. */
export function RecommendCateList({
  type = '7',
  pageIndex = 0,
  pageSize = 10,
  recommendType = 1,
  relationCateIdList = [],
  recommendCatesListCOMStyle,
  ...host
}: RecommendCateListProps) {
  const { rows, config } = useRecommendation(
    { type, pageIndex, pageSize, recommendType, relationCateIdList },
    host,
    (answer) => answer.goodsCateVOList,
    JSON.stringify(relationCateIdList),
  );
  if (!rows.length) return null;

  const open = ({ cateId, cateName = '' }: GoodsCateVO) => {
    void clickRecommendation({ cateId, recommendType: config.tacticsType, type });
    msg.emit('router: goToNext', { routeName: 'GoodsListWithoutBottom', cateId, cateName, showGoBack: true });
  };

  return (
    <View style={[styles.block, recommendCatesListCOMStyle]}>
      <Text style={styles.title}>{config.title || '猜你喜欢'}</Text>
      <View style={styles.tiles}>
        {/* Keyed by index, because several pages of recommendations may contain the same category. */}
        {rows.map((category, at) => (
          <Tap key={at} label={category.cateName || '-'} onPress={() => open(category)} style={styles.place}>
            <View style={styles.tile}>
              <Text numberOfLines={1} style={styles.name}>
                {category.cateName || '-'}
              </Text>
            </View>
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginBottom: 12, borderRadius: 6, backgroundColor: look.card },
  title: { marginHorizontal: 12, marginVertical: 16, fontWeight: 'bold' },
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8, paddingBottom: 8 },
  place: { width: '33.33%', padding: 4 },
  tile: {
    height: 36,
    paddingHorizontal: 4,
    borderRadius: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.ground,
  },
  name: { fontSize: 12 },
});
