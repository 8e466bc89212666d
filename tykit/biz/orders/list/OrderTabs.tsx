import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { TabKey } from './store';

interface OrderTabsProps {
  tabs: readonly (readonly [label: string, key: TabKey])[];
  active: TabKey | undefined;
  onPress: (key: TabKey) => void;
  /** By default a tab is as wide as its text. */
  tabWidth?: `${number}%`;
  /** Shown at the end of the row. */
  children?: ReactNode;
}

/** Tabs that filter orders by their next step. */
export function OrderTabs({ tabs, active, onPress, tabWidth, children }: OrderTabsProps) {
  const color = theme.getThemeColor();
  return (
    <View role="tablist" style={styles.bar}>
      {tabs.map(([label, key]) => (
        <Tap
          key={key}
          label={label}
          role="tab"
          reach={8}
          selected={key === active}
          onPress={() => onPress(key)}
          style={[styles.tab, { width: tabWidth }]}
        >
          <Text numberOfLines={1} style={key === active && { color, fontWeight: '500' }}>
            {label}
          </Text>
          <View style={[styles.mark, key === active && { backgroundColor: color }]} />
        </Tap>
      ))}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    height: 44,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    justifyContent: 'space-between',
    backgroundColor: look.card,
  },
  tab: { alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 4, width: 24, height: 3, borderRadius: 2 },
});
