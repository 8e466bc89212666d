import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { SideRow } from '../list/SideRow';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

interface LineTabsProps {
  tabs: readonly string[];
  /** The index of the tab in front. */
  active: number;
  onChange: (at: number) => void;
  /** For more tabs than fit: they scroll sideways. */
  scrolls?: boolean;
  /** The tabs lie on the theme colour. */
  isOnTheme?: boolean;
}

/** With more tabs than this in a row, the letters are smaller. */
const MOST = 5;

/** Tabs across the screen, with the one in front underlined. */
export function LineTabs({ tabs, active, onChange, scrolls, isOnTheme }: LineTabsProps) {
  const color = isOnTheme ? theme.getThemeTextColor() : theme.getThemeColor();
  const drawn = tabs.map((text, at) => (
    <Tap
      key={text}
      label={text}
      role="tab"
      selected={at === active}
      onPress={() => onChange(at)}
      style={[styles.tab, scrolls ? styles.wide : { flex: 1 }]}
    >
      <Text
        numberOfLines={1}
        style={[
          !scrolls && tabs.length > MOST && { fontSize: 12 },
          isOnTheme && { color, opacity: 0.8 },
          at === active && { color, opacity: 1, fontWeight: '500' },
        ]}
      >
        {text}
      </Text>
      <View style={[styles.line, at === active && { backgroundColor: color }]} />
    </Tap>
  ));
  return (
    <View role="tablist" style={[styles.bar, !isOnTheme && { backgroundColor: look.card }]}>
      {scrolls ? (
        <SideRow isCentred chosen={active}>
          {drawn}
        </SideRow>
      ) : (
        drawn
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { height: 44, flexDirection: 'row' },
  tab: { alignItems: 'center', justifyContent: 'center' },
  wide: { height: 44, paddingHorizontal: look.edge },
  line: { position: 'absolute', bottom: 4, width: 24, height: 3, borderRadius: 2 },
});
