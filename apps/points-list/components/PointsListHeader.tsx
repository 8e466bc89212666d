import { StyleSheet, View } from 'react-native';
import type { CustomerPointsExpireResponse } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { figure } from '~/core/util/format';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { PointsListStore } from '../store';

/** The balance, with a warning above it when points are about to expire. */
export const PointsListHeader = Relax<PointsListStore>()(
  ['pointsValue', 'willExpirePointsData', 'changeLayer'],
  ({ relaxProps: { pointsValue, willExpirePointsData, changeLayer } }) => {
    const color = theme.getThemeTextColor();
    return (
      <>
        <ExpiryWarning {...willExpirePointsData} />
        <LinearGradient colors={theme.getLinearColor()} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.card}>
          <View style={styles.row}>
            <Text style={{ color }}>当前积分</Text>
            <Tap label="积分规则" reach={10} onPress={changeLayer} style={[styles.rules, { borderColor: color }]}>
              <Text style={{ fontSize: 12, color }}>积分规则</Text>
            </Tap>
          </View>
          <Text numberOfLines={1} style={[styles.points, { color }]}>
            {figure(pointsValue)}
          </Text>
          <Tap
            label="积分商城"
            reach={4}
            onPress={() => msg.emit('router: goToNext', { routeName: 'PointsMall' })}
            style={[styles.mall, { backgroundColor: theme.getCurrentBackgroundAlpha() }]}
          >
            <Icon name="gift" size={16} color={theme.getThemeColor()} />
            <Text style={{ color: theme.getThemeColor() }}>积分商城</Text>
          </Tap>
        </LinearGradient>
      </>
    );
  },
);

function ExpiryWarning({ pointsExpireStatus, willExpirePoints = 0, pointsExpireDate }: CustomerPointsExpireResponse) {
  if (pointsExpireStatus !== 1 || willExpirePoints <= 0) return null;
  const color = theme.getThemeColor();
  return (
    <View style={[styles.warning, { backgroundColor: `${color}10` }]}>
      <Icon name="alert" size={16} color={color} />
      <Text style={{ flex: 1, fontSize: 12, color }}>
        您有<Text style={{ fontSize: 12, color, fontWeight: '700' }}>{willExpirePoints}</Text>
        {`积分，将于${pointsExpireDate ? formatDay(pointsExpireDate) : ''}过期，请提前使用`}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  warning: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: look.edge, paddingVertical: 10 },
  card: { margin: look.edge, padding: 16, borderRadius: look.radius },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  rules: { height: 24, paddingHorizontal: 10, borderRadius: 12, borderWidth: 1, justifyContent: 'center' },
  points: { fontSize: 28, fontWeight: '700', marginVertical: 8 },
  mall: {
    height: 36,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
  },
});
