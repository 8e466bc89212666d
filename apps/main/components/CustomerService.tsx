import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { config } from '~/core/config';
import { Relax } from '~/core/state/store';
import { CustomerServicePanel } from '~/tykit/biz/pages/CustomerServicePanel';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import type { MainStore } from '../store';

/** Opens customer service. Once hidden, the button returns after the panel has closed, or with a new `resetVisible`. */
export const CustomerServiceButton = Relax<MainStore, { resetVisible?: unknown }>()(
  ['showCustomerPanel', 'orderTips', 'orderTipsShow', 'changeShowCustomerPanel'],
  ({ relaxProps: { showCustomerPanel, orderTips, orderTipsShow, changeShowCustomerPanel }, resetVisible }) => {
    const [hidden, setHidden] = useState<{ resetVisible: unknown }>();
    useEffect(() => {
      if (!showCustomerPanel) setHidden(undefined);
    }, [showCustomerPanel]);
    if (showCustomerPanel || (hidden && hidden.resetVisible === resetVisible)) return null;
    return (
      <View style={[styles.float, orderTipsShow && [...orderTips].length > 0 && styles.aboveTips]}>
        <LinearGradient colors={['#FF4D3D', '#FF8A4C']} style={styles.pill} />
        <Tap label="我的客服" onPress={() => changeShowCustomerPanel(true)} style={styles.open}>
          <Icon name="service" size={20} color="#fff" />
          <Text numberOfLines={1} style={{ color: '#fff' }}>
            我的客服
          </Text>
        </Tap>
        <Tap label="收起客服" reach={10} onPress={() => setHidden({ resetVisible })} style={styles.hide}>
          <Icon name="close" size={14} color="#fff" />
        </Tap>
      </View>
    );
  },
);

/** Mounted only while the panel is open. */
export const CustomerService = Relax<MainStore>()(
  ['changeShowCustomerPanel', 'bossContactPhone', 'onlineFlag'],
  ({ relaxProps: { changeShowCustomerPanel, bossContactPhone, onlineFlag } }) => (
    <CustomerServicePanel
      isOnline={onlineFlag}
      storePhone={config.MERCHANT_HOTLINE}
      mallPhone={bossContactPhone}
      onClose={() => changeShowCustomerPanel(false)}
    />
  ),
);

const styles = StyleSheet.create({
  float: { position: 'absolute', right: 0, bottom: 30, minWidth: 140, minHeight: 40, zIndex: 10, flexDirection: 'row' },
  aboveTips: { bottom: 104 },
  pill: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    borderTopLeftRadius: 20,
    borderBottomLeftRadius: 20,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
  },
  open: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, paddingLeft: 14 },
  hide: { width: 32, alignItems: 'center', justifyContent: 'center' },
});
