import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { FormInput } from '~/tykit/form/FormInput';
import { FormScroll } from '~/tykit/form/FormScroll';
import { FormSelect } from '~/tykit/form/FormSelect';
import { Rows } from '~/tykit/form/Rows';
import { look } from '~/tykit/look';
import { Text } from '~/tykit/Text';
import { Switch } from '~/uilib/components/switch';
import type { AddressEditStore } from '../store';

/** Aligns selects with the inputs of the same form. */
const likeInputs = { labelStyle: { minWidth: 72 }, textStyle: { textAlign: 'left' } } as const;

/** The fields of an address. */
export const UserAddressEditShopPart = Relax<AddressEditStore>()(
  ['address', 'isOpenMap', 'onChange', 'toggleDefault', 'onAddressSelectNewVisibleChange'],
  ({ relaxProps: { address, isOpenMap, onChange, toggleDefault, onAddressSelectNewVisibleChange } }) => (
    <FormScroll>
      <Rows>
        <FormInput
          label="收货人"
          placeholder="请填写收货人姓名"
          maxLength={15}
          defaultValue={address.consigneeName}
          onChange={(text) => onChange('consigneeName', text)}
        />
        <FormInput
          label="手机号码"
          placeholder="请填写收货人手机号"
          type="tel"
          maxLength={11}
          defaultValue={address.consigneeNumber}
          onChange={(text) => onChange('consigneeNumber', text)}
        />
        <FormSelect
          label="所在地区"
          placeholder="请选择省、市、区、街道"
          selected={{ value: address.deliveryAddress }}
          numberOfLines={3}
          itemStyle={{ paddingVertical: 8 }}
          {...likeInputs}
          onPress={() => onAddressSelectNewVisibleChange(true)}
        />
        {isOpenMap && (
          <FormSelect
            label="地图选址"
            selected={{ value: address.latitude ? '重新选择位置' : '' }}
            placeholder="在地图上选择位置"
            {...likeInputs}
            onPress={() =>
              msg.emit('router: goToNext', { routeName: 'SelfDeliveryMap', addressId: address.deliveryAddressId })
            }
          />
        )}
        <FormInput
          label="详细地址"
          placeholder="小区、楼栋、门牌号等"
          multiline
          maxLength={60}
          defaultValue={address.houseNum}
          onChange={(text) => onChange('houseNum', text)}
        />
      </Rows>
      <Rows>
        <View style={styles.default}>
          <Text>设为默认地址</Text>
          <Switch
            label="设为默认地址"
            checked={address.isDefaltAddress === 1}
            accent={theme.getThemeColor()}
            onChange={toggleDefault}
          />
        </View>
      </Rows>
    </FormScroll>
  ),
);

const styles = StyleSheet.create({
  default: {
    height: 48,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
});
