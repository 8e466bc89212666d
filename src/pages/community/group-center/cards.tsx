import { StyleSheet, View } from 'react-native';
import type { CommunityLeaderVO } from '~/api/records/community';
import type { CommunityLeaderStatisticsVO } from '~/api/records/unconfirmed';
import type { Destination } from '~/core/events/router';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { figure, fmoney } from '~/core/util/format';
import { gradient } from '~/tykit/gradient';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Card, Entry, Figure, More, Row } from '~/tykit/page/Card';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const open = (routeName: Destination['routeName']) => () => msg.emit('router: goToNext', { routeName } as Destination);

/** Entries to the leader's tasks, and his earnings. */
export const GroupCenterEntry = ({ leader: { assistFlag, balanceTotal } }: { leader: CommunityLeaderVO }) => (
  <Card>
    <Row>
      {assistFlag === 1 && (
        <Entry text="团购活动" picture="friends" perRow={3} onPress={open('CommunityGroupActivityList')} />
      )}
      <Entry text="核销" picture="coupon" perRow={3} onPress={open('ScanCode')} />
      <Entry text="订单管理" picture="receipt" perRow={3} onPress={open('CommunityOrderList')} />
    </Row>
    <View style={styles.account}>
      <LinearGradient {...gradient('#FFEEDB', '#FFDFC7')} style={StyleSheet.absoluteFill} />
      <Tap label="账户金额" reach={10} onPress={open('BalanceHome')} style={styles.amount}>
        <Text>账户金额：</Text>
        <Text style={{ fontWeight: '600' }}>￥{fmoney(balanceTotal)}</Text>
        <Icon name="next" size={12} />
      </Tap>
      <More text="立即提现" color={look.ink} onPress={open('BalanceCash')} />
    </View>
  </Card>
);

const figureNames: [keyof CommunityLeaderStatisticsVO, string][] = [
  ['assistOrderNum', '帮卖订单数'],
  ['assistOrderTotal', '帮卖订单金额'],
  ['commissionReceivedPickup', '服务佣金'],
  ['commissionReceivedAssist', '帮卖佣金'],
  ['pickupServiceOrderNum', '服务订单数'],
  ['pickupServiceOrderTotal', '服务订单金额'],
];

export const GroupCenterData = ({ figures }: { figures?: CommunityLeaderStatisticsVO }) => (
  <Card title="我的数据">
    <Row>
      {figureNames.map(([key, text]) => (
        <Figure
          key={key}
          text={text}
          value={String(figure(figures, (known) => known[key] || 0))}
          perRow={3}
          color={theme.getThemeColor()}
        />
      ))}
    </Row>
  </Card>
);

export const GroupCenterMember = ({ leader: { followNum, inviteNum } }: { leader: CommunityLeaderVO }) => (
  <Card title="我的团员">
    <Row>
      <Figure text="跟团人数" value={String(followNum || 0)} perRow={2} />
      <Figure text="拓客人数" value={String(inviteNum || 0)} perRow={2} />
    </Row>
  </Card>
);

const styles = StyleSheet.create({
  account: {
    height: 40,
    marginTop: 4,
    marginHorizontal: look.edge,
    marginBottom: 8,
    paddingHorizontal: look.edge,
    borderRadius: look.radius,
    overflow: 'hidden',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  amount: { flexDirection: 'row', alignItems: 'center' },
});
