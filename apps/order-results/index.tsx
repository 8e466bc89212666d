import { useCallback, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ask } from '~/api/ask';
import type { TradeVO } from '~/api/records/trade';
import { msg, tip } from '~/core/msg';
import { succeeded } from '~/core/request/answer';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { awaitsMoney, getStatusDesc } from '~/tykit/biz/orders/states';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { useReturn } from '~/tykit/page/onReturn';
import { Text } from '~/tykit/Text';
import { Label } from '~/uilib/components/label';

type Placed = NonNullable<ScreenProps<'OrderResults'>['route']['params']['results']>;

/** The mall's record of each order. It is read at each return, since the buyer sends the slips one after the other. */
function useRecords(orders: Placed | undefined): Partial<Record<string, Partial<TradeVO>>> {
  const [records, setRecords] = useState<Record<string, Partial<TradeVO>>>({});
  const load = useCallback(async () => {
    for (const { tid } of orders ?? []) {
      const answer = await ask('GET /trade/:tid', { tid });
      if (succeeded(answer)) setRecords((before) => ({ ...before, [tid]: answer.context }));
    }
  }, [orders]);
  useEffect(() => void load(), [load]);
  useReturn(load);
  return records;
}

/** Lists new orders that are paid by transfer, with a button for each slip. */
export default function OrderResultsScreen({ route }: ScreenProps<'OrderResults'>) {
  const { results } = route.params;
  const records = useRecords(results);
  useEffect(() => {
    if (results?.length) return;
    tip('订单不存在');
    msg.emit('router: replace', { routeName: 'OrderList' });
  }, [results]);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="订单提交成功" />
      <ScrollView contentContainerStyle={{ padding: look.edge, gap: look.gap }}>
        <View style={styles.head}>
          <Icon name="checked" size={56} color={theme.getThemeColor()} />
          <Text style={{ fontSize: 18, fontWeight: '500' }}>订单提交成功</Text>
          <Text style={styles.soft}>请您线下付款后，填写付款单</Text>
        </View>
        {results?.map((order) => (
          <OrderRow key={order.tid} order={order} {...records[order.tid]} />
        ))}
      </ScrollView>
    </View>
  );
}

function OrderRow({ order: { tid, price }, tradeState, supplier }: { order: Placed[number] } & Partial<TradeVO>) {
  const isReported = tradeState?.payState === 'UNCONFIRMED';
  const button = (text: string, type: 'greyLine' | 'primaryLine', open: () => void) => (
    <KitButton size="middle" type={type} onPress={open}>
      {text}
    </KitButton>
  );
  return (
    <View style={styles.card}>
      <View style={{ flex: 1, gap: 4 }}>
        <View style={{ flexDirection: 'row' }}>
          <Label type="gold" name={supplier?.storeName || '门店'} />
        </View>
        <Text style={styles.soft}>{tid}</Text>
        <Text style={{ fontSize: 16, fontWeight: '500' }}>¥{addZero(price)}</Text>
      </View>
      {button('查看订单', 'greyLine', () => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: tid }))}
      {!tradeState || awaitsMoney({ tradeState }) ? (
        button('填写付款单', 'primaryLine', () => msg.emit('router: goToNext', { routeName: 'FillPayment', tid }))
      ) : (
        <Text style={styles.state}>{isReported ? '待确认' : getStatusDesc({ tradeState })}</Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  head: { paddingVertical: 24, alignItems: 'center', gap: 8 },
  card: {
    padding: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  soft: { fontSize: 12, color: look.soft },
  // As wide as the button that it replaces.
  state: { minWidth: 84, textAlign: 'center', fontSize: 12, color: look.soft },
});
