import { StyleSheet } from 'react-native';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';
import { Tap } from '~/tykit/Tap';

/** A picture from the server that opens another screen. Without a picture nothing is shown. */
export const Entrance = ({ picture, label, onPress }: { picture?: string; label: string; onPress: () => void }) =>
  picture ? (
    <Tap label={label} onPress={onPress} style={styles.frame}>
      <TYImage src={picture} resizeMode="cover" style={styles.picture} />
    </Tap>
  ) : null;

const styles = StyleSheet.create({
  frame: { borderRadius: look.radius, overflow: 'hidden' },
  picture: { width: '100%', height: 80 },
});
