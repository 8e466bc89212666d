import { StyleSheet, View } from 'react-native';
import type { DeliveryAddressVO } from '~/api/records/customers';
import { hooks } from '~/core/hooks';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { safeMobile } from '~/core/util/text';
import { addressText } from '~/tykit/biz/address/text';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { SwipeRow } from '~/tykit/list/SwipeRow';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { AddressListStore } from '../store';

interface AddressRowProps {
  address: DeliveryAddressVO;
  onChoose?: (address: DeliveryAddressVO) => void;
}

export const AddressRow = Relax<AddressListStore, AddressRowProps>()(
  ['edit', 'setDefault', 'askToDelete'],
  ({ address, onChoose, relaxProps: { edit, setDefault, askToDelete } }) => {
    const color = theme.getThemeColor();
    const { consigneeName = '', consigneeNumber, isDefaltAddress, needComplete } = address;
    const text = addressText(address);
    const about = (
      <>
        <View style={styles.line}>
          <Text numberOfLines={1} style={styles.name}>
            {consigneeName}
          </Text>
          <Text style={{ color: look.soft }}>{safeMobile(consigneeNumber)}</Text>
          {isDefaltAddress === 1 && <DefaultBadge />}
        </View>
        <Text style={{ lineHeight: 20 }}>{text}</Text>
        {Boolean(needComplete) && !hooks.o2oFlag() && (
          <View style={styles.line}>
            <Icon name="alert" size={14} color={color} />
            <Text style={{ fontSize: 12, color }}>请完善收货地址</Text>
          </View>
        )}
      </>
    );
    return (
      <View style={styles.row}>
        <SwipeRow
          keys={[
            { text: '设为默认', color: look.soft, onPress: () => setDefault(address) },
            { text: '删除', color, onPress: () => askToDelete(address) },
          ]}
        >
          <View style={styles.card}>
            {onChoose ? (
              <Tap label={`${consigneeName} ${text}`} onPress={() => onChoose(address)} style={styles.main}>
                {about}
              </Tap>
            ) : (
              // A plain view, since a disabled button would block the row's swipe.
              <View style={styles.main}>{about}</View>
            )}
            <Tap label={`编辑${consigneeName}的地址`} onPress={() => edit(address)} style={styles.edit}>
              <Icon name="edit" size={18} color={look.soft} />
            </Tap>
          </View>
        </SwipeRow>
      </View>
    );
  },
);

const DefaultBadge = () => (
  <LinearGradient colors={theme.getLinearColor()} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.badge}>
    <Text style={{ fontSize: 10, color: theme.getThemeTextColor() }}>默认</Text>
  </LinearGradient>
);

const styles = StyleSheet.create({
  row: { marginTop: look.gap, marginHorizontal: look.edge, borderRadius: look.radius, overflow: 'hidden' },
  card: { flexDirection: 'row', backgroundColor: look.card },
  main: { flex: 1, padding: look.edge, gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1, fontSize: 16, fontWeight: '500' },
  badge: { paddingHorizontal: 5, paddingVertical: 2, borderRadius: 3 },
  edit: { width: 48, alignItems: 'center', justifyContent: 'center' },
});
