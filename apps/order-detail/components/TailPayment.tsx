import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { OperationButton } from '~/tykit/biz/orders/OperationButton';
import { cards } from '~/tykit/cards';
import { CountDownText } from '~/tykit/countdown/CountDownText';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { tailPhase } from '../operations';
import type { OrderDetailStore } from '../store';

/** Restarts this screen, even if another one is in front. */
const startAgain = () => msg.emit('router: refreshRoute', { routeName: 'OrderDetail' });

/** The payment of the rest of a deposit sale, with a countdown to its start or its end. */
export const TailPayment = Relax<OrderDetailStore, { isAlone: boolean }>()(
  ['detail', 'isLakalaPayment', 'operate'],
  ({ isAlone, relaxProps: { detail, isLakalaPayment, operate } }) => {
    const { tailStartTime, tailEndTime } = detail?.tradeState ?? {};
    if (tailPhase({ tailStartTime, tailEndTime }, serverNow()) === 'before') {
      return (
        <View style={styles.wait}>
          <CountDownText until={tailStartTime} showTimeDays overHandler={startAgain} />
          <Text style={{ fontSize: 12, color: '#FFFFFF' }}>后支付尾款</Text>
        </View>
      );
    }
    const color = theme.getThemeColor();
    return (
      <>
        <View style={{ flexShrink: 1, alignItems: 'flex-end' }}>
          {tailEndTime && (
            <View style={isAlone && cards.line}>
              <CountDownText until={tailEndTime} showTimeDays overHandler={startAgain} timeStyle={{ color }} />
              <Text style={cards.soft}>后关闭尾款支付通道</Text>
            </View>
          )}
          {isLakalaPayment && (
            <Text style={cards.soft}>
              仅支持
              <Text style={{ fontSize: 12, color }}>{detail?.payWay === 'LAKALA' ? '微信、支付宝' : '授信、余额'}</Text>
              支付
            </Text>
          )}
        </View>
        <OperationButton text="支付尾款" size="large" isFilled onPress={() => operate('支付尾款')} />
      </>
    );
  },
);

const styles = StyleSheet.create({
  wait: {
    height: 36,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    borderRadius: 18,
    backgroundColor: look.soft,
  },
});
