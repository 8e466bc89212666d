import { View } from 'react-native';
import type { PromotedTradeVO } from '~/api/records/distribution';
import { theme } from '~/core/theme';
import { formatDate } from '~/core/util/date';
import { createdAt } from '~/tykit/biz/orders/createdAt';
import { Fact } from '~/tykit/biz/orders/Fact';
import { isOwnPurchase } from '~/tykit/biz/orders/promoted';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { KitButton } from '~/tykit/buttons/KitButton';
import { cards } from '~/tykit/cards';
import { copyText } from '~/tykit/device/copyText';
import { KitLabel } from '~/tykit/labels/KitLabel';

/** The state of an order, its number and its date. */
export function CustomerOrderStatusInfo({ order }: { order: PromotedTradeVO }) {
  const { id, tradeState, platform = 'CUSTOMER' } = order;
  const orderTime = createdAt(order);
  return (
    <View style={cards.card}>
      <Fact label="订单状态" value={getStatusDesc(order)} color={theme.getThemeColor()}>
        {isOwnPurchase(order) && <KitLabel name="自购" />}
      </Fact>
      {tradeState.flowState === 'VOID' && <Fact label="作废原因" value={tradeState.obsoleteReason ?? ''} lines={3} />}
      <Fact label="订单号" value={id}>
        {platform !== 'CUSTOMER' && <KitLabel name="代下单" />}
        <KitButton type="greyLine" size="small" onPress={() => copyText(id)}>
          复制
        </KitButton>
      </Fact>
      {orderTime && <Fact label="下单时间" value={formatDate(orderTime)} />}
    </View>
  );
}
