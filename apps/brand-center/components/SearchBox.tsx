import { View } from 'react-native';
import { Relax } from '~/core/state/store';
import { SearchField } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import type { BrandCenterStore } from '../store';

export const SearchBox = Relax<BrandCenterStore>()(
  ['searchText', 'set', 'init'],
  ({ relaxProps: { searchText, set, init } }) => (
    <View style={{ height: 42, paddingHorizontal: look.edge, flexDirection: 'row', backgroundColor: look.card }}>
      <SearchField
        placeholder="搜索品牌"
        value={searchText}
        onChangeText={(text) => set({ searchText: text })}
        onSearch={() => void init()}
      />
    </View>
  ),
);
