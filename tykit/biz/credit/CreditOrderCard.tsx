import { View } from 'react-native';
import type { CreditOrderVO } from '~/api/records/credit';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { cards } from '~/tykit/cards';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Pictures } from './Pictures';
import { stateOf } from './words';

/** An order that was bought on credit. */
export function CreditOrderCard({ order }: { order: CreditOrderVO }) {
  const { orderNo = '', urlList = [], goodsNum = 0, orderOriginPrice } = order;
  const { text, color } = stateOf(order);
  return (
    <Tap
      label="查看订单"
      onPress={() => msg.emit('router: goToNext', { routeName: 'OrderDetail', oId: orderNo })}
      style={cards.card}
    >
      <View style={cards.line}>
        <Text numberOfLines={1} style={{ flex: 1, fontSize: 12 }}>
          订单号 {orderNo}
        </Text>
        <Text style={{ fontSize: 12, color }}>{text}</Text>
      </View>
      <Pictures urls={urlList} count={`共${goodsNum}件`} />
      <Text style={{ fontWeight: '500', color: theme.getThemeColor() }}>￥{addZero(orderOriginPrice)}</Text>
    </Tap>
  );
}
