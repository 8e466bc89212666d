import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { msg } from '../../../../core/msg';
import { theme } from '../../../../core/theme';
import { device } from '../../../../platform/device';
import { dial } from '../../../device/dial';
import { Icon, type IconName } from '../../../Icon';
import { look } from '../../../look';
import { Sheet } from '../../../modal/Sheet';
import { Picture } from '../../../Picture';
import { Tap } from '../../../Tap';
import { Text } from '../../../Text';
import { storedLogin } from '../../account/loggedIn';

interface CustomerServicePanelProps {
  /** The line of the goods' store, with words behind the number; so is the platform's. */
  supplierContactPhone?: string;
  bossContactPhone?: string;
  isOnline: boolean;
  onClose: () => void;
}

/** The ways to reach somebody about the goods on show. */
export function CustomerServicePanel({
  supplierContactPhone,
  bossContactPhone,
  isOnline,
  onClose,
}: CustomerServicePanelProps) {
  const [name, setName] = useState('游客');
  useEffect(() => {
    void storedLogin().then((login) => setName((now) => login?.customerDetail?.customerName || now));
  }, []);
  const chat = () => {
    onClose();
    msg.emit('router: goToNext', { routeName: 'Kefu' });
  };
  return (
    <Sheet visible onDismiss={onClose} style={styles.panel}>
      <View style={styles.head}>
        <Picture of="service" size={56} />
        <View style={{ flex: 1, gap: 4 }}>
          <Text numberOfLines={1} style={{ fontSize: 16, fontWeight: '600' }}>{`Hi~尊贵的${name}`}</Text>
          <Text style={styles.note}>很高兴为您提供帮助，别客气，尽管问！</Text>
        </View>
        <Tap label="关闭" reach={10} onPress={onClose}>
          <Icon name="close" color={look.soft} />
        </Tap>
      </View>
      {isOnline && <Way name="在线客服" icon="chat" onPress={chat} />}
      {supplierContactPhone ? <Phone name="商家客服" phone={supplierContactPhone} /> : null}
      {bossContactPhone ? <Phone name="平台客服" phone={bossContactPhone} /> : null}
      <Text style={[styles.note, { textAlign: 'center' }]}>人工服务时间：9:00-21:30（7*12小时）</Text>
    </Sheet>
  );
}

const Phone = ({ name, phone }: { name: string; phone: string }) => (
  <Way name={name} text={phone} icon="call" onPress={() => void dial(phone)} />
);

function Way({ name, text, icon, onPress }: { name: string; text?: string; icon: IconName; onPress: () => void }) {
  const accent = theme.getThemeColor();
  return (
    <Tap label={name} reach={4} onPress={onPress} style={styles.way}>
      <Icon name="service" size={16} />
      <Text style={{ flex: 1 }}>{name}</Text>
      <Text style={{ fontSize: 12, color: accent }}>{text}</Text>
      <Icon name={icon} size={16} color={accent} />
    </Tap>
  );
}

const styles = StyleSheet.create({
  panel: { padding: 16, paddingBottom: 16 + device.insets.bottom, gap: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  note: { fontSize: 12, color: look.soft },
  way: {
    height: 40,
    paddingHorizontal: 12,
    borderRadius: look.radius,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: look.ground,
  },
});
