import { DeviceEventEmitter } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { ListingKeys } from '~/tykit/biz/listing/ListingKeys';
import { PhotoSearchKey } from '~/tykit/biz/search/PhotoSearchKey';
import { AccessibilityLabel } from '~/tykit/constants';
import { SearchEntry } from '~/tykit/form/SearchField';
import { SearchBar } from '~/tykit/page/SearchBar';
import type { GoodsListStore } from '../store';

const openCategories = () => msg.emit('router: goToNext', { routeName: 'AllList' });

/** What is searched for, and how it is shown. A screen that is no tab always has a way back. */
export const GoodsListHeader = Relax<GoodsListStore, { hasBottom: boolean }>()(
  ['queryString', 'selectedCate', 'showGoBack'],
  ({ hasBottom, relaxProps: { queryString, selectedCate, showGoBack } }) => {
    const category = selectedCate.cateId ? selectedCate.cateName : undefined;
    const search = () => {
      // Named also when there are no words: an open search with some is another one.
      msg.emit('router: goToNext', { routeName: 'Search', queryString: queryString || undefined });
      // The search that led here may still be open.
      DeviceEventEmitter.emit('EventType', {});
    };
    return (
      <SearchBar hasBack={showGoBack || !hasBottom} style={{ paddingRight: 4 }}>
        <SearchEntry
          text={queryString || category}
          placeholder="搜索商品"
          id={AccessibilityLabel.GOODS_LIST.SEARCH}
          onPress={search}
        >
          <PhotoSearchKey />
        </SearchEntry>
        <ListingKeys onCategories={openCategories} />
      </SearchBar>
    );
  },
);
