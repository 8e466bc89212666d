import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { CustomerFundsStatisticsResponse } from '~/api/records/customers';
import type { PlainRoute } from '~/core/events/router';
import { alertFailure, heard } from '~/core/request/answer';
import { theme } from '~/core/theme';
import { fmoney } from '~/core/util/format';
import { withExtras } from '~/core/util/inTime';
import { wechat } from '~/platform/wechat';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { leaveForUserCentre } from '~/tykit/biz/account/userCentre';
import { gradient } from '~/tykit/gradient';
import { Icon, type IconName } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { LoadedPart } from '~/tykit/page/useLoaded';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const entries: readonly { icon: IconName; name: string; routeName: PlainRoute }[] = [
  { icon: 'wallet', name: '提现', routeName: 'BalanceCash' },
  { icon: 'list', name: '账户明细', routeName: 'CashAccountDetail' },
  { icon: 'time', name: '提现记录', routeName: 'BalanceCashRecord' },
];

/** The customer's balance in the mall, and the screens for it. */
export default function BalanceHome() {
  const load = async (shown?: { isSplit: boolean }) => {
    const [funds, gateway] = await withExtras(
      ask('GET /customer/funds/statistics'),
      ask('GET /ledgeraccount/checkGatewayOpen'),
    );
    return { ...funds, context: { ...funds.context, isSplit: heard(gateway, Boolean, Boolean(shown?.isSplit)) } };
  };
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="余额" changeColor />
      <LoadedPart load={load} refused={(answer) => alertFailure(answer, leaveForUserCentre)}>
        {({ isSplit, ...amounts }) => <BalanceSummaryPanel amounts={amounts} isSplit={isSplit} />}
      </LoadedPart>
    </View>
  );
}

interface BalanceSummaryPanelProps {
  amounts: CustomerFundsStatisticsResponse;
  /** Payments go through the gateway that splits them between sellers and pays this customer out automatically. */
  isSplit: boolean;
}

function BalanceSummaryPanel({ amounts, isSplit }: BalanceSummaryPanelProps) {
  const column = (label: string, value?: number) => (
    <View style={styles.column}>
      <Text style={styles.soft}>{label}</Text>
      <Text>{fmoney(value)}</Text>
    </View>
  );
  return (
    <ScrollView>
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band} />
      <View style={styles.card}>
        <Text style={styles.soft}>可提现余额（元）</Text>
        <Text style={[styles.total, { color: theme.getThemeColor() }]}>{fmoney(amounts.accountBalanceTotal)}</Text>
        {isSplit && (
          <Text
            numberOfLines={1}
            style={[styles.strip, { color: theme.getThemeColor(), backgroundColor: theme.getCurrentBackgroundAlpha() }]}
          >
            其中{fmoney(amounts.ledgerWithdrawAmount)}元为到期后将自动提现至银行卡
          </Text>
        )}
        <View style={{ flexDirection: 'row' }}>
          {column('待入账余额', amounts.blockedBalanceTotal)}
          {column('已提现余额', amounts.alreadyDrawAmount)}
          {isSplit ? column('已自动提现余额', amounts.ledgerAlreadyDrawAmount) : <View style={styles.column} />}
        </View>
      </View>
      <View style={styles.entries}>
        {entries
          .filter(({ routeName }) => routeName !== 'BalanceCash' || wechat.isInstalled())
          .map(({ icon, name, routeName }) => (
            <Tap key={name} label={name} onPress={() => dealNotLogin(routeName)} style={styles.entry}>
              <Icon name={icon} size={20} color={theme.getThemeColor()} />
              <Text style={{ flex: 1 }}>{name}</Text>
              <Icon name="next" size={14} color={look.soft} />
            </Tap>
          ))}
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    height: 90,
    borderBottomLeftRadius: 24,
    borderBottomRightRadius: 24,
  },
  card: { margin: look.edge, padding: 16, gap: 12, borderRadius: look.radius, backgroundColor: look.card },
  total: { fontSize: 32, fontWeight: 'bold' },
  strip: { padding: 8, borderRadius: 4, fontSize: 12 },
  column: { flex: 1, gap: 4 },
  soft: { fontSize: 12, color: look.soft },
  entries: { marginHorizontal: look.edge, borderRadius: look.radius, overflow: 'hidden', backgroundColor: look.card },
  entry: { height: 52, paddingHorizontal: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
});
