import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { look } from '../look';
import { useBackKey } from './useBackKey';

/** Choices that hang below a bar, over all that stands under it. */
export function DropPanel({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  useBackKey(true, onClose);
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: look.dim }]}>
      <Pressable testID="drop-mask" accessible={false} onPress={onClose} style={StyleSheet.absoluteFill} />
      <View style={styles.box}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingBottom: 8, borderBottomLeftRadius: 12, borderBottomRightRadius: 12, backgroundColor: look.card },
});
