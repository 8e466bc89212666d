import { StyleSheet, View } from 'react-native';
import { msg } from '~/core/msg';
import { figure, fmoney } from '~/core/util/format';
import { Icon } from '~/tykit/Icon';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { Modal } from '~/tykit/modal/Modal';
import { RoundClose } from '~/tykit/modal/RoundClose';
import { Picture } from '~/tykit/Picture';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';
import { uiStyleVariables } from '~/uilib/variables';

interface MovieTicketModalProps {
  visible: boolean;
  onClose: () => void;
  /** The balance at each partner in yuan; absent until loaded. */
  movie_money?: number;
  pn_movie_money?: number;
}

/** Chooses one of two partners for film tickets. */
export function MovieTicketModal({ visible, onClose, movie_money, pn_movie_money }: MovieTicketModalProps) {
  const open = (routeName: 'JlMovie' | 'PinNuo') => () => {
    onClose();
    msg.emit('router: goToNext', { routeName });
  };
  return (
    <Modal title="电影票" transparent visible={visible} animationType="fade" onRequestClose={onClose}>
      <View style={styles.mask}>
        <LinearGradient {...uiStyleVariables.color_gradient_red} style={styles.card}>
          <Picture of="film" size={64} style={styles.picture} />
          <Partner name="电影票（1.0）" money={movie_money} isNew onPress={open('JlMovie')} />
          <Partner name="电影票（品诺）" money={pn_movie_money} onPress={open('PinNuo')} />
        </LinearGradient>
        <RoundClose onPress={onClose} />
      </View>
    </Modal>
  );
}

interface PartnerProps {
  name: string;
  money?: number;
  isNew?: boolean;
  onPress: () => void;
}

const Partner = ({ name, money, isNew, onPress }: PartnerProps) => (
  <Tap label={name} onPress={onPress} style={styles.partner}>
    <View style={{ flex: 1, gap: 6 }}>
      <Text style={{ fontSize: 16, fontWeight: '600' }}>{name}</Text>
      <Text style={{ fontSize: 12, color: look.soft }}>{`余额：¥${figure(money, fmoney)}`}</Text>
    </View>
    <Icon name="next" size={16} color={look.soft} />
    {isNew && (
      <View style={styles.new}>
        <Text style={{ fontSize: 10, color: look.card }}>new</Text>
      </View>
    )}
  </Tap>
);

const styles = StyleSheet.create({
  mask: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: look.dim },
  card: { width: 280, height: 260, padding: 16, borderRadius: 16, justifyContent: 'flex-end', gap: 12 },
  picture: { position: 'absolute', top: -12, right: 8 },
  partner: {
    height: 80,
    paddingHorizontal: 16,
    borderRadius: look.radius,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: '#FFF6F2',
  },
  new: {
    position: 'absolute',
    top: 0,
    right: 0,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderTopRightRadius: look.radius,
    borderBottomLeftRadius: look.radius,
    backgroundColor: look.wrong,
  },
});
