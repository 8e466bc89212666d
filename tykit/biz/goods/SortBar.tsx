import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { type SortName, type SortType, sortNames } from './sort';

interface SortBarProps {
  sortType: SortType;
  /** The panel that is open. */
  open?: 'sort' | 'filter';
  setSort: (type: SortName) => void;
  /** Opens or closes the menu behind the first tab. */
  onMenu: () => void;
  /** Opens or closes the filters; absent if there are none. */
  onFilter?: () => void;
}

/** The bar with the orders of a list, and with the button to the filters. */
export function SortBar({ sortType: { type, sort }, open, setSort, onMenu, onFilter }: SortBarProps) {
  const color = theme.getThemeColor();
  const isInMenu = type !== 'salesNum' && type !== 'price';
  const name = sortNames[isInMenu ? type : 'default'];
  const paint = (isOn: boolean) => ({ color: isOn ? color : look.ink });
  return (
    <View style={styles.bar}>
      <Tap label={name} style={styles.tab} selected={isInMenu} onPress={onMenu}>
        <Text style={paint(isInMenu || open === 'sort')}>{name}</Text>
        <Icon
          name={open === 'sort' ? 'up' : 'down'}
          size={14}
          color={isInMenu || open === 'sort' ? color : look.soft}
        />
      </Tap>
      <Tap
        label={sortNames.salesNum}
        style={styles.tab}
        selected={type === 'salesNum'}
        onPress={() => setSort('salesNum')}
      >
        <Text style={paint(type === 'salesNum')}>{sortNames.salesNum}</Text>
      </Tap>
      <Tap label={sortNames.price} style={styles.tab} selected={type === 'price'} onPress={() => setSort('price')}>
        <Text style={paint(type === 'price')}>{sortNames.price}</Text>
        <Arrows sort={type === 'price' ? sort : ''} />
      </Tap>
      {onFilter && (
        <Tap label="筛选" style={[styles.tab, { gap: FUNNEL }]} selected={open === 'filter'} onPress={onFilter}>
          <Text style={paint(open === 'filter')}>筛选</Text>
          <Icon name="filter" size={14} color={open === 'filter' ? color : look.soft} />
        </Tap>
      )}
    </View>
  );
}

/** The gap before the funnel. Its icon fills the whole box, while the arrows leave some space in theirs. */
export const FUNNEL = 5;

/** Two arrows, for ascending and descending order. The present one is highlighted. */
export const Arrows = ({ sort }: Pick<SortType, 'sort'>) => (
  <View>
    <Arrow name="up" isOn={sort === 'asc'} />
    <Arrow name="down" isOn={sort === 'desc'} />
  </View>
);

const Arrow = ({ name, isOn }: { name: 'up' | 'down'; isOn: boolean }) => (
  <View style={{ height: 7, justifyContent: 'center' }}>
    <Icon name={name} size={11} color={isOn ? theme.getThemeColor() : look.faint} />
  </View>
);

const styles = StyleSheet.create({
  bar: { height: 40, flexDirection: 'row', backgroundColor: look.card },
  tab: { flex: 1, height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 2 },
});
