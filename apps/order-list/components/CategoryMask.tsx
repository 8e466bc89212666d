import { Keyboard, Pressable, StyleSheet, View } from 'react-native';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { OrderListStore } from '../store';

const POINTS = '积分兑换订单';
const lists: readonly (readonly [label: string, to: Destination])[] = [
  [POINTS, { routeName: 'PointsOrderList' }],
  ['拼团订单', { routeName: 'GroupOrderList', payload: 1 }],
  ['历史订单', { routeName: 'OrderListHistory', payload: 1 }],
];

/** A menu of the special kinds of orders, which have lists of their own. */
export const CategoryMask = Relax<OrderListStore>()(
  ['showCateMask', 'pointsIsOpen', 'changeCateMask'],
  ({ relaxProps: { showCateMask, pointsIsOpen, changeCateMask } }) => {
    if (!showCateMask) return null;
    const open = (to: Destination) => {
      Keyboard.dismiss();
      changeCateMask();
      msg.emit('router: goToNext', to);
    };
    return (
      <Layer title="其他订单" onBack={changeCateMask}>
        <Pressable accessibilityLabel="关闭" onPress={changeCateMask} style={styles.veil} />
        <View style={styles.panel}>
          {lists.map(
            ([label, to]) =>
              (label !== POINTS || pointsIsOpen) && (
                <Tap key={label} label={label} reach={4} onPress={() => open(to)} style={styles.chip}>
                  <Text style={{ fontSize: 12 }}>{label}</Text>
                </Tap>
              ),
          )}
        </View>
      </Layer>
    );
  },
);

const styles = StyleSheet.create({
  veil: { ...StyleSheet.absoluteFill, backgroundColor: look.veil },
  panel: { padding: look.edge, flexDirection: 'row', flexWrap: 'wrap', gap: 10, backgroundColor: look.card },
  chip: { height: 32, paddingHorizontal: 16, borderRadius: 16, justifyContent: 'center', backgroundColor: look.muted },
});
