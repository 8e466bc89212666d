import { StyleSheet, View } from 'react-native';
import type { PayingMemberRecordVO } from '~/api/records/membership';
import { theme } from '~/core/theme';
import { formatDate, formatDay } from '~/core/util/date';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/** The memberships that the customer has bought. */
export default function PayMemberBuyList() {
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="购买记录" />
      <TyListView
        url="/paymember/record"
        dataPropsName="context.payingMemberRecordVOPage.content"
        keyProps="recordId"
        pageSize={10}
        loadingStyle={{ flex: 1 }}
        renderEmpty={() => <TYEmpty emptyImg="receipt" desc="您暂时还没有购买记录哦" />}
        renderRow={(record) => <Purchase {...record} />}
      />
    </View>
  );
}

const PayingMemberLevelState = [
  ['生效中', theme.getThemeColor()],
  ['未生效', look.ink],
  ['已过期', look.soft],
  ['已退款', look.soft],
] as const;

function Purchase({ levelNickName = '', payNum = 0, levelState = -1, ...record }: PayingMemberRecordVO) {
  const { expirationDate, payTime, payAmount = 0 } = record;
  const [state, color] = PayingMemberLevelState[levelState] ?? [];
  return (
    <View style={styles.card}>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.title}>
          {levelNickName}·{payNum}个月
        </Text>
        <Text style={[styles.title, { color }]}>{state}</Text>
      </View>
      <Text style={styles.soft}>{expirationDate && `${formatDay(expirationDate)}到期`}</Text>
      <View style={styles.line}>
        <Text style={styles.soft}>支付时间：{payTime && formatDate(payTime)}</Text>
        <Text style={styles.soft}>实付：¥{payAmount}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: look.edge,
    marginTop: look.edge,
    padding: look.edge,
    gap: 8,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: look.gap },
  title: { fontSize: 16, fontWeight: '600' },
  soft: { fontSize: 12, color: look.soft },
});
