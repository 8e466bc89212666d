import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { device } from '~/platform/device';
import { look } from '../look';
import { Beside } from './Beside';
import { Layer } from './Layer';

interface SheetProps {
  visible: boolean;
  /** The edge from which the panel slides in, and where it stays. */
  side?: 'bottom' | 'left' | 'right';
  /** The panel's name for screen readers, as in `Layer`. */
  title: string;
  /** Called on a touch beside the panel and on the back key. */
  onDismiss: () => void;
  /** Style of the panel. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** After opening, the panel ignores touches for this long (ms): a double tap would choose something in it. */
const DOUBLE_TAP = 350;

/** A panel that slides in over the dimmed screen. Its content stays mounted while it is hidden. */
export function Sheet({ visible, title, side = 'bottom', onDismiss, style, children }: SheetProps) {
  const away = useRef(new Animated.Value(1)).current;
  const [isSettled, setSettled] = useState(false);
  useEffect(() => {
    if (!visible) return;
    const settling = setTimeout(setSettled, DOUBLE_TAP, true);
    return () => {
      clearTimeout(settling);
      setSettled(false);
    };
  }, [visible]);
  useEffect(() => {
    if (!visible) return away.setValue(1);
    Animated.timing(away, {
      toValue: 0,
      duration: 220,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: true,
    }).start();
  }, [away, visible]);

  const shifted = (distance: number) => away.interpolate({ inputRange: [0, 1], outputRange: [0, distance] });
  const shift =
    side === 'bottom' ? { translateY: shifted(400) } : { translateX: shifted(side === 'left' ? -300 : 300) };
  return (
    <Layer visible={visible} title={title} onBack={onDismiss} style={styles.layer}>
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: look.veil, opacity: Animated.subtract(1, away) }]}
      >
        <Beside testID="sheet-mask" onPress={onDismiss} />
      </Animated.View>
      <Animated.View style={[styles.panel, styles[side], style, { transform: [shift] }]}>{children}</Animated.View>
      {/* `collapsable` has to be false: phones leave out views that draw nothing. */}
      {visible && !isSettled && <View collapsable={false} style={StyleSheet.absoluteFill} />}
    </Layer>
  );
}

const styles = StyleSheet.create({
  layer: { zIndex: 1_000, overflow: 'hidden', justifyContent: 'flex-end', paddingTop: device.insets.top },
  panel: { backgroundColor: look.card },
  bottom: {
    flexShrink: 1,
    // Keeps the content clear of the phone's swipe area.
    paddingBottom: device.insets.bottom,
    borderTopLeftRadius: look.radius,
    borderTopRightRadius: look.radius,
  },
  left: { position: 'absolute', left: 0, top: 0, bottom: 0, width: '80%' },
  right: { position: 'absolute', right: 0, top: 0, bottom: 0, width: '80%' },
});
