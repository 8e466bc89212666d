import { Pressable, StyleSheet, View } from 'react-native';
import { theme } from '../../../core/theme';
import { Icon } from '../../Icon';
import { look } from '../../look';
import { useBackKey } from '../../page/useBackKey';
import { Tap } from '../../Tap';
import { Text } from '../../Text';
import { type SortName, sortNames } from './sort';

interface SortMenuProps {
  type: SortName;
  /** The mall shows evaluations. */
  isShow: boolean;
  setSort: (type: SortName) => void;
  onClose: () => void;
}

const ORDERS: SortName[] = ['default', 'dateTime', 'evaluateNum', 'praise', 'collection'];
const BY_EVALUATION: SortName[] = ['evaluateNum', 'praise'];

/** The orders behind the sort bar's first tab. It lies over what stands below the bar. */
export function SortMenu({ type, isShow, setSort, onClose }: SortMenuProps) {
  useBackKey(true, onClose);
  const color = theme.getThemeColor();
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: look.dim }]}>
      <Pressable testID="sort-mask" accessible={false} onPress={onClose} style={StyleSheet.absoluteFill} />
      <View style={styles.box}>
        {ORDERS.filter((order) => isShow || !BY_EVALUATION.includes(order)).map((order) => (
          <Tap
            key={order}
            label={sortNames[order]}
            role="radio"
            checked={order === type}
            onPress={() => setSort(order)}
            style={styles.order}
          >
            <Text style={order === type && { color }}>{sortNames[order]}</Text>
            {order === type && <Icon name="check" size={16} color={color} />}
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingBottom: 8, borderBottomLeftRadius: 12, borderBottomRightRadius: 12, backgroundColor: look.card },
  order: {
    height: 40,
    paddingHorizontal: 20,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
