import { StyleSheet, View } from 'react-native';
import type { GrouponInstanceWithCustomerInfoVO } from '~/api/records/promotions';
import { theme } from '~/core/theme';
import { safeNameAndMobile } from '~/core/util/text';
import { DrawnButton } from '~/tykit/buttons/KitButton';
import { SlowTap } from '~/tykit/buttons/SlowTap';
import { CountDown } from '~/tykit/countdown/CountDown';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { GroupAvatar } from './GroupAvatar';

interface GrouponOpenGroupItemProps {
  group: GrouponInstanceWithCustomerInfoVO;
  action?: string;
  onJoin: (group: GrouponInstanceWithCustomerInfoVO) => unknown;
  /** Called when the group's time is over. */
  onEnd?: () => void;
}

export const missingIn = ({ grouponNum = 0, joinNum = 0 }: { grouponNum?: number; joinNum?: number }): number =>
  Math.max(0, grouponNum - joinNum);

/** A buying group that still needs members. */
export function GrouponOpenGroupItem({ group, action = '立即参团', onJoin, onEnd }: GrouponOpenGroupItemProps) {
  const { customerName, headimgurl, endTime } = group;
  return (
    <SlowTap label={`${safeNameAndMobile(customerName) ?? ''}的团`} onPress={() => onJoin(group)} style={styles.row}>
      <GroupAvatar src={headimgurl} size={40} />
      <View style={{ flex: 1, gap: 4 }}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={{ flex: 1 }}>
            {safeNameAndMobile(customerName)}
          </Text>
          <Text style={{ fontSize: 12 }}>
            还差<Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{missingIn(group)}</Text>人成团
          </Text>
        </View>
        <View style={styles.line}>
          <Text style={styles.note}>距结束</Text>
          <CountDown showTimeDays until={endTime} overHandler={onEnd} />
        </View>
      </View>
      <DrawnButton size="middle">{action}</DrawnButton>
    </SlowTap>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  note: { fontSize: 12, color: look.soft },
});
