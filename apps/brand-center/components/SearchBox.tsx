import { StyleSheet, View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { TextInput } from '../../../tykit/Text';
import type { BrandCenterStore } from '../store';

export const SearchBox = Relax<BrandCenterStore>()(
  { text: 'searchText', searchText: noop, init: noop },
  ({ relaxProps: { text, searchText, init } }) => (
    <View style={styles.box}>
      <View style={styles.field}>
        <Icon name="search" size={16} color={look.soft} />
        <TextInput
          accessibilityLabel="搜索品牌"
          placeholder="搜索品牌"
          returnKeyType="search"
          maxLength={100}
          value={text}
          onChangeText={searchText}
          onSubmitEditing={() => void init()}
          style={styles.input}
        />
        {text !== '' && (
          <Tap label="清空" onPress={() => searchText('')} style={styles.clear}>
            <Icon name="clear" size={16} color={look.soft} />
          </Tap>
        )}
      </View>
    </View>
  ),
);

const styles = StyleSheet.create({
  box: { paddingHorizontal: look.edge, paddingBottom: 8, backgroundColor: look.card },
  field: {
    height: 36,
    paddingLeft: 12,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: look.muted,
  },
  input: { flex: 1, height: 36, marginLeft: 6 },
  clear: { width: 40, height: 36, alignItems: 'center', justifyContent: 'center' },
});
