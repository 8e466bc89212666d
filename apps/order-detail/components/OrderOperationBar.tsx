import { StyleSheet, View } from 'react-native';
import { serverNow } from '~/api/serverClock';
import { Relax } from '~/core/state/store';
import { device } from '~/platform/device';
import { offersReturn } from '~/tykit/biz/orders/buttons';
import { OperationButton } from '~/tykit/biz/orders/OperationButton';
import { look } from '~/tykit/look';
import { tailPhase } from '../operations';
import { operationsQL } from '../state';
import type { OrderDetailStore } from '../store';
import { TailPayment } from './TailPayment';

const FILLED = ['去付款', '支付定金', '核销'];

/** The buttons for the whole order, at the foot of the screen. */
export const OrderOperationBar = Relax<OrderDetailStore>()(
  ['detail', 'operate', { loading: 'loadingVisible', operations: operationsQL }],
  ({ relaxProps: { detail, loading, operations, operate } }) => {
    if (!detail) return null;
    const isOver = tailPhase(detail.tradeState, serverNow()) === 'over';
    const available = operations.available.filter(
      (text) => !(text === '退货退款' && !offersReturn(detail)) && !(text === '支付尾款' && isOver),
    );
    if (!available.length) return null;
    return (
      <View pointerEvents={loading ? 'none' : 'auto'} style={[styles.bar, loading && { opacity: 0.6 }]}>
        {available.map((text) =>
          text === '支付尾款' ? (
            <TailPayment key={text} isAlone={available.length === 1} />
          ) : (
            <OperationButton
              key={text}
              text={text}
              size={available.length > 3 ? 'middle' : 'large'}
              isFilled={FILLED.includes(text)}
              onPress={() => operate(text)}
            />
          ),
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  bar: {
    paddingTop: 10,
    paddingBottom: device.insets.bottom + 10,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: look.gap,
    backgroundColor: look.card,
  },
});
