import { StatusBar, StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { useChooser } from '../../../tykit/biz/choose/useChooser';
import { HoverNavMenu } from '../../../tykit/biz/goods/HoverNavMenu';
import { LoadFailed } from '../../../tykit/list/LoadFailed';
import { look } from '../../../tykit/look';
import { Loading } from '../../../tykit/page/Loading';
import { SEARCH_BAR_HEIGHT } from '../../../tykit/page/SearchBar';
import { GoodsGridSkeleton } from '../../../tykit/skeleton/GoodsGridSkeleton';
import { GoodsListSkeleton } from '../../../tykit/skeleton/GoodsListSkeleton';
import type { GoodsListStore } from '../store';
import { GoodsListBrandIndex, GoodsListFilterDrawer } from './GoodsListFilters';
import { GoodsListHeader } from './GoodsListHeader';
import { GoodsListShareMenu } from './GoodsListShareMenu';
import { GoodsListSortBar, GoodsListSortMenu } from './GoodsListSort';
import { GoodsListView } from './GoodsListView';

const coverTabs = (visible: boolean) => msg.emit('app:bottomVisible', { key: 'GoodsList', visible });

/** The list with everything around and over it. */
export const GoodsListContainer = Relax<GoodsListStore, { hasBottom: boolean }>()(
  {
    tabName: 'tabName',
    listView: 'listView',
    initialEnd: 'initialEnd',
    isFirstLoading: 'isFirstLoading',
    loadingStatus: 'loadingStatus',
    isMenuBoxFlag: 'isMenuBoxFlag',
    menuList: 'menuList',
    handClick: noop,
    init: noop,
  },
  ({ hasBottom, relaxProps: { tabName, listView, initialEnd, isFirstLoading, loadingStatus, ...props } }) => {
    const { choose, chooser, isOpening } = useChooser({ isGoodsList: true, onVisible: coverTabs });
    const isWaiting = isFirstLoading && loadingStatus;
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
        <GoodsListHeader hasBottom={hasBottom} />
        <GoodsListSortBar />
        <View style={{ flex: 1 }}>
          {initialEnd || loadingStatus ? (
            <GoodsListView choose={choose} />
          ) : (
            <LoadFailed onRetry={() => void props.init()} />
          )}
          {isWaiting && listView !== null && (
            <View pointerEvents="none" style={[StyleSheet.absoluteFill, { overflow: 'hidden' }]}>
              {listView ? <GoodsListSkeleton /> : <GoodsGridSkeleton />}
            </View>
          )}
          {tabName === 'goodsSort' && <GoodsListSortMenu />}
        </View>
        {/* Stays below the panel with all brands, so that nothing is lost when that one is left again. */}
        {(tabName === 'goodsFilter' || tabName === 'allBrand') && <GoodsListFilterDrawer hasBottom={hasBottom} />}
        {tabName === 'allBrand' && <GoodsListBrandIndex hasBottom={hasBottom} />}
        <GoodsListShareMenu />
        {chooser}
        {props.isMenuBoxFlag && props.menuList && (
          <HoverNavMenu menuList={props.menuList} changeShow={props.handClick} style={{ top: SEARCH_BAR_HEIGHT + 4 }} />
        )}
        {((isWaiting && listView === null) || isOpening) && <Loading />}
      </View>
    );
  },
);
