import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { AccessibilityLabel } from '~/tykit/constants';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { SearchStore } from '../store';

const tabs = [
  { kind: 'goods', title: '商品', id: AccessibilityLabel.SEARCH.TAB_GOODS },
  { kind: 'supplier', title: '商家', id: AccessibilityLabel.SEARCH.TAB_SUPPLIER },
] as const;

export const SearchTabs = Relax<SearchStore>()(
  ['tabActive', { chosen: 'key' }],
  ({ relaxProps: { chosen, tabActive } }) => (
    <View role="tablist" style={styles.tabs}>
      {tabs.map(({ kind, title, id }) => {
        const isChosen = kind === chosen;
        return (
          <Tap
            key={kind}
            label={title}
            id={id}
            role="tab"
            selected={isChosen}
            onPress={() => tabActive(kind)}
            style={styles.tab}
          >
            <Text style={isChosen && { color: theme.getThemeColor(), fontWeight: '600' }}>{title}</Text>
            <View style={[styles.line, isChosen && { backgroundColor: theme.getThemeColor() }]} />
          </Tap>
        );
      })}
    </View>
  ),
);

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', justifyContent: 'space-around' },
  tab: { height: 44, paddingHorizontal: 24, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', bottom: 4, width: 24, height: 2, borderRadius: 1 },
});
