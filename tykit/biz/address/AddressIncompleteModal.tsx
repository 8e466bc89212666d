import { StyleSheet, View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

interface AddressIncompleteModalProps {
  visible: boolean;
  /** Called on the button. The owner closes the dialog. */
  onOk: () => void;
  title?: string;
  btnTxt?: string;
}

/** Tells the user that he has to complete an address before he can use it. */
export const AddressIncompleteModal = ({
  visible,
  onOk,
  title = '收货地址需要完善，请重新填写',
  btnTxt = '立即完善',
}: AddressIncompleteModalProps) => (
  <Layer visible={visible} title={title} style={styles.layer}>
    <View style={styles.card}>
      <View style={styles.body}>
        <Icon name="alert" size={24} color={theme.getThemeColor()} />
        <Text style={{ fontSize: 16, textAlign: 'center' }}>{title}</Text>
      </View>
      <Tap label={btnTxt} onPress={onOk} style={styles.button}>
        <Text style={{ fontSize: 16, color: theme.getThemeColor() }}>{btnTxt}</Text>
      </Tap>
    </View>
  </Layer>
);

const styles = StyleSheet.create({
  layer: { zIndex: 1_000, backgroundColor: look.dim, alignItems: 'center', justifyContent: 'center' },
  card: { width: '80%', borderRadius: look.radius, backgroundColor: look.card },
  body: { padding: 24, alignItems: 'center', gap: 12 },
  button: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
