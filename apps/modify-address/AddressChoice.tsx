import { ScrollView, StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { Tick } from '~/tykit/check/Tick';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { ModifyAddressStore } from './store';

/** Chooses one of the buyer's other addresses. */
export const AddressChoice = Relax<ModifyAddressStore>()(
  ['addressList', 'selectAddress', 'addAddress', { chosen: 'selectDeliveryAddressId' }],
  ({ relaxProps: { addressList, chosen, selectAddress, addAddress } }) => (
    <View style={styles.card}>
      <View style={styles.top}>
        <Text style={{ fontWeight: '500' }}>选择新的收货地址</Text>
        <Tap label="添加新地址" reach={10} onPress={addAddress}>
          <Text style={{ fontSize: 12, color: theme.getThemeColor() }}> 添加新地址</Text>
        </Tap>
      </View>
      <ScrollView style={{ flexGrow: 0 }}>
        {addressList.map(
          ({ deliveryAddressId: id, consigneeName = '', consigneeNumber, deliveryAddress = '', houseNum }, at) => (
            <Tap
              key={id}
              label={`${consigneeName} ${deliveryAddress}`}
              role="radio"
              checked={id === chosen}
              onPress={() => selectAddress(id)}
              style={[styles.row, at > 0 && styles.line]}
            >
              <View style={{ flex: 1, gap: 4 }}>
                <Text numberOfLines={1}>
                  {consigneeName} {consigneeNumber}
                </Text>
                <Text style={styles.soft}>
                  {deliveryAddress}
                  {houseNum}
                </Text>
              </View>
              <Tick checked={id === chosen} />
            </Tap>
          ),
        )}
      </ScrollView>
    </View>
  ),
);

const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    margin: look.edge,
    paddingHorizontal: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  top: { minHeight: 46, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  row: { paddingVertical: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.edge },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: look.hairline },
  soft: { fontSize: 12, lineHeight: 18, color: look.soft },
});
