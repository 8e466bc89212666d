import { Pressable, StyleSheet } from 'react-native';
import { noop, Relax } from '../../../core/state/store';
import { PickupCode } from '../../../tykit/biz/orders/PickupCode';
import { look } from '../../../tykit/look';
import { Layer } from '../../../tykit/modal/Layer';
import type { OrderListStore } from '../store';

/** The code of an order over the whole screen, until it is touched. */
export const PickupCodeLayer = Relax<OrderListStore>()(
  { ztCode: 'ztCode', updateZtCode: noop },
  ({ relaxProps: { ztCode, updateZtCode } }) => {
    if (!ztCode) return null;
    const close = () => updateZtCode();
    return (
      <Layer onBack={close} style={{ zIndex: 1_000 }}>
        <Pressable accessibilityLabel="关闭" onPress={close} style={styles.veil}>
          <PickupCode text={ztCode} />
        </Pressable>
      </Layer>
    );
  },
);

const styles = StyleSheet.create({
  veil: { flex: 1, justifyContent: 'center', padding: 40, backgroundColor: look.dim },
});
