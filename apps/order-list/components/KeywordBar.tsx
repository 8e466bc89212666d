import { StyleSheet, View } from 'react-native';
import { session } from '~/core/session';
import { Relax } from '~/core/state/store';
import { SearchField } from '~/tykit/form/SearchField';
import { look } from '~/tykit/look';
import type { OrderListStore } from '../store';

export const KeywordBar = Relax<OrderListStore>()(
  ['keywords', 'handleQueryString', 'search'],
  ({ relaxProps: { keywords, handleQueryString, search } }) => (
    <View style={styles.bar}>
      <SearchField
        placeholder="输入商品名称搜索"
        autoFocus={session.keyBoardShow}
        value={keywords}
        onChangeText={handleQueryString}
        onSearch={search}
      />
    </View>
  ),
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', paddingHorizontal: look.edge, paddingVertical: 6, backgroundColor: look.card },
});
