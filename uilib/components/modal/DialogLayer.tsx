import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '~/tykit/look';
import { Beside } from '~/tykit/modal/Beside';
import { Modal } from '~/tykit/modal/Modal';

interface DialogLayerProps {
  title?: string;
  /** Called on a touch beside the card. */
  onDismiss?: () => void;
  /** Called on Android's back key. */
  onBack?: () => void;
  children?: ReactNode;
}

/** Dims the whole screen and centres a card in the area above the keyboard. */
export function DialogLayer({ title, onDismiss, onBack = onDismiss, children }: DialogLayerProps) {
  return (
    <Modal transparent title={title} visible animationType="fade" onRequestClose={onBack}>
      <View style={styles.layer}>
        <Beside testID="dialog-mask" onPress={onDismiss} />
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: look.veil },
});
