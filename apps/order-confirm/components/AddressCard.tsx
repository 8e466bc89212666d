import { StyleSheet, View } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { safeMobile } from '../../../core/util/text';
import { Icon } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import type { OrderConfirmStore } from '../store';

/** Where the order goes, and the way to another address. */
export const OrderConfirmPart = Relax<OrderConfirmStore>()(
  { defaultAddr: 'defaultAddr', chooseAddress: noop },
  ({ relaxProps: { defaultAddr, chooseAddress } }) => {
    const { deliveryAddressId, consigneeName, consigneeNumber, addressDetail } = defaultAddr;
    return (
      <Tap label="收货地址" onPress={() => void chooseAddress()} style={styles.row}>
        <Icon name="location" size={20} color={look.soft} />
        {deliveryAddressId ? (
          <View style={styles.text}>
            <Text numberOfLines={1} style={styles.name}>
              {consigneeName} {safeMobile(consigneeNumber)}
            </Text>
            <Text numberOfLines={2} style={styles.address}>
              {addressDetail}
            </Text>
          </View>
        ) : (
          <Text style={[styles.text, { color: look.soft }]}>请添加收货地址</Text>
        )}
        <Icon name="next" size={14} color={look.soft} />
      </Tap>
    );
  },
);

const styles = StyleSheet.create({
  row: { minHeight: 72, padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  text: { flex: 1, gap: 4 },
  name: { fontSize: 16, fontWeight: '500' },
  address: { fontSize: 13, lineHeight: 18, color: look.ink },
});
