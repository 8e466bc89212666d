import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { noop } from '../../../core/state/store';
import { Icon } from '../../../tykit/Icon';
import { Sheet } from '../../../tykit/modal/Sheet';
import { Tap } from '../../../tykit/Tap';
import { Text } from '../../../tykit/Text';
import { deviceUtils } from '../../deviceUtils';
import { uiStyleVariables as ui } from '../../variables';

interface PopupLayerProps {
  visible?: boolean;
  title?: ReactNode;
  /** Runs on the close button and on a touch beside the panel. */
  onClose?: () => void;
  /** A sheet from below, or a drawer at that side. */
  placement?: 'bottom' | 'left' | 'right';
  /** Scrolls the content, which otherwise scrolls itself. */
  scroll?: boolean;
  children?: ReactNode;
}

/** A titled panel over the dimmed screen. While hidden, its content stays mounted. */
export function PopupLayer({
  visible = false,
  title,
  onClose = noop,
  placement = 'bottom',
  scroll,
  children,
}: PopupLayerProps) {
  const isDrawer = placement !== 'bottom';
  return (
    <Sheet
      visible={visible}
      side={placement}
      onDismiss={onClose}
      style={isDrawer ? { paddingTop: deviceUtils.safeTop(0) } : { minHeight: deviceUtils.safeBottom(250) }}
    >
      <View style={styles.header}>
        {typeof title === 'string' ? <Text style={styles.title}>{title}</Text> : title}
        <Tap label="关闭" reach={10} onPress={onClose} style={styles.close}>
          <Icon name="close" />
        </Tap>
      </View>
      {scroll ? <ScrollView style={!isDrawer && styles.sheetScroll}>{children}</ScrollView> : children}
    </Sheet>
  );
}

const styles = StyleSheet.create({
  header: { height: 48, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { fontSize: ui.font_size_16, textAlign: 'center' },
  close: { position: 'absolute', top: 14, right: 16 },
  sheetScroll: { maxHeight: 512 },
});
