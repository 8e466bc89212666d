import { ScrollView, StyleSheet, View } from 'react-native';
import type { TradeDeliverVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import type { RouteParams } from '~/core/routes';
import { openParcel } from '~/tykit/biz/orders/open';
import { KitButton } from '~/tykit/buttons/KitButton';
import { pageCard } from '~/tykit/cards';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface ShipRecordItemProps {
  item: TradeDeliverVO;
  /** The number of the parcel, from 1. */
  place: number;
  order: Pick<RouteParams['ShipmentGoods'], 'tid' | 'type' | 'pointsGoodsId'>;
  /** False for goods without a delivery. */
  isSent: boolean;
}

/** One parcel with its goods, its carrier and its tracking. */
export function ShipRecordItem({ item, place, order, isSent }: ShipRecordItemProps) {
  const { deliverId, deliverTime, logistics = {}, shippingItems = [] } = item;
  const goods = [...shippingItems, ...(item.preferentialItemList ?? []), ...(item.giftItemList ?? [])];
  const open = () => msg.emit('router: goToNext', { routeName: 'ShipmentGoods', ...order, deliverId });
  return (
    <View style={styles.card}>
      <Tap label={`查看 包裹${place}`} onPress={open} style={{ gap: 10 }}>
        <View style={styles.line}>
          <Text style={{ flex: 1, fontWeight: '500' }}>包裹{place}</Text>
          <Text style={styles.soft}>共{goods.reduce((all, { itemNum, num = 0 }) => all + (itemNum ?? num), 0)}件</Text>
          <Icon name="next" size={12} color={look.soft} />
        </View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={{ gap: look.gap }}>
          {goods.map(({ pic }, at) => (
            <TYImage key={at} src={pic} style={styles.picture} />
          ))}
        </ScrollView>
        <Text style={styles.soft}>发货时间：{deliverTime}</Text>
      </Tap>
      {isSent && logistics.logisticNo && (
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.soft, { flex: 1 }]}>
            {logistics.logisticCompanyName} {logistics.logisticNo}
          </Text>
          <KitButton type="greyLine" size="small" onPress={() => openParcel(item, order)}>
            物流信息
          </KitButton>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...pageCard, padding: look.edge, gap: 10 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  soft: { fontSize: 12, color: look.soft },
  picture: { width: 60, height: 60, borderRadius: 4, backgroundColor: look.muted },
});
