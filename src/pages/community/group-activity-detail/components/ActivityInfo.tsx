import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { theme } from '~/core/theme';
import { ActivityStatus, DeliveryWays, RUNNING, TO_COME } from '~/tykit/biz/community/signs';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { detailMain } from '../constant';
import { countDownText } from '../countDown';

/** The activity's name, state and number of orders. */
export function ActivityInfo() {
  const activity = detailMain.use((state) => state.activityDetail);
  const total = detailMain.use((state) => (state.isByLeader ? state.total : undefined));
  if (!activity) return null;
  const { activityName, description, activityStatus, logisticsTypes } = activity;
  return (
    <View style={styles.block}>
      <View style={styles.ways}>
        <DeliveryWays logisticsTypes={logisticsTypes} />
      </View>
      <Text style={styles.name}>{activityName}</Text>
      {description ? <Text style={styles.description}>{description}</Text> : null}
      <View style={styles.foot}>
        <ActivityStatus status={activityStatus} />
        <Text style={{ flex: 1, color: activityStatus === RUNNING ? theme.getThemeColor() : look.soft }}>
          {countDownText(activity, serverNow())}
        </Text>
        {activityStatus !== TO_COME && total !== undefined && <Text style={{ color: look.soft }}>{total}次跟团</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { padding: look.edge, gap: look.gap, backgroundColor: look.card },
  ways: { flexDirection: 'row', gap: 4 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '500' },
  description: { fontSize: 14, lineHeight: 20 },
  foot: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
});
