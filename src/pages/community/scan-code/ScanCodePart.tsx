import { StyleSheet, View } from 'react-native';
import type { TradeVO } from '../../../../api/records/trade';
import { addZero } from '../../../../core/util/format';
import { cards } from '../../../../tykit/biz/orders/cards';
import { ListedLine } from '../../../../tykit/biz/orders/ListedLine';
import { OperationButton } from '../../../../tykit/biz/orders/OperationButton';
import { getStatusDesc } from '../../../../tykit/biz/orders/states';
import { BottomPanel } from '../../../../tykit/modal/BottomPanel';
import { Text } from '../../../../tykit/Text';

interface ScanCodePartProps {
  order: Partial<TradeVO>;
  onClose: () => void;
  onSubmit: () => Promise<void>;
}

/** The order that a pick-up code belongs to, before its goods are handed out. */
export function ScanCodePart({ order, onClose, onSubmit }: ScanCodePartProps) {
  const { consignee, tradeItems = [] } = order;
  return (
    <BottomPanel
      title="提货订单"
      onClose={onClose}
      footer={
        <View style={styles.foot}>
          <OperationButton text="核销" size="large" isFilled onPress={onSubmit} />
        </View>
      }
    >
      <View style={{ gap: 12 }}>
        <View style={cards.line}>
          <Text numberOfLines={1} style={{ flex: 1 }}>
            取货人：{consignee?.name} {consignee?.phone}
          </Text>
          <Text>{getStatusDesc(order)}</Text>
        </View>
        {tradeItems.map((line, at) => (
          <ListedLine key={at} line={line} price={<Text>¥{addZero(line.price)}</Text>} count={`x${line.num ?? 0}`} />
        ))}
        <Text style={cards.soft}>订单编号：{order.id}</Text>
      </View>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({ foot: { alignItems: 'center' } });
