import type { ReactNode } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { look } from '~/tykit/look';
import { Loading } from '~/tykit/page/Loading';
import { SEARCH_BAR_HEIGHT } from '~/tykit/page/SearchBar';
import { GoodsGridSkeleton } from '~/tykit/skeleton/GoodsGridSkeleton';
import { GoodsListSkeleton } from '~/tykit/skeleton/GoodsListSkeleton';
import { useChooser } from '../choose/useChooser';
import { HoverNavMenu } from '../goods/HoverNavMenu';
import { GoodsListShareMenu } from './GoodsListShareMenu';
import { GoodsListView, type GoodsListViewProps } from './GoodsListView';
import { GoodsListSortBar, GoodsListSortMenu } from './Sorting';
import type { ListingStore } from './store';

interface ListingProps extends Omit<GoodsListViewProps, 'choose'> {
  /** The search bar. */
  header: ReactNode;
  hasFilter?: boolean;
  /** Replaces the usual sort bar and menu: the bar, and the menus that open below it. */
  sorting?: { bar: ReactNode; menus: ReactNode };
  /** The chooser also offers to buy the goods at once. */
  isPay?: boolean;
  /** Called when the chooser for the cart opens and when it closes. */
  onChooser?: (isVisible: boolean) => void;
  /** Panels that lie over the list. */
  children?: ReactNode;
}

/** A list of goods with the bars, menus and panels around it. */
export const Listing = Relax<ListingStore, ListingProps>()(
  ['tabName', 'listView', 'isFirstLoading', 'loadingStatus', 'isMenuBoxFlag', 'menuList', 'handClick'],
  ({ header, hasFilter, sorting, isPay, onChooser, children, relaxProps, ...results }) => {
    const { tabName, listView, isFirstLoading, loadingStatus, menuList } = relaxProps;
    const { choose, chooser, isOpening } = useChooser({ isGoodsList: true, isPay, onVisible: onChooser });
    const isWaiting = isFirstLoading && loadingStatus;
    return (
      <View style={{ flex: 1, backgroundColor: look.card }}>
        <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
        {header}
        {sorting?.bar ?? <GoodsListSortBar hasFilter={hasFilter} />}
        <View style={{ flex: 1 }}>
          <GoodsListView {...results} choose={choose} />
          {isWaiting && listView !== null && (
            <View pointerEvents="none" style={[StyleSheet.absoluteFill, { overflow: 'hidden' }]}>
              {listView ? <GoodsListSkeleton /> : <GoodsGridSkeleton />}
            </View>
          )}
          {sorting ? sorting.menus : tabName === 'goodsSort' && <GoodsListSortMenu />}
        </View>
        {children}
        <GoodsListShareMenu />
        {chooser}
        {relaxProps.isMenuBoxFlag && menuList && (
          <HoverNavMenu menuList={menuList} changeShow={relaxProps.handClick} style={{ top: SEARCH_BAR_HEIGHT + 4 }} />
        )}
        {((isWaiting && listView === null) || isOpening) && <Loading />}
      </View>
    );
  },
);
