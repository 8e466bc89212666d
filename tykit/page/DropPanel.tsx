import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { look } from '../look';
import { Layer } from '../modal/Layer';

/** Choices that hang below a bar, over all that stands under it. */
export function DropPanel({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return (
    <Layer onBack={onClose} style={{ backgroundColor: look.dim }}>
      <Pressable testID="drop-mask" accessible={false} onPress={onClose} style={StyleSheet.absoluteFill} />
      <View style={styles.box}>{children}</View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  box: { paddingBottom: 8, borderBottomLeftRadius: 12, borderBottomRightRadius: 12, backgroundColor: look.card },
});
