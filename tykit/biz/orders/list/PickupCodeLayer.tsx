import { Pressable, StyleSheet } from 'react-native';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { PickupCodeCard } from '../PickupCodeCard';

interface PickupCodeLayerProps {
  /** The code on show; without one there is nothing. */
  code: string | undefined;
  onClose: () => void;
}

/** The code of an order over the whole screen, until it is touched. */
export const PickupCodeLayer = ({ code, onClose }: PickupCodeLayerProps) =>
  code ? (
    <Layer onBack={onClose} style={{ zIndex: 1_000 }}>
      <Pressable accessibilityLabel="关闭" onPress={onClose} style={styles.veil}>
        <PickupCodeCard text={code} />
      </Pressable>
    </Layer>
  ) : null;

const styles = StyleSheet.create({
  veil: { flex: 1, justifyContent: 'center', padding: 40, backgroundColor: look.dim },
});
