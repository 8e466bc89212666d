import { StyleSheet } from 'react-native';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';

/** Closes a layer that covers the screen. It stands below the layer, on the dimmed background. */
export const RoundClose = ({ onPress, id }: { onPress: () => void; id?: string }) => (
  <Tap label="关闭" id={id} onPress={onPress} style={styles.ring}>
    <Icon name="close" size={22} color={look.card} />
  </Tap>
);

const styles = StyleSheet.create({
  ring: {
    width: 40,
    height: 40,
    marginTop: 20,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: look.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
