import { StyleSheet, View } from 'react-native';
import { device } from '../../../../platform/device';
import { PopupLayer } from '../../../../uilib/components/popup-layer';
import { Submit } from '../../../buttons/Submit';
import { look } from '../../../look';
import { Text } from '../../../Text';
import { DetailRow } from './DetailRow';

/** Why not everybody may buy the goods. */
export const RestrictedSaleRow = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <DetailRow label="限售" onPress={onPress}>
    <Text numberOfLines={1} style={{ color: '#D87615' }}>
      {text}
    </Text>
  </DetailRow>
);

/** The same, whole. */
export const RestrictedSaleModal = ({
  visible,
  text,
  onClose,
}: {
  visible: boolean;
  text: string;
  onClose: () => void;
}) => (
  <PopupLayer visible={visible} title="限售说明" onClose={onClose}>
    <View style={styles.card}>
      <Text style={{ lineHeight: 22 }}>{text}</Text>
    </View>
    <View style={styles.foot}>
      <Submit text="关闭" isLinear aotuFixed boxStyle={styles.button} onClick={onClose} />
    </View>
  </PopupLayer>
);

const styles = StyleSheet.create({
  card: {
    minHeight: 120,
    margin: look.edge,
    padding: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.ground,
  },
  foot: { marginHorizontal: look.edge, marginBottom: 8 + device.insets.bottom },
  button: { height: 44, borderRadius: 22 },
});
