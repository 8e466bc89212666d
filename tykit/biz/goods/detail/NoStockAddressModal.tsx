import { StyleSheet, View } from 'react-native';
import type { DetailedSku } from '~/api/records/goods';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { addZero, figure } from '~/core/util/format';
import { isSameId } from '~/core/util/sameId';
import { offerOf } from '~/tykit/biz/price/offer';
import { Submit } from '~/tykit/buttons/Submit';
import { Icon } from '~/tykit/Icon';
import { jdImage } from '~/tykit/image/jdImage';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface Address {
  deliveryAddressId?: string;
  deliveryAddress?: string;
  consigneeName?: string;
  consigneeNumber?: string;
}

interface NoStockAddressModalProps<Chosen extends Address> {
  visible: boolean;
  goodsInfo?: DetailedSku;
  /** The address in use. */
  defaultAddr?: Address | null;
  addressList: readonly Chosen[];
  onChoose: (address: Chosen) => void;
  onClose: () => void;
}

/** Shown if the goods are not available at the address in use. The buyer chooses another one, or adds one. */
export function NoStockAddressModal<Chosen extends Address>({
  visible,
  goodsInfo,
  defaultAddr,
  addressList,
  onChoose,
  onClose,
}: NoStockAddressModalProps<Chosen>) {
  const others = addressList.filter(
    ({ deliveryAddressId }) => !isSameId(deliveryAddressId, defaultAddr?.deliveryAddressId),
  );
  const write = () => {
    onClose();
    msg.emit('router: goToNext', { routeName: 'UserAddressEditShop' });
  };
  return (
    <BottomPanel
      visible={visible}
      title="该商品在该地区无货"
      onClose={onClose}
      style={{ backgroundColor: look.card }}
      footer={<Submit text="新增收货地址" isLinear aotuFixed boxStyle={styles.button} onClick={write} />}
    >
      {goodsInfo && (
        <View style={styles.goods}>
          <TYImage src={jdImage(goodsInfo.goodsInfoImg ?? '', 's80x80_')} resizeMode="contain" style={styles.picture} />
          <View style={{ flex: 1, gap: 4 }}>
            <Text numberOfLines={1}>{goodsInfo.goodsInfoName}</Text>
            <Text numberOfLines={1} style={styles.note}>
              {goodsInfo.specText}
            </Text>
            <Text style={{ color: theme.getThemeColor() }}>¥{figure(offerOf(goodsInfo).price, addZero)}</Text>
          </View>
        </View>
      )}
      <View>
        <View style={styles.address}>
          <View style={{ flexDirection: 'row', alignItems: 'center', gap: 4 }}>
            <Icon name="location" size={14} color={theme.getThemeColor()} />
            <Text style={{ fontWeight: '500' }}>当前使用位置</Text>
          </View>
          <Text numberOfLines={1} style={styles.note}>
            {defaultAddr?.deliveryAddress}
          </Text>
        </View>
        {others.map((address) => (
          <Tap
            key={address.deliveryAddressId}
            label={address.deliveryAddress ?? ''}
            onPress={() => onChoose(address)}
            style={styles.address}
          >
            <Text numberOfLines={1}>{`${address.consigneeName}  ${address.consigneeNumber}`}</Text>
            <Text numberOfLines={1} style={styles.note}>
              {address.deliveryAddress}
            </Text>
          </Tap>
        ))}
      </View>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  goods: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 72, height: 72, borderRadius: 6, backgroundColor: look.ground },
  address: {
    paddingVertical: 12,
    gap: 4,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
  note: { fontSize: 12, color: look.soft },
  button: { height: 44, borderRadius: 22 },
});
