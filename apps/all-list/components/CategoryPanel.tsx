import { type PropsWithChildren, useRef, useState } from 'react';
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import type { Category } from '~/tykit/biz/goods/categories';
import { RecommendCateList } from '~/tykit/biz/recommend/RecommendCateList';
import { TYkit } from '~/tykit/biz/TYkit';
import { delayFunc } from '~/tykit/guards';
import { look } from '~/tykit/look';
import { Spinner } from '~/tykit/page/Loading';
import { type CategoryStore, isRecommended } from '../store';
import { CategoryGroup, type HandleClick } from './CategoryGroup';

/** The content of the chosen first-level entry. Each entry starts scrolled to its top. */
export const CategoryPanel = Relax<CategoryStore, { handleClick: HandleClick }>()(
  ['cateList', 'index', 'refreshing', 'isLoading', 'refreshInit', '_clickCates'],
  ({ handleClick, relaxProps: { cateList, index, refreshing, isLoading, refreshInit, _clickCates } }) => {
    const chosen = cateList?.[index];
    if (!chosen) return null;
    const groups = chosen.goodsCateList?.filter((group) => !isRecommended(chosen) || group.goodsCateList?.length) ?? [];
    return (
      <Page
        key={chosen.cateId}
        category={isRecommended(chosen) ? undefined : chosen}
        refreshing={refreshing}
        onRefresh={() => void refreshInit()}
      >
        {groups.map((group) => (
          <CategoryGroup
            key={group.cateId ?? group.brandId}
            group={group}
            isRecommended={isRecommended(chosen)}
            handleClick={handleClick}
            onRecommended={(entry) => void _clickCates(entry)}
          />
        ))}
        {isRecommended(chosen) && isLoading && !groups.length && (
          <View style={styles.waiting}>
            <Spinner />
          </View>
        )}
      </Page>
    );
  },
);

interface PageProps extends PropsWithChildren {
  /** With a category, recommended categories follow the groups, and more of them load at the end of the page. */
  category?: Category;
  refreshing: boolean;
  onRefresh: () => void;
}

const PAGE = 10;
/** Milliseconds to wait at the end of the panel before more categories are loaded. */
const REST = 1_000;

function Page({ category, refreshing, onRefresh, children }: PageProps) {
  const [pageIndex, setPageIndex] = useState(0);
  const isLastPage = useRef(false);
  const [fetchMore] = useState(() =>
    // After the last page a fraction is added: it changes the number, so that the last page is asked for again.
    delayFunc(() => setPageIndex((row) => row + (isLastPage.current ? Math.random() / 100 : PAGE)), REST),
  );
  return (
    <ScrollView
      contentContainerStyle={styles.page}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={100}
      onScroll={(event) => category && TYkit.handleScrollView(event, 'bottom') && fetchMore()}
      refreshControl={
        <RefreshControl
          refreshing={refreshing}
          onRefresh={onRefresh}
          colors={[theme.getThemeColor()]}
          tintColor={theme.getThemeColor()}
        />
      }
    >
      {children}
      {category?.cateId !== undefined && (
        <RecommendCateList
          type="7"
          relationCateIdList={[category.cateId]}
          pageIndex={pageIndex}
          setPageIndex={setPageIndex}
          getCurrentPageDataIsComplete={(isShort) => {
            isLastPage.current = isShort;
          }}
        />
      )}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { padding: look.gap, paddingBottom: look.gap + device.insets.bottom },
  waiting: { paddingTop: 80, alignItems: 'center' },
});
