import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { theme } from '~/core/theme';
import { device } from '~/platform/device';
import { dial } from '~/tykit/device/dial';
import { Icon, type IconName } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { storedLogin } from '../account/loggedIn';

interface CustomerServicePanelProps {
  /** Online chat is available. */
  isOnline: boolean;
  /** Phone numbers of the store and the mall. A text may follow a number. */
  storePhone?: string;
  mallPhone?: string;
  onClose: () => void;
}

/** Offers the ways to contact customer service. */
export function CustomerServicePanel({ isOnline, storePhone, mallPhone, onClose }: CustomerServicePanelProps) {
  const [name, setName] = useState('游客');
  useEffect(() => {
    void storedLogin().then((login) => setName((now) => login?.customerDetail?.customerName || now));
  }, []);
  const chat = () => {
    onClose();
    msg.emit('router: goToNext', { routeName: 'Kefu' });
  };
  return (
    <Modal title="客服" transparent animationType="fade" onRequestClose={onClose}>
      <Tap label="关闭" onPress={onClose} style={{ flex: 1, backgroundColor: look.veil }} />
      <View style={styles.panel}>
        <Picture of="service" size={84} style={styles.agent} />
        <Tap label="关闭客服" onPress={onClose} style={styles.close}>
          <Icon name="close" color="#FFFFFF" />
        </Tap>
        <Text numberOfLines={1} style={styles.greeting}>{`Hi~尊贵的${name}`}</Text>
        <Text style={styles.note}>很高兴为您提供帮助，别客气，尽管问！</Text>
        {isOnline && <Way name="在线客服" icon="chat" onPress={chat} />}
        {storePhone ? <Phone name="商家客服" phone={storePhone} /> : null}
        {mallPhone ? <Phone name="平台客服" phone={mallPhone} /> : null}
        <Text style={[styles.note, { textAlign: 'center' }]}>人工服务时间：9:00-21:30（7*12小时）</Text>
      </View>
    </Modal>
  );
}

const Phone = ({ name, phone }: { name: string; phone: string }) => (
  <Way name={name} phone={phone} icon="call" onPress={() => void dial(phone)} />
);

interface WayProps {
  name: string;
  phone?: string;
  icon: IconName;
  onPress: () => void;
}

function Way({ name, phone, icon, onPress }: WayProps) {
  const color = theme.getThemeColor();
  return (
    <Tap label={phone ? `${name} ${phone}` : name} reach={2} onPress={onPress} style={styles.way}>
      <Icon name="service" size={16} color={look.soft} />
      <Text>{name}</Text>
      <Text numberOfLines={1} style={{ flex: 1, textAlign: 'right', color }}>
        {phone}
      </Text>
      <Icon name={icon} size={16} color={color} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  panel: {
    padding: 16,
    paddingTop: 40,
    paddingBottom: 16 + device.insets.bottom,
    gap: 10,
    borderTopLeftRadius: look.radius,
    borderTopRightRadius: look.radius,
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
  greeting: { fontSize: 16, fontWeight: '600' },
  note: { fontSize: 12, color: look.soft },
  way: {
    height: 36,
    paddingHorizontal: 12,
    borderRadius: look.radius,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.ground,
  },
});
