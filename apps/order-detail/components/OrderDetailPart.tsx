import { StyleSheet } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { isIn } from '~/tykit/biz/orders/buttons';
import { NextDeliveryLine } from '~/tykit/biz/orders/NextDeliveryLine';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { CountDownText } from '~/tykit/countdown/CountDownText';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import type { OrderDetailStore } from '../store';

/** The state of the order. */
export const OrderDetailPart = Relax<OrderDetailStore>()(['detail', 'reload'], ({ relaxProps: { detail, reload } }) => {
  if (!detail) return null;
  const color = theme.getThemeTextColor();
  return (
    <LinearGradient {...gradient(...theme.getLinearColor())} style={styles.card}>
      <Text style={[styles.status, { color }]}>{getStatusDesc(detail)}</Text>
      {isPayable(detail) && (
        <Text style={{ fontSize: 12, color }}>
          请在{' '}
          <CountDownText
            showTimeDays
            until={detail.orderTimeOut}
            timeStyle={{ fontSize: 12, color }}
            overHandler={reload}
          />{' '}
          内完成支付，逾期自动取消
        </Text>
      )}
      {detail.tradeState.obsoleteReason && (
        <Text style={{ fontSize: 12, color }}>{detail.tradeState.obsoleteReason}</Text>
      )}
      <NextDeliveryLine order={detail} color={color} />
    </LinearGradient>
  );
});

const isPayable = (order: TradeVO) =>
  Boolean(order.orderTimeOut) && isIn(order, 'AUDIT NOT_PAID', 'GROUPON NOT_PAID', 'WAIT_PAY_EARNEST NOT_PAID');

const styles = StyleSheet.create({
  card: { marginHorizontal: look.edge, marginTop: look.gap, padding: look.edge, gap: 6, borderRadius: look.radius },
  status: { fontSize: 18, fontWeight: '500' },
});
