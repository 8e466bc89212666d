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

/** The search field with the present words or category. Outside of the tabs there is always a back button. */
export const GoodsListHeader = Relax<GoodsListStore, { hasBottom: boolean }>()(
  ['queryString', 'selectedCate', 'showGoBack'],
  ({ hasBottom, relaxProps: { queryString, selectedCate, showGoBack } }) => {
    const category = selectedCate.cateId ? selectedCate.cateName : undefined;
    const search = () => {
      // The key is there even without words, so that an open search with other words is not reused.
      msg.emit('router: goToNext', { routeName: 'Search', queryString: queryString || undefined });
      // The search screen may still be open: it then takes over these words.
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
