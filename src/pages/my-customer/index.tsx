import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { figure } from '~/core/util/format';
import { dealNotLogin } from '~/tykit/biz/account/loggedIn';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { HeaderPill } from '~/tykit/page/HeaderPill';
import { LineTabs } from '~/tykit/page/LineTabs';
import { Text } from '~/tykit/Text';
import { lists } from './lists';

const tabs = [
  ['1', '邀新人数'],
  ['2', '有效邀新'],
  ['3', '我的顾客'],
] as const;

/** Customers whom a distributor has invited, and those who buy through him. */
export default function MyCustomer({ route }: ScreenProps<'MyCustomer'>) {
  const at = Math.max(
    0,
    tabs.findIndex(([tab]) => tab === String(route.params.tab)),
  );
  const [tab, label] = tabs[at] ?? tabs[0];
  /** The number of customers in each tab's list. */
  const [totals, setTotals] = useState<Partial<Record<typeof tab, number>>>({});
  const List = lists[tab];
  const color = theme.getThemeTextColor();
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header
        title="我的用户"
        renderRight={() => <HeaderPill text="排行榜" onPress={() => dealNotLogin('SalesRank')} />}
      />
      <LineTabs
        tabs={tabs.map(([, name]) => name)}
        active={at}
        onChange={(next) => msg.emit('router: setParams', { tab: tabs[next]?.[0] })}
      />
      <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.band}>
        <Text style={{ fontSize: 12, color }}>{label}</Text>
        <Text style={[styles.total, { color }]}>{figure(totals[tab])}</Text>
      </LinearGradient>
      <List key={tab} onTotal={(total) => setTotals((all) => ({ ...all, [tab]: total }))} />
    </View>
  );
}

const styles = StyleSheet.create({
  band: { height: 84, alignItems: 'center', justifyContent: 'center', gap: 4 },
  total: { fontSize: 24, fontWeight: '600' },
});
