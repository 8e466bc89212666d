import { View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { SearchField } from '../../../tykit/form/SearchField';
import { look } from '../../../tykit/look';
import type { BrandCenterStore } from '../store';

export const SearchBox = Relax<BrandCenterStore>()(
  { text: 'searchText', searchText: noop, init: noop },
  ({ relaxProps: { text, searchText, init } }) => (
    <View style={{ height: 42, paddingHorizontal: look.edge, flexDirection: 'row', backgroundColor: look.card }}>
      <SearchField placeholder="搜索品牌" value={text} onChangeText={searchText} onSearch={() => void init()} />
    </View>
  ),
);
