import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import type { Recommendation } from '~/api/records/recommendations';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { RecommendBannerTitle } from './RecommendBannerTitle';
import { RecommendGoodsItem } from './RecommendGoodsItem';
import { useGoodsActions } from './useGoodsActions';
import { type Host, type Question, useRecommendation } from './useRecommendation';

interface RecommendGoodsListProps extends Partial<Omit<Question, 'relationCateIdList'>>, Host {
  recommendGoodsListCOMStyle?: StyleProp<ViewStyle>;
}

const GAP = 10;

/**
 * The first SKU of each product, with the product's own picture. A product without SKUs stays as undefined, so that it
 * still counts for the page's length.
 */
const rowsOf = ({ goodsList }: Recommendation) =>
  goodsList?.map(({ goodsInfoList, goodsImg, goodsType }) =>
    goodsInfoList?.[0] ? { ...goodsInfoList[0], goodsImg, goodsType } : undefined,
  );

/** Recommended goods in two columns, for the end of a scrolling screen. */
export function RecommendGoodsList({
  type = '1',
  pageIndex = 0,
  pageSize = 10,
  recommendType = 0,
  relationGoodsIdList = [],
  recommendGoodsListCOMStyle,
  ...host
}: RecommendGoodsListProps) {
  const { rows, config, noMore } = useRecommendation(
    { type, pageIndex, pageSize, recommendType, relationGoodsIdList },
    host,
    rowsOf,
    relationGoodsIdList.length,
  );
  const { open, add, chooser } = useGoodsActions(type, config);
  const cardWidth = Math.floor((useWindowDimensions().width - 2 * look.edge - GAP) / 2);
  if (!rows.length) return null;
  return (
    <View style={[styles.block, recommendGoodsListCOMStyle]}>
      <RecommendBannerTitle title={config.title || undefined} />
      <View style={styles.cards}>
        {rows.map(
          (goods, at) =>
            goods && (
              <RecommendGoodsItem
                key={at}
                goods={goods}
                width={cardWidth}
                onPress={() => open(goods)}
                onAdd={() => add(goods)}
              />
            ),
        )}
      </View>
      <Text style={styles.end}>{noMore ? '没有更多了' : '加载中...'}</Text>
      {chooser}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { backgroundColor: look.ground },
  cards: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: look.edge },
  end: { height: 36, lineHeight: 36, textAlign: 'center', fontSize: 12, color: 'rgba(0, 0, 0, 0.4)' },
});
