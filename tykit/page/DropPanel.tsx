import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { look } from '../look';
import { Beside } from '../modal/Beside';
import { Layer } from '../modal/Layer';

/** A panel with choices that hangs below a bar, over the page's content. */
export function DropPanel({ title, onClose, children }: { title: string; onClose: () => void; children: ReactNode }) {
  return (
    <Layer title={title} onBack={onClose} style={{ backgroundColor: look.dim }}>
      <Beside testID="drop-mask" onPress={onClose} />
      <View style={styles.box}>{children}</View>
    </Layer>
  );
}

const styles = StyleSheet.create({
  box: { paddingBottom: 8, borderBottomLeftRadius: 12, borderBottomRightRadius: 12, backgroundColor: look.card },
});
