import { StyleSheet, View } from 'react-native';
import { noop, Relax } from '../../../../core/state/store';
import { theme } from '../../../../core/theme';
import { safeMobile } from '../../../../core/util/text';
import { Icon } from '../../../Icon';
import { look } from '../../../look';
import { Tap } from '../../../Tap';
import { Text } from '../../../Text';
import type { CheckoutStore } from '../order/store';

/** Where the order goes, and the way to another address. */
export const OrderConfirmPart = Relax<CheckoutStore>()(
  { defaultAddr: 'defaultAddr', needComplete: 'needComplete', chooseAddress: noop },
  ({ relaxProps: { defaultAddr, needComplete, chooseAddress } }) => {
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
            {needComplete && <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>请完善收货地址</Text>}
          </View>
        ) : (
          <Text style={[styles.text, { color: look.soft }]}>您的收货地址为空，点击新增收货地址</Text>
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
