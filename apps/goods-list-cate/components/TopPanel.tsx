import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Dimensions, ScrollView, StyleSheet, View } from 'react-native';
import { device } from '~/platform/device';
import { Icon } from '~/tykit/Icon';
import { look } from '~/tykit/look';
import { Beside } from '~/tykit/modal/Beside';
import { Modal } from '~/tykit/modal/Modal';
import { Tap } from '~/tykit/Tap';
import { Text } from '~/tykit/Text';

const SLIDE = 300;

interface TopPanelProps {
  title: string;
  /** Called when the panel has slid out. The caller then has to remove it. */
  onClosed: () => void;
  /** Gets a function that closes the panel. */
  children: (close: () => void) => ReactNode;
}

/** A panel with all choices that slides down from the top of the screen. */
export function TopPanel({ title, onClosed, children }: TopPanelProps) {
  const height = Dimensions.get('window').height - 200;
  const top = useRef(new Animated.Value(-height)).current;
  const slide = (toValue: number) => Animated.timing(top, { toValue, duration: SLIDE, useNativeDriver: true });
  // biome-ignore lint/correctness/useExhaustiveDependencies: slides in once, when it opens
  useEffect(() => slide(0).start(), []);
  const close = () => slide(-height).start(onClosed);
  return (
    <Modal transparent title={title} onRequestClose={close}>
      <View style={styles.layer}>
        <Beside testID="top-panel-mask" onPress={close} />
        <Animated.View style={[styles.panel, { maxHeight: height, transform: [{ translateY: top }] }]}>
          <Text style={styles.title}>{title}</Text>
          <ScrollView contentContainerStyle={styles.grid}>{children(close)}</ScrollView>
          <Tap label="点击收起" onPress={close} style={styles.close}>
            <Text style={{ fontSize: 12, color: look.soft }}>点击收起</Text>
            <Icon name="up" size={14} color={look.soft} />
          </Tap>
        </Animated.View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, overflow: 'hidden', backgroundColor: look.dim },
  panel: {
    paddingTop: device.top + look.edge,
    borderBottomLeftRadius: look.radius,
    borderBottomRightRadius: look.radius,
    backgroundColor: look.card,
  },
  title: { paddingHorizontal: look.edge, fontSize: 16, fontWeight: '500' },
  grid: { paddingVertical: look.edge, paddingHorizontal: look.edge / 2, flexDirection: 'row', flexWrap: 'wrap' },
  close: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 4 },
});
