import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { config } from '../../../core/config';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { device } from '../../../platform/device';
import { storedLogin } from '../../../tykit/biz/account/loggedIn';
import { dial } from '../../../tykit/device/dial';
import { Icon, type IconName } from '../../../tykit/Icon';
import { LinearGradient } from '../../../tykit/LinearGradient';
import { look } from '../../../tykit/look';
import { Modal } from '../../../tykit/modal/Modal';
import { Picture } from '../../../tykit/Picture';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import type { MainStore } from '../store';

/** Floats at the edge until it is closed. It comes back when the panel has been used, and with a new `resetVisible`. */
export const CustomerServiceButton = Relax<MainStore, { resetVisible?: unknown }>()(
  {
    showCustomerPanel: 'showCustomerPanel',
    orderTips: 'orderTips',
    orderTipsShow: 'orderTipsShow',
    changeShowCustomerPanel: noop,
  },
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
          <Text style={{ color: '#fff' }}>我的客服</Text>
        </Tap>
        <Tap label="收起客服" reach={10} onPress={() => setHidden({ resetVisible })} style={styles.hide}>
          <Icon name="close" size={14} color="#fff" />
        </Tap>
      </View>
    );
  },
);

/** The ways to reach customer service. The home screen draws it only while it is open. */
export const CustomerServicePanel = Relax<MainStore>()(
  { changeShowCustomerPanel: noop, bossContactPhone: 'bossContactPhone', onlineFlag: 'onlineFlag' },
  ({ relaxProps: { changeShowCustomerPanel, bossContactPhone, onlineFlag } }) => {
    const [customerName, setCustomerName] = useState('游客');
    useEffect(() => {
      storedLogin().then((login) => setCustomerName((name) => login?.customerDetail?.customerName || name));
    }, []);
    const close = () => changeShowCustomerPanel(false);
    const chat = () => {
      close();
      msg.emit('router: goToNext', { routeName: 'Kefu' });
    };
    return (
      <Modal transparent animationType="slide" onRequestClose={close}>
        <Tap label="关闭" onPress={close} style={{ flex: 1, backgroundColor: look.dim }} />
        <View style={styles.sheet}>
          <Picture of="service" size={84} style={styles.agent} />
          <Tap label="关闭" onPress={close} style={styles.close}>
            <Icon name="close" color="#fff" />
          </Tap>
          <Text numberOfLines={1} style={styles.greeting}>{`Hi~尊贵的${customerName}`}</Text>
          <Text style={styles.note}>很高兴为您提供帮助，别客气，尽管问！</Text>
          {onlineFlag && <Way name="在线客服" icon="chat" onPress={chat} />}
          <Way
            name="商家客服"
            value={config.MERCHANT_HOTLINE}
            icon="call"
            onPress={() => dial(config.MERCHANT_HOTLINE)}
          />
          {bossContactPhone ? (
            <Way name="平台客服" value={bossContactPhone} icon="call" onPress={() => dial(bossContactPhone)} />
          ) : null}
          <Text style={[styles.note, { textAlign: 'center', marginTop: 12 }]}>
            人工服务时间：9:00-21:30（7*12小时）
          </Text>
        </View>
      </Modal>
    );
  },
);

interface WayProps {
  name: string;
  value?: string;
  icon: IconName;
  onPress: () => void;
}

function Way({ name, value, icon, onPress }: WayProps) {
  return (
    <Tap label={`${name} ${value ?? ''}`} reach={4} onPress={onPress} style={styles.way}>
      <Text style={{ flex: 1 }}>
        {name} <Text style={{ color: theme.getThemeColor() }}>{value}</Text>
      </Text>
      <Icon name={icon} size={18} color={theme.getThemeColor()} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  float: { position: 'absolute', right: 0, bottom: 30, width: 140, height: 40, zIndex: 10, flexDirection: 'row' },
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
  sheet: {
    padding: 16,
    paddingBottom: 16 + device.insets.bottom,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: look.card,
  },
  agent: { position: 'absolute', top: -52, left: 12 },
  close: {
    position: 'absolute',
    top: -44,
    right: 4,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
  },
  greeting: { marginTop: 20, fontSize: 17, fontWeight: '600' },
  note: { marginVertical: 6, fontSize: 12, color: look.soft },
  way: {
    height: 36,
    marginTop: 8,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 18,
    backgroundColor: look.ground,
  },
});
