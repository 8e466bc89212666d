import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { msg } from '../../../core/msg';
import { noop, Relax } from '../../../core/state/store';
import { theme } from '../../../core/theme';
import { device } from '../../../platform/device';
import { storedLogin } from '../../../tykit/biz/account/loggedIn';
import { dial } from '../../../tykit/device/dial';
import { Icon, type IconName } from '../../../tykit/Icon';
import { look } from '../../../tykit/look';
import { Layer } from '../../../tykit/modal/Layer';
import { Picture } from '../../../tykit/Picture';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import type { OrderDetailStore } from '../store';

/** Whom the buyer can ask about the order. */
export const CustomerServicePanel = Relax<OrderDetailStore>()(
  {
    showCustomerPanel: 'showCustomerPanel',
    detail: 'detail',
    bossContactPhone: 'bossContactPhone',
    onlineFlag: 'onlineFlag',
    changeShowCustomerPanel: noop,
  },
  ({ relaxProps: { showCustomerPanel, detail, changeShowCustomerPanel, ...platform } }) => {
    if (!showCustomerPanel) return null;
    const close = () => changeShowCustomerPanel(false);
    return (
      <Panel
        close={close}
        onlineFlag={platform.onlineFlag}
        phones={[
          ['商家客服', detail?.supplier?.contactMobile],
          ['平台客服', platform.bossContactPhone],
        ]}
      />
    );
  },
);

interface PanelProps {
  close: () => void;
  onlineFlag: boolean;
  phones: readonly (readonly [label: string, phone: string | undefined])[];
}

function Panel({ close, onlineFlag, phones }: PanelProps) {
  const [name, setName] = useState('游客');
  useEffect(() => {
    void storedLogin().then(
      (login) => login?.customerDetail?.customerName && setName(login.customerDetail.customerName),
    );
  }, []);
  const chat = () => {
    close();
    msg.emit('router: goToNext', { routeName: 'Kefu' });
  };
  return (
    <Layer onBack={close} style={styles.layer}>
      <Pressable accessibilityLabel="关闭" onPress={close} style={styles.veil} />
      <View style={styles.panel}>
        <View style={styles.person}>
          <Picture of="service" size={64} />
        </View>
        <Tap label="关闭客服" reach={10} onPress={close} style={styles.close}>
          <Icon name="close" size={20} color="#FFFFFF" />
        </Tap>
        <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '500' }}>
          Hi~尊贵的{name}
        </Text>
        <Text style={{ color: look.soft }}>很高兴为您提供帮助，别客气，尽管问！</Text>
        {onlineFlag && <Service label="在线客服" icon="chat" onPress={chat} />}
        {phones.map(
          ([label, phone]) =>
            phone && (
              <Service key={label} label={label} icon="service" phone={phone} onPress={() => void dial(phone)} />
            ),
        )}
        <Text style={styles.hours}>人工服务时间：9:00-21:30（7*12小时）</Text>
      </View>
    </Layer>
  );
}

interface ServiceProps {
  label: string;
  icon: IconName;
  phone?: string;
  onPress: () => void;
}

const Service = ({ label, icon, phone, onPress }: ServiceProps) => (
  <Tap label={phone ? `${label} ${phone}` : label} onPress={onPress} style={styles.service}>
    <Icon name={icon} size={18} color={look.soft} />
    <Text>{label}</Text>
    <Text numberOfLines={1} style={{ flex: 1, textAlign: 'right', color: theme.getThemeColor() }}>
      {phone}
    </Text>
    <Icon name={phone ? 'call' : 'next'} size={14} color={phone ? theme.getThemeColor() : look.soft} />
  </Tap>
);

const styles = StyleSheet.create({
  layer: { zIndex: 1_000, justifyContent: 'flex-end' },
  veil: { ...StyleSheet.absoluteFill, backgroundColor: look.veil },
  panel: {
    padding: 16,
    paddingTop: 28,
    paddingBottom: device.insets.bottom + 16,
    gap: 10,
    borderTopLeftRadius: 12,
    borderTopRightRadius: 12,
    backgroundColor: look.card,
  },
  person: { position: 'absolute', left: 16, top: -62 },
  close: { position: 'absolute', right: 16, top: -32 },
  service: {
    height: 44,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    borderRadius: look.radius,
    backgroundColor: look.ground,
  },
  hours: { marginTop: 4, fontSize: 12, color: look.soft, textAlign: 'center' },
});
