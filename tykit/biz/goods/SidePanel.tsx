import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { Submit } from '~/tykit/buttons/Submit';
import { look } from '~/tykit/look';
import { Sheet } from '~/tykit/modal/Sheet';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

/** The share of the screen's width that the panel takes. */
const SHARE = 0.85;

interface SidePanelProps {
  /** The tab bar is below the panel, instead of the screen's edge. */
  hasBottom?: boolean;
  onClose: () => void;
  /** The text of the secondary button. */
  quiet: string;
  onQuiet: () => void;
  onConfirm: () => void;
  children: ReactNode;
}

/** A panel that slides in from the right, over the list that it changes. */
export function SidePanel({ hasBottom, onClose, quiet, onQuiet, onConfirm, children }: SidePanelProps) {
  return (
    <Sheet visible side="right" title="筛选" onDismiss={onClose} style={styles.panel}>
      {children}
      <View style={[styles.buttons, { paddingBottom: look.gap + (hasBottom ? 0 : device.insets.bottom) }]}>
        <Tap label={quiet} reach={2} onPress={onQuiet} style={[styles.button, styles.quiet]}>
          <Text>{quiet}</Text>
        </Tap>
        <Submit text="确定" isLinear onClick={onConfirm} boxStyle={styles.button} />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  panel: { width: `${SHARE * 100}%`, paddingTop: device.top },
  buttons: {
    paddingTop: look.gap,
    paddingHorizontal: look.edge,
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
  button: { width: 130, flexShrink: 1 },
  quiet: {
    height: 36,
    borderRadius: 18,
    borderWidth: 1,
    borderColor: look.hairline,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
