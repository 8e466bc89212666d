import { StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import type { OrderListStore, TabKey } from '../store';

const tabs: readonly (readonly [label: string, key: TabKey])[] = [
  ['全部订单', ''],
  ['待付款', 'payState-NOT_PAID'],
  ['待发货', 'flowState-AUDIT'],
  ['待收货', 'flowState-DELIVERED'],
  ['待评价', 'flowState-COMPLETED'],
];

/** What the orders wait for. Reviews have a screen of their own. */
export const TabBar = Relax<OrderListStore>()(
  { active: 'key', showCateMask: 'showCateMask', tapTab: noop, changeCateMask: noop },
  ({ relaxProps: { active, showCateMask, tapTab, changeCateMask } }) => {
    const color = theme.getThemeColor();
    const press = (key: TabKey) =>
      key === 'flowState-COMPLETED' ? msg.emit('router: goToNext', { routeName: 'EvaluateCenter' }) : tapTab(key);
    return (
      <View style={styles.bar}>
        {tabs.map(([label, key]) => (
          <Tap
            key={key}
            label={label}
            role="tab"
            selected={key === active}
            onPress={() => press(key)}
            style={styles.tab}
          >
            <Text numberOfLines={1} style={key === active && { color, fontWeight: '500' }}>
              {label}
            </Text>
            <View style={[styles.mark, key === active && { backgroundColor: color }]} />
          </Tap>
        ))}
        <Tap label="其他订单" onPress={changeCateMask} style={styles.more}>
          <Icon name={showCateMask ? 'up' : 'down'} size={16} color={showCateMask ? color : look.soft} />
        </Tap>
      </View>
    );
  },
);

const styles = StyleSheet.create({
  bar: { height: 44, flexDirection: 'row', backgroundColor: look.card },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  mark: { position: 'absolute', bottom: 4, width: 24, height: 3, borderRadius: 2 },
  more: { width: 40, alignItems: 'center', justifyContent: 'center' },
});
