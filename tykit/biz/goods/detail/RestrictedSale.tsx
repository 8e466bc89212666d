import { StyleSheet, View } from 'react-native';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { BottomPanel } from '~/tykit/modal/BottomPanel';
import { Text } from '~/tykit/Text';
import { DetailRow } from './DetailRow';

/** A row that says why only some buyers may buy the goods. */
export const RestrictedSaleRow = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <DetailRow label="限售" onPress={onPress}>
    <Text numberOfLines={1} style={{ color: '#D87615' }}>
      {text}
    </Text>
  </DetailRow>
);

/** The panel with the whole text of that row. */
export const RestrictedSaleModal = ({
  visible,
  text,
  onClose,
}: {
  visible: boolean;
  text: string;
  onClose: () => void;
}) => (
  <BottomPanel
    visible={visible}
    title="限售说明"
    onClose={onClose}
    footer={<Submit text="关闭" isLinear aotuFixed boxStyle={styles.button} onClick={onClose} />}
  >
    <View style={styles.card}>
      <Text style={{ lineHeight: 22 }}>{text}</Text>
    </View>
  </BottomPanel>
);

const styles = StyleSheet.create({
  card: {
    minHeight: 120,
    padding: look.edge,
    borderRadius: look.radius,
    backgroundColor: look.card,
  },
  button: { height: 44, borderRadius: 22 },
});
