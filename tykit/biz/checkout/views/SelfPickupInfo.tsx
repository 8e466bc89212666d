import { StyleSheet, View } from 'react-native';
import type { Id } from '~/api/records/common';
import type { PickupSettingVO } from '~/api/records/trade';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { safeMobile } from '~/core/util/text';
import { callPoint } from '~/tykit/biz/pickup/PickupPointItem';
import { addressOf } from '~/tykit/biz/pickup/points';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { checkoutCards } from '../cards';
import type { CheckoutStore } from '../order/store';

interface SelfPickupInfoProps {
  deliveryAddr?: PickupSettingVO;
  storeId: Id;
  /** The order has several stores: the person who picks up is shown only once, at the top of the screen. */
  multiple?: boolean;
}

/** The pick-up point of a store's goods, its opening times, and the person who picks them up. */
export const SelfPickupInfo = Relax<CheckoutStore, SelfPickupInfoProps>()(
  ['setDeliveryStoreId', 'saveSessionStorage', { address: 'defaultAddr' }],
  ({ deliveryAddr: point, storeId, multiple, relaxProps: { address, ...store } }) => {
    const choosePerson = async () => {
      await store.saveSessionStorage('address');
      msg.emit('router: goToNext', { routeName: 'UserReceiveAddress' });
    };
    const choosePoint = async () => {
      store.setDeliveryStoreId(storeId);
      await store.saveSessionStorage('address');
      msg.emit('router: goToNext', {
        routeName: 'SelfDeliveryList',
        storeId,
        deliveryId: point?.id,
        receivingLongitude: Number(address.longitude) || undefined,
        receivingLatitude: Number(address.latitude) || undefined,
      });
    };
    return (
      <View>
        {!multiple && (
          <Tap label="提货人" onPress={() => void choosePerson()} style={[checkoutCards.line, checkoutCards.row]}>
            <Text>提货人</Text>
            {address.consigneeName ? (
              <Text numberOfLines={1} style={styles.value}>
                {address.consigneeName} {safeMobile(address.consigneeNumber)}
              </Text>
            ) : (
              <Text style={[styles.value, { color: look.soft }]}>点击选择提货人</Text>
            )}
            <Icon name="next" size={14} color={look.soft} />
          </Tap>
        )}
        {point?.id ? (
          <View style={styles.point}>
            <View style={checkoutCards.line}>
              <Text>自提点</Text>
              <Text numberOfLines={1} style={styles.value}>
                {point.name}
              </Text>
              <Tap label="拨打自提点电话" reach={12} onPress={() => callPoint(point)}>
                <Icon name="call" size={16} color={look.soft} />
              </Tap>
            </View>
            <Tap label="选择自提点" reach={6} onPress={() => void choosePoint()} style={checkoutCards.line}>
              <Icon name="location" size={14} color={look.soft} />
              <Text numberOfLines={1} style={styles.detail}>
                {addressOf(point)}
              </Text>
              <Icon name="next" size={14} color={look.soft} />
            </Tap>
            <View style={checkoutCards.line}>
              <Icon name="time" size={14} color={look.soft} />
              <Text numberOfLines={2} style={styles.detail}>
                自提时间: {point.remark}
              </Text>
            </View>
          </View>
        ) : (
          <Tap label="选择自提点" onPress={() => void choosePoint()} style={[checkoutCards.line, checkoutCards.row]}>
            <Text>自提点</Text>
            <Text style={[styles.value, { color: look.soft }]}>点击选择自提点</Text>
            <Icon name="next" size={14} color={look.soft} />
          </Tap>
        )}
      </View>
    );
  },
);

const styles = StyleSheet.create({
  value: { flex: 1, textAlign: 'right' },
  point: { padding: look.edge, gap: 10 },
  detail: { flex: 1, fontSize: 12, color: look.soft },
});
