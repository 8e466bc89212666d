import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { noop } from '~/core/noop';
import { device } from '~/platform/device';
import { Icon } from '../Icon';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';
import { Sheet } from './Sheet';

interface BottomPanelProps {
  visible?: boolean;
  title: string;
  onClose?: () => void;
  /** A panel at the left or right is a drawer. */
  side?: 'bottom' | 'left' | 'right';
  /** Stays in view while the rest scrolls. */
  footer?: ReactNode;
  /** Style of the panel, for instance a fixed height. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A titled sheet over the lower part of a screen, for texts or choices. While hidden, its content stays mounted. */
export function BottomPanel({
  visible = true,
  title,
  onClose = noop,
  side = 'bottom',
  footer,
  style,
  children,
}: BottomPanelProps) {
  return (
    <Sheet
      visible={visible}
      side={side}
      title={title}
      onDismiss={onClose}
      style={[styles.panel, side === 'bottom' ? styles.sheet : styles.drawer, style]}
    >
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        <Tap label="关闭" onPress={onClose} style={styles.close}>
          <Icon name="close" size={18} color={look.soft} />
        </Tap>
      </View>
      <ScrollView
        bounces={false}
        showsVerticalScrollIndicator={false}
        style={{ flexGrow: 0, flexShrink: 1 }}
        contentContainerStyle={[styles.content, !footer && { paddingBottom: look.edge + device.insets.bottom }]}
      >
        {children}
      </ScrollView>
      {footer && <View style={styles.foot}>{footer}</View>}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  panel: { overflow: 'hidden', backgroundColor: look.ground },
  // The content runs to the screen's edge and keeps the distance itself.
  sheet: { minHeight: 250 + device.insets.bottom, maxHeight: '75%', paddingBottom: 0 },
  drawer: { paddingTop: device.statusBar },
  head: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: look.card,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: look.hairline,
  },
  title: { fontSize: 16, fontWeight: '500' },
  close: { position: 'absolute', right: 0, width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  content: { padding: look.edge, gap: look.gap },
  foot: {
    // Keeps the footer at the bottom, also when the panel is higher than its content.
    marginTop: 'auto',
    paddingHorizontal: look.edge,
    paddingTop: 8,
    paddingBottom: 8 + device.insets.bottom,
    backgroundColor: look.card,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: look.hairline,
  },
});
