import { StyleSheet, View } from 'react-native';
import { theme } from '../../core/theme';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface LineTabsProps {
  tabs: readonly string[];
  /** The place of the tab in front. */
  active: number;
  onChange: (at: number) => void;
}

/** Tabs across the screen; the one in front is underlined. */
export function LineTabs({ tabs, active, onChange }: LineTabsProps) {
  const color = theme.getThemeColor();
  return (
    <View style={styles.bar}>
      {tabs.map((text, at) => (
        <Tap
          key={text}
          label={text}
          role="tab"
          selected={at === active}
          onPress={() => onChange(at)}
          style={styles.tab}
        >
          <Text style={at === active && { color, fontWeight: '500' }}>{text}</Text>
          <View style={[styles.line, at === active && { backgroundColor: color }]} />
        </Tap>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, flexDirection: 'row', backgroundColor: look.card },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', bottom: 4, width: 24, height: 3, borderRadius: 2 },
});
