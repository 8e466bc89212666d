import { StyleSheet, View } from 'react-native';
import type { InviteCustomerRecordVO } from '~/api/records/distribution';
import { theme } from '~/core/theme';
import { formatDay } from '~/core/util/date';
import { safeNameAndMobile } from '~/core/util/text';
import { Avatar } from '~/tykit/image/Avatar';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';

interface FriendRowProps {
  face?: string;
  name?: string;
  orderNum?: number;
  /** In yuan, as the server sends it. */
  amount?: number;
  amountName?: string;
  /** Label of the time, for instance "注册时间". */
  timeName: string;
  time?: string;
}

/** A friend who was invited by the customer, and his purchases since. */
export function FriendRow({
  face,
  name,
  orderNum = 0,
  amount = 0,
  amountName = '累计消费 ',
  timeName,
  time,
}: FriendRowProps) {
  const figure = (value: number) => <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>{value}</Text>;
  return (
    <View style={styles.row}>
      <Avatar src={face} size={48} />
      <View style={{ flex: 1, gap: 6 }}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={{ flex: 1 }}>
            {safeNameAndMobile(name)}
          </Text>
          <Text style={styles.soft}>已购买 {figure(orderNum)} 单</Text>
        </View>
        {/* On narrow phones the time wraps to a line of its own, so that the amount isn't cut. */}
        <View style={[styles.line, styles.facts]}>
          <Text style={styles.soft}>
            {amountName}
            {figure(amount)}
          </Text>
          <Text style={styles.soft}>
            {timeName}：{time && formatDay(time)}
          </Text>
        </View>
      </View>
    </View>
  );
}

/** A friend who has registered through the customer's invitation. */
export const InvitedRow = ({ row, amountName }: { row: InviteCustomerRecordVO; amountName?: string }) => (
  <FriendRow
    face={row.invitedNewCustomerHeadImg}
    name={row.invitedNewCustomerName || row.invitedNewCustomerAccount}
    orderNum={row.orderNum}
    amount={row.amount}
    amountName={amountName}
    timeName="注册时间"
    time={row.registerTime}
  />
);

const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    paddingVertical: 10,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: look.edge,
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  line: { flexDirection: 'row', alignItems: 'center', gap: look.gap },
  facts: { flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 4 },
  soft: { fontSize: 12, color: look.soft },
});
