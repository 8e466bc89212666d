import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { look } from '~/tykit/look';
import { OperationButton } from '../orders/OperationButton';
import { operate, operationsOf } from './operations';

interface PointsOrderOperationsProps {
  order: TradeVO;
  reload: () => unknown;
  style?: StyleProp<ViewStyle>;
}

/** The buttons of an order, if it has any. */
export function PointsOrderOperations({ order, reload, style }: PointsOrderOperationsProps) {
  const available = operationsOf(order);
  if (!available.length) return null;
  return (
    <View style={[styles.row, style]}>
      {available.map((text) => (
        <OperationButton key={text} text={text} onPress={() => operate(text, order, reload)} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: look.gap },
});
