import { Pressable, StyleSheet } from 'react-native';
import { look } from '~/tykit/look';
import { Layer } from '~/tykit/modal/Layer';
import { PickupCodeCard } from '../PickupCodeCard';

interface PickupCodeLayerProps {
  /** The code to show. The layer is closed while it is undefined. */
  code: string | undefined;
  onClose: () => void;
}

/** Shows an order's pick-up code over the whole screen. A touch closes it. */
export const PickupCodeLayer = ({ code, onClose }: PickupCodeLayerProps) =>
  code ? (
    <Layer title="提货码" onBack={onClose} style={{ zIndex: 1_000 }}>
      <Pressable accessibilityLabel="关闭" onPress={onClose} style={styles.veil}>
        <PickupCodeCard text={code} />
      </Pressable>
    </Layer>
  ) : null;

const styles = StyleSheet.create({
  veil: { flex: 1, justifyContent: 'center', padding: 40, backgroundColor: look.dim },
});
