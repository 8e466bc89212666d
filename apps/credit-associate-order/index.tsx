import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '~/core/routes';
import { theme } from '~/core/theme';
import { add } from '~/core/util/decimal';
import { addZero, figure } from '~/core/util/format';
import { device } from '~/platform/device';
import { CreditOrderCard } from '~/tykit/biz/credit/CreditOrderCard';
import { TyListView } from '~/tykit/list/TyListView';
import { look } from '~/tykit/look';
import { Header } from '~/tykit/page/Header';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';

/** The orders that a repayment settles. */
export default function CreditAssociateOrder({ route }: ScreenProps<'CreditAssociateOrder'>) {
  const { repayOrderCode = '' } = route.params;
  /** The repaid amounts by order number: coming back to the screen may renew only a part of the list. */
  const [prices, setPrices] = useState<Readonly<Record<string, number>>>();
  const total = prices && Object.values(prices).reduce(add, 0);
  return (
    <View style={{ flex: 1, backgroundColor: look.ground }}>
      <Header title="已关联订单" />
      <TyListView
        url="/credit/order/has-repaid-order"
        dataPropsName="context.content"
        params={{ repayOrderCode }}
        keyProps="orderNo"
        isOrder
        onDataReached={({ context }) => {
          if (!context) return;
          const page = (context.content ?? []).map(
            ({ orderNo = '', orderPrice = 0 }) => [orderNo, orderPrice] as const,
          );
          setPrices((before) => ({ ...before, ...Object.fromEntries(page) }));
        }}
        renderRow={(order) => <CreditOrderCard order={order} />}
        renderEmpty={() => <TYEmpty desc="暂无记录哦" imgStyle={{ width: 104, height: 104 }} />}
      />
      <View style={styles.bar}>
        <Text>还款金额：</Text>
        <Text style={{ fontSize: 16, fontWeight: '500', color: theme.getThemeColor() }}>
          ￥{figure(total, addZero)}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 48 + device.insets.bottom,
    paddingHorizontal: look.edge,
    paddingBottom: device.insets.bottom,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    backgroundColor: look.card,
  },
});
