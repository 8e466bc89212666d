import { useMemo, useState } from 'react';
import { DeviceEventEmitter, StatusBar, View } from 'react-native';
import type { StoreVO } from '~/api/records/stores';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { StoreRow } from '~/tykit/biz/stores/StoreRow';
import { SearchEntry } from '~/tykit/form/SearchField';
import { Icon } from '~/tykit/Icon';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { SearchBar } from '~/tykit/page/SearchBar';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Tap } from '~/tykit/Tap';
import { NO_DRAFT, StoreFilterPanel } from './components/StoreFilterPanel';
import { NO_FILTER } from './regions';

const renderRow = (store: StoreVO) => <StoreRow store={store} />;
const renderEmpty = () => <TYEmpty desc="没有搜到任何店铺～" />;

/** The stores that match a search. */
export default function StoreList({ route: { params } }: ScreenProps<'StoreList'>) {
  const [keywords] = useState(params.queryString ?? '');
  const [filter, setFilter] = useState(NO_FILTER);
  const [draft, setDraft] = useState(NO_DRAFT);
  const [isOpen, setOpen] = useState(false);
  const question = useMemo(
    () => ({ keywords, companyType: filter.companyType, allAreaIds: [...filter.provinceIds, ...filter.cityIds] }),
    [keywords, filter],
  );
  const search = () => {
    msg.emit('router: goToNext', { routeName: 'Search', queryString: keywords, key: 'supplier' });
    // The search screen may still be open: it then takes over these words.
    DeviceEventEmitter.emit('EventType', {});
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.card }}>
      <StatusBar translucent backgroundColor="transparent" barStyle="dark-content" />
      <SearchBar hasBack>
        <SearchEntry text={keywords} placeholder="搜索店铺" onPress={search} />
        <Tap
          label="筛选"
          onPress={() => setOpen(true)}
          style={{ width: 40, height: 40, marginRight: -8, alignItems: 'center', justifyContent: 'center' }}
        >
          <Icon name="filter" />
        </Tap>
      </SearchBar>
      <TyListView url="/stores" params={question} keyProps="storeId" renderRow={renderRow} renderEmpty={renderEmpty} />
      {isOpen && (
        <StoreFilterPanel
          draft={draft}
          onChange={setDraft}
          onApply={(applied) => {
            setFilter(applied);
            setOpen(false);
          }}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}
