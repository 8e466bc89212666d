import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { safeMobile } from '~/core/util/text';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { Switch } from '~/uilib/components/switch';
import { checkoutCards } from '../cards';
import type { Address } from './kept';

interface InvoiceAddressPanelProps {
  /** The invoice goes to an address of its own. */
  isOn: boolean;
  /** The switch can't be changed: goods without a delivery have no address to which the invoice could go otherwise. */
  isFixed?: boolean;
  address: Address;
  /** Adds labels to the name and the address, as no other row of the screen explains them. */
  isLabelled?: boolean;
  /** The buyer has an address to choose from. */
  hasAddress: boolean;
  onSwitch: (isOn: boolean) => void;
  onChoose: () => void;
}

/** The address to which an invoice goes. */
export function InvoiceAddressPanel({ isOn, isFixed, address, isLabelled, ...row }: InvoiceAddressPanelProps) {
  const { hasAddress, onSwitch, onChoose } = row;
  return (
    <View style={checkoutCards.card}>
      <View style={[checkoutCards.line, checkoutCards.row]}>
        <Text>使用单独的发票收货地址</Text>
        <Switch
          label="使用单独的发票收货地址"
          checked={isOn}
          disabled={isFixed}
          accent={theme.getThemeColor()}
          onChange={() => onSwitch(!isOn)}
        />
      </View>
      {isOn && (
        <Tap label="发票收货地址" onPress={onChoose} style={styles.address}>
          <Icon name="location" size={18} color={look.soft} />
          {address.deliveryAddressId ? (
            <View style={styles.text}>
              <Text numberOfLines={1}>
                {isLabelled && '收货人：'}
                {address.consigneeName} {safeMobile(address.consigneeNumber)}
              </Text>
              <Text numberOfLines={2} style={checkoutCards.soft}>
                {isLabelled && '收货地址：'}
                {address.addressDetail}
              </Text>
            </View>
          ) : (
            <Text style={[styles.text, { color: look.soft }]}>
              {hasAddress ? '点击选择发票收货地址' : '您的收货地址为空，点击新增收货地址'}
            </Text>
          )}
          <Icon name="next" size={14} color={look.soft} />
        </Tap>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  address: { minHeight: 56, padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  text: { flex: 1, gap: 4 },
});
