import { useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import type { RecommendedGoods } from '~/api/records/recommendations';
import { look } from '~/tykit/look';
import { PageIndicator } from './PageIndicator';
import { RecommendBannerTitle } from './RecommendBannerTitle';
import { RecommendGoodsItem } from './RecommendGoodsItem';
import { useGoodsActions } from './useGoodsActions';
import { type Question, useRecommendation } from './useRecommendation';

interface RecommendGoodsListScrollProps extends Partial<Omit<Question, 'relationCateIdList'>> {
  /** Scrolls the surrounding screen back to its top when other goods are opened. */
  handleScrollTo?: () => void;
  recommendGoodsListCOMStyle?: StyleProp<ViewStyle>;
}

/** Cards on a page: two rows of three. */
const ON_A_PAGE = 6;
const EDGE = 6;
const MARGIN = 5;

function pagesOf(rows: readonly RecommendedGoods[]): RecommendedGoods[][] {
  const count = Math.ceil(rows.length / ON_A_PAGE);
  return Array.from({ length: count }, (_page, at) => rows.slice(at * ON_A_PAGE, (at + 1) * ON_A_PAGE));
}

/** Recommended goods in pages that are swiped sideways. They are loaded only once. */
export function RecommendGoodsListScroll({
  type = '1',
  pageIndex = 0,
  pageSize = 30,
  recommendType = 0,
  relationGoodsIdList = [],
  handleScrollTo,
  recommendGoodsListCOMStyle,
}: RecommendGoodsListScrollProps) {
  const [question] = useState({ type, pageIndex, pageSize, recommendType, relationGoodsIdList });
  const { rows, config } = useRecommendation(question, NO_HOST, (answer) => answer.goodsList, '');
  const [page, setPage] = useState(0);
  const { width } = useWindowDimensions();
  const { open, add, chooser } = useGoodsActions(type, config);
  if (!rows.length) return null;
  const pages = pagesOf(rows);
  return (
    <View style={[styles.block, recommendGoodsListCOMStyle]}>
      <RecommendBannerTitle title={config.title ?? undefined} />
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {pages.map((cards, at) => (
          <View key={at} style={[styles.page, { width }]}>
            {cards.map((goods, place) => (
              <View key={place} style={{ margin: MARGIN }}>
                <RecommendGoodsItem
                  goods={goods}
                  width={Math.floor((width - 2 * EDGE) / 3 - 2 * MARGIN)}
                  onPress={() => {
                    handleScrollTo?.();
                    open(goods);
                  }}
                  onAdd={() => add(goods)}
                />
              </View>
            ))}
          </View>
        ))}
      </ScrollView>
      <PageIndicator width={13} len={pages.length} num={page} />
      {chooser}
    </View>
  );
}

const NO_HOST = {};

const styles = StyleSheet.create({
  block: { marginTop: 12, paddingBottom: 12, backgroundColor: look.card },
  page: {
    paddingHorizontal: EDGE,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
  },
});
