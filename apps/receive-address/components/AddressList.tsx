import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { Relax } from '~/core/state/store';
import { BottomBar } from '~/tykit/buttons/BottomBar';
import { KitButton } from '~/tykit/buttons/KitButton';
import { Submit } from '~/tykit/buttons/Submit';
import { ListNoMore } from '~/tykit/list/ListNoMore';
import { look } from '~/tykit/look';
import { TYEmpty } from '~/tykit/page/TYEmpty';
import { Text } from '~/tykit/Text';
import type { AddressListStore } from '../store';
import { AddressRow } from './AddressRow';

const MOST = 20;

interface AddressListProps {
  addresses: readonly DeliveryAddressVO[];
  isPulled: boolean;
  /** Without `onChoose` the list only manages the addresses. */
  onChoose?: (address: DeliveryAddressVO) => void;
}

export const AddressList = Relax<AddressListStore, AddressListProps>()(
  ['refresh', 'edit'],
  ({ addresses, isPulled, onChoose, relaxProps: { refresh, edit } }) => (
    <>
      <ScrollView style={{ flex: 1 }} refreshControl={<RefreshControl refreshing={isPulled} onRefresh={refresh} />}>
        {addresses.length ? (
          <>
            {addresses.map((address) => (
              <AddressRow key={address.deliveryAddressId} address={address} onChoose={onChoose} />
            ))}
            <ListNoMore />
          </>
        ) : (
          <View style={{ alignItems: 'center' }}>
            <TYEmpty desc="暂无收货地址哦" style={{ minHeight: 260 }} />
            <KitButton size="large" type="primaryLine" onPress={() => edit()}>
              去添加
            </KitButton>
          </View>
        )}
      </ScrollView>
      <BottomBar>
        <Text style={styles.limit}>{`最多可添加${MOST}条收货地址`}</Text>
        {addresses.length < MOST && (
          <Submit text="新增收货地址" isLinear aotuFixed boxStyle={styles.button} onClick={() => edit()} />
        )}
      </BottomBar>
    </>
  ),
);

const styles = StyleSheet.create({
  limit: { marginBottom: 8, fontSize: 12, color: look.soft, textAlign: 'center' },
  button: { height: 44, borderRadius: 22 },
});
