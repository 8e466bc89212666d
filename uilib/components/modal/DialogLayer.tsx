import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { look } from '../../../tykit/look';
import { Modal } from '../../../tykit/modal/Modal';
import { deviceUtils } from '../../deviceUtils';
import { useKeyboardHeight } from '../../useKeyboardHeight';

interface DialogLayerProps {
  /** Runs on a touch beside the card. */
  onDismiss?: () => void;
  /** Runs on Android's back key. */
  onBack?: () => void;
  children?: ReactNode;
}

/** Dims the whole screen and holds a card in the middle of what the keyboard leaves free. */
export function DialogLayer({ onDismiss, onBack = onDismiss, children }: DialogLayerProps) {
  const keyboardHeight = useKeyboardHeight();
  return (
    <Modal transparent visible animationType="fade" onRequestClose={onBack}>
      <View style={[styles.layer, { height: deviceUtils.screenHeight(), paddingBottom: keyboardHeight }]}>
        <Pressable testID="dialog-mask" accessible={false} onPress={onDismiss} style={StyleSheet.absoluteFill} />
        {children}
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  // Its height doesn't follow the keyboard; the system's own bars may make the screen a little higher.
  layer: { minHeight: '100%', alignItems: 'center', justifyContent: 'center', backgroundColor: look.veil },
});
