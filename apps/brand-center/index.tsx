import { useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { GoodsBrandVO } from '~/api/records/discovery';
import { RECOMMENDED_BRANDS } from '~/tykit/biz/goods/brands';
import { SearchField } from '~/tykit/form/SearchField';
import { GroupedList } from '~/tykit/list/GroupedList';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { useLoaded } from '~/tykit/page/useLoaded';
import { usePulled } from '~/tykit/page/usePull';
import { BrandRow, ROW_HEIGHT } from './BrandRow';
import { groupsOf } from './groups';

const renderBrand = (brand: GoodsBrandVO) => <BrandRow key={brand.brandId} {...brand} />;

/** Every brand of the mall, by its initial. */
export default function BrandCenter() {
  const [searchText, setSearchText] = useState('');
  /** The text of the last search: the field may already hold another one. */
  const likeBrandName = useRef('');
  const { standIn, context, renew } = useLoaded(() =>
    ask('GET /goods/brandCenter?likeBrandName', { likeBrandName: likeBrandName.current }),
  );
  const groups = useMemo(() => context && groupsOf(context), [context]);
  /** Searches, too: the brands on show stay until the new ones have loaded. */
  const pulled = usePulled(renew);
  const search = () => {
    likeBrandName.current = searchText;
    pulled.onRefresh();
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="品牌中心" />
      <View style={styles.search}>
        <SearchField placeholder="搜索品牌" value={searchText} onChangeText={setSearchText} onSearch={search} />
      </View>
      {standIn}
      {groups?.length === 0 && <TYEmpty emptyImg="shop" desc="没有搜索到任何品牌" />}
      {groups && groups.length > 0 && (
        <GroupedList
          groups={groups}
          rowHeight={ROW_HEIGHT}
          renderRow={renderBrand}
          lead={RECOMMENDED_BRANDS}
          {...pulled}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { height: 42, paddingHorizontal: look.edge, flexDirection: 'row', backgroundColor: look.card },
});
