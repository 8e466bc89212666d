import { StyleSheet, View } from 'react-native';
import { Chip } from '../buttons/Chip';
import { gradient } from '../gradient';
import { Icon } from '../Icon';
import { LinearGradient } from '../LinearGradient';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { DropPanel } from './DropPanel';
import { LineTabs } from './LineTabs';

interface Choice {
  names: readonly string[];
  /** The index of the chosen category. */
  active: number;
  onChange: (at: number) => void;
}

interface CateTabsProps extends Choice {
  /** All categories are shown at once, in a `CatePanel`. */
  isOpen: boolean;
  onToggle: () => void;
}

/** Categories in one row, with a button that shows all of them. */
export const CateTabs = ({ names, isOpen, onToggle, ...choice }: CateTabsProps) => (
  <View style={styles.bar}>
    <View style={{ flex: 1 }}>
      <LineTabs scrolls tabs={names} {...choice} />
      <View pointerEvents="none" style={styles.fade}>
        <LinearGradient {...gradient('rgba(255, 255, 255, 0)', look.card)} style={StyleSheet.absoluteFill} />
      </View>
    </View>
    <Tap label="全部" selected={isOpen} onPress={onToggle} style={styles.all}>
      <Text style={isOpen && { fontWeight: '500' }}>全部</Text>
      <Icon name={isOpen ? 'up' : 'down'} size={14} />
    </Tap>
  </View>
);

/** All categories, three to a row, in a panel below their bar. */
export const CatePanel = ({ names, active, onChange, onClose }: Choice & { onClose: () => void }) => (
  <DropPanel title="全部分类" onClose={onClose}>
    <View style={styles.grid}>
      {names.map((name, at) => (
        <View key={name} style={styles.cell}>
          <Chip text={name} isChosen={at === active} onPress={() => onChange(at)} />
        </View>
      ))}
    </View>
  </DropPanel>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', backgroundColor: look.card },
  fade: { position: 'absolute', top: 0, right: 0, bottom: 0, width: 40 },
  all: { height: 44, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: 2 },
  grid: { padding: look.edge - 4, paddingBottom: 0, flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '33.33%', padding: 4 },
});
