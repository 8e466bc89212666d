import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { msg, tip } from '~/core/msg';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { Text } from '~/tykit/Text';

/** Orders that are paid by a transfer: they stand, and wait for it. */
export default function OrderResultsScreen({ route }: ScreenProps<'OrderResults'>) {
  const { results } = route.params;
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
        {results?.map(({ tid, price }) => (
          <View key={tid} style={styles.card}>
            <View style={{ flex: 1, gap: 4 }}>
              <Text style={styles.soft}>{tid}</Text>
              <Text style={{ fontSize: 16, fontWeight: '500' }}>¥{addZero(price)}</Text>
            </View>
            <KitButton
              size="middle"
              type="greyLine"
              onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: tid })}
            >
              查看订单
            </KitButton>
            <KitButton
              size="middle"
              type="primaryLine"
              onPress={() => msg.emit('router: goToNext', { routeName: 'FillPayment', tid })}
            >
              填写付款单
            </KitButton>
          </View>
        ))}
      </ScrollView>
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
});
