import { View } from 'react-native';
import type { PointsTradeVO } from '~/api/records/membership';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { SelfSalesLabel } from '~/tykit/biz/labels/SelfSalesLabel';
import { ListedLine } from '~/tykit/biz/orders/ListedLine';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { PointsText } from '~/tykit/biz/points/PointsText';
import { PointsOrderOperations } from '~/tykit/biz/pointsOrders/PointsOrderOperations';
import { cards } from '~/tykit/cards';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** Goods that were exchanged for points. */
export function PointsOrderItem({ item, reload }: { item: PointsTradeVO; reload: () => unknown }) {
  const { id = '', supplier, tradeItems = [], tradePrice } = item;
  return (
    <View style={cards.card}>
      <Tap
        label="订单"
        id={`order-${id}`}
        onPress={() => msg.emit('router: goToNext', { routeName: 'PointsOrderDetail', oId: id })}
        style={{ gap: look.gap }}
      >
        <View style={cards.line}>
          {supplier?.isSelf && <SelfSalesLabel />}
          <Text numberOfLines={1} style={{ flex: 1, fontWeight: '500' }}>
            {supplier?.storeName}
          </Text>
          <Text style={{ color: theme.getThemeColor() }}>{getStatusDesc(item)}</Text>
        </View>
        {tradeItems.map((line, at) => (
          <ListedLine key={at} line={line} price={<PointsText points={line.points} />} count={`x${line.num ?? 0}`} />
        ))}
        <View style={[cards.line, { justifyContent: 'flex-end' }]}>
          <Text style={{ fontSize: 12 }}>合计</Text>
          <PointsText points={tradePrice.points} size={18} />
        </View>
      </Tap>
      <PointsOrderOperations order={item} reload={reload} />
    </View>
  );
}
