import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { RUNNING, TO_COME } from '~/tykit/biz/community/signs';
import { Submit } from '~/tykit/buttons/Submit';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { notifyPickup } from '../actions';
import { detailMain } from '../constant';

const GREEN = ['#6BE653', '#00C25A'] as const;

/** Actions for the leader, from the start of the activity on. */
export function BottomBar() {
  const { activityStatus } = detailMain.use((state) => state.activityDetail) ?? {};
  const activityId = detailMain.use((state) => state.activityId);
  const isByLeader = detailMain.use((state) => state.isByLeader);
  if (!isByLeader || activityStatus === TO_COME) return null;
  return (
    <View style={styles.bar}>
      <Tap
        label="帮卖订单"
        onPress={() => msg.emit('router: goToNext', { routeName: 'CommunityOrderList', activityId })}
        style={styles.orders}
      >
        <Icon name="file" size={20} />
        <Text style={{ fontSize: 10, color: look.soft }}>帮卖订单</Text>
      </Tap>
      {activityStatus === RUNNING ? (
        <Submit
          text="转发帮卖"
          isLinear
          colors={GREEN}
          onClick={() => detailMain.set({ shareModalVisible: true })}
          boxStyle={styles.button}
          btnTextStyle={{ color: '#FFFFFF' }}
        />
      ) : (
        <Submit text="通知取货" isLinear onClick={() => notifyPickup(activityId)} boxStyle={styles.button} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingHorizontal: look.edge,
    paddingTop: 10,
    paddingBottom: 10 + device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    backgroundColor: look.card,
  },
  orders: { minWidth: 48, minHeight: 36, alignItems: 'center', justifyContent: 'center', gap: 2 },
  button: { flex: 1, width: undefined },
});
