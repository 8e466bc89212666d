import { View } from 'react-native';
import type { TradeVO } from '~/api/records/trade';
import { noop } from '~/core/noop';
import { addZero } from '~/core/util/format';
import { FetchedBy } from '~/tykit/biz/orders/FetchedBy';
import { ListedLine } from '~/tykit/biz/orders/ListedLine';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { KitButton } from '~/tykit/buttons/KitButton';
import { useClickGuard } from '~/tykit/buttons/useClickGuard';
import { cards } from '~/tykit/cards';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';

interface ScanCodePartProps {
  order: Partial<TradeVO>;
  onClose: () => void;
  onSubmit: () => Promise<void>;
}

/** The order of a pick-up code, shown before its goods are handed out. */
export function ScanCodePart({ order, onClose, onSubmit }: ScanCodePartProps) {
  const { busy, press } = useClickGuard(onSubmit);
  const { consignee, tradeItems = [] } = order;
  return (
    <BottomPanel
      title="提货订单"
      // Stays open until the server has answered, so that the answer can't be taken for another order's.
      onClose={busy ? noop : onClose}
      footer={
        <KitButton type="primary" size="long" disabled={busy} onPress={() => press()}>
          核销
        </KitButton>
      }
    >
      <View style={{ gap: 12 }}>
        <View style={cards.line}>
          <FetchedBy consignee={consignee} style={{ flex: 1 }} />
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
