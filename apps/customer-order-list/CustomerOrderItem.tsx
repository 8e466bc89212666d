import { StyleSheet, View } from 'react-native';
import type { PromotedTradeVO } from '~/api/records/distribution';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { addZero } from '~/core/util/format';
import { isOwnPurchase } from '~/tykit/biz/orders/promoted';
import { StoreName } from '~/tykit/biz/orders/StoreName';
import { getStatusDesc } from '~/tykit/biz/orders/states';
import { cards } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { KitLabel } from '~/tykit/labels/KitLabel';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const MOST_PICTURES = 4;

/** An order that a distributor has brought in. */
export function CustomerOrderItem({ order }: { order: PromotedTradeVO }) {
  const { id, supplier, tradeItems = [], gifts = [], tradePrice, commission = 0 } = order;
  const color = theme.getThemeColor();
  const status = getStatusDesc(order);
  const lines = [...tradeItems, ...gifts];
  const open = () =>
    msg.emit('router: goToNext', { routeName: 'CustomerOrderDetail', oId: id, showCommission: commission > 0 });
  return (
    <View style={cards.card}>
      <View style={cards.line}>
        <StoreName supplier={supplier} />
        <Text style={{ color: status === '待发货' ? color : look.soft }}>{status}</Text>
      </View>
      <Tap label={`订单 ${status}`} id={`order-${id}`} onPress={open} style={cards.line}>
        {lines.slice(0, MOST_PICTURES).map(({ pic }, at) => (
          <TYImage key={at} src={pic} resizeMode="cover" style={styles.picture} />
        ))}
        <Text numberOfLines={2} style={styles.name}>
          {lines.length === 1 && lines[0]?.skuName}
        </Text>
        <Text style={cards.soft}>共{lines.length}种</Text>
        <Icon name="next" size={12} color={look.soft} />
      </Tap>
      <View style={cards.line}>
        <Text style={{ fontWeight: '500', color }}>¥ {addZero(tradePrice?.totalPrice)}</Text>
        <Text numberOfLines={1} style={[cards.soft, { flex: 1 }]}>
          {commission > 0 && (
            <>
              /预计可赚 <Text style={{ fontSize: 12, color }}>￥{addZero(commission)}</Text>
            </>
          )}
        </Text>
        {isOwnPurchase(order) && <KitLabel name="自购" />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: 55, height: 55, borderRadius: 4, backgroundColor: look.muted },
  name: { flex: 1, lineHeight: 18 },
});
