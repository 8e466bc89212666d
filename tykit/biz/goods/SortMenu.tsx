import { StyleSheet } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { DropPanel } from '~/tykit/page/DropPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Arrows } from './SortBar';
import { type SortName, type SortType, sortNames } from './sort';

interface SortMenuProps {
  type: SortName;
  /** The mall shows evaluations. */
  isShow?: boolean;
  /** The orders to choose from, if not the usual ones. */
  orders?: readonly SortName[];
  /** The direction of the chosen order. Only the orders in `turning` have one. */
  sort?: SortType['sort'];
  turning?: readonly SortName[];
  /** The name of the default order. */
  usual?: string;
  setSort: (type: SortName) => void;
  onClose: () => void;
}

const ORDERS: SortName[] = ['default', 'dateTime', 'evaluateNum', 'praise', 'collection'];
const BY_EVALUATION: SortName[] = ['evaluateNum', 'praise'];

/** The menu of orders behind the sort bar's first tab. It covers the content below the bar. */
export function SortMenu({ type, isShow = false, setSort, onClose, ...props }: SortMenuProps) {
  const { orders = ORDERS.filter((order) => isShow || !BY_EVALUATION.includes(order)) } = props;
  const nameOf = (order: SortName) => (order === 'default' && props.usual) || sortNames[order];
  const color = theme.getThemeColor();
  return (
    <DropPanel title="排序" onClose={onClose}>
      {orders.map((order) => (
        <Tap
          key={order}
          label={nameOf(order)}
          role="radio"
          checked={order === type}
          onPress={() => setSort(order)}
          style={styles.order}
        >
          <Text style={order === type && { color }}>{nameOf(order)}</Text>
          {props.turning?.includes(order) ? (
            <Arrows sort={(order === type && props.sort) || ''} />
          ) : (
            order === type && <Icon name="check" size={16} color={color} />
          )}
        </Tap>
      ))}
    </DropPanel>
  );
}

const styles = StyleSheet.create({
  order: {
    height: 40,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
