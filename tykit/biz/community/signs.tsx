import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Text } from '~/tykit/Text';

/** Values of an activity's `activityStatus`. */
export const [RUNNING, ENDED, TO_COME] = [0, 1, 2] as const;
export const ACTIVITY_STATUS: Record<number, string | undefined> = {
  [RUNNING]: '进行中',
  [ENDED]: '已结束',
  [TO_COME]: '未开始',
};

const grounds = [gradient(...theme.getLinearColor()), gradient('#E6E6E6', '#CCCCCC'), gradient('#FFD119', '#FFA200')];

export function ActivityStatus({ status }: { status?: number }) {
  const ground = grounds[status ?? -1];
  if (!ground) return null;
  return (
    <View style={styles.status}>
      <LinearGradient {...ground} style={StyleSheet.absoluteFill} />
      <Text style={styles.statusText}>{ACTIVITY_STATUS[status ?? -1]}</Text>
    </View>
  );
}

const ways = [
  { way: 0, name: '自提', color: '#FF6600', backgroundColor: 'rgba(255, 102, 0, 0.1)' },
  { way: 1, name: '快递', color: '#01C25B', backgroundColor: 'rgba(1, 194, 91, 0.1)' },
];

/** How an activity's goods reach the neighbours: by pick-up or by courier. */
export const DeliveryWays = ({ logisticsTypes = [] }: { logisticsTypes?: readonly number[] }) =>
  ways
    .filter(({ way }) => logisticsTypes.includes(way))
    .map(({ way, name, ...colors }) => (
      <Text key={way} style={[styles.way, colors]}>
        {name}
      </Text>
    ));

const styles = StyleSheet.create({
  status: {
    width: 48,
    height: 20,
    borderRadius: 4,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  statusText: { fontSize: 12, lineHeight: 16, color: '#FFFFFF' },
  way: { paddingHorizontal: 4, borderRadius: 2, fontSize: 12, lineHeight: 18 },
});
