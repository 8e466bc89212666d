import { StyleSheet, View } from 'react-native';
import { Relax } from '~/core/state/store';
import { theme } from '~/core/theme';
import { safeMobile } from '~/core/util/text';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { needsQL } from '../order/needs';
import { RETRY } from '../order/questions';
import type { CheckoutStore } from '../order/store';

/** The delivery address, or the person who picks up the goods. A tap leads to the other addresses. */
export const OrderConfirmPart = Relax<CheckoutStore>()(
  ['defaultAddr', 'needComplete', 'unanswered', 'chooseAddress', 'commonInit', { needs: needsQL }],
  ({ relaxProps: { defaultAddr, needComplete, needs, unanswered, chooseAddress, commonInit } }) => {
    const { deliveryAddressId, consigneeName, consigneeNumber, addressDetail } = defaultAddr;
    const isUnknown = !deliveryAddressId && unanswered.includes('address');
    const what = needs.address ? '收货地址' : '提货人';
    const missing = isUnknown ? `${what}${RETRY}` : `您的${what}为空，点击新增收货地址`;
    return (
      <Tap label={what} onPress={() => void (isUnknown ? commonInit() : chooseAddress())} style={styles.row}>
        <Icon name={needs.address ? 'location' : 'user'} size={20} color={look.soft} />
        {deliveryAddressId ? (
          <View style={styles.text}>
            <View style={styles.who}>
              <Text numberOfLines={1} style={[styles.name, { flexShrink: 1 }]}>
                {consigneeName}
              </Text>
              <Text style={[styles.name, { flexShrink: 0 }]}>{safeMobile(consigneeNumber)}</Text>
            </View>
            {needs.address && (
              <Text numberOfLines={2} style={styles.address}>
                {addressDetail}
              </Text>
            )}
            {needComplete && <Text style={{ fontSize: 12, color: theme.getThemeColor() }}>请完善收货地址</Text>}
          </View>
        ) : (
          <Text style={[styles.text, { color: look.soft }]}>{missing}</Text>
        )}
        <Icon name="next" size={14} color={look.soft} />
      </Tap>
    );
  },
);

const styles = StyleSheet.create({
  row: { minHeight: 72, padding: look.edge, flexDirection: 'row', alignItems: 'center', gap: look.gap },
  text: { flex: 1, gap: 4 },
  who: { flexDirection: 'row', gap: 6 },
  name: { fontSize: 16, fontWeight: '500' },
  address: { fontSize: 13, lineHeight: 18, color: look.ink },
});
