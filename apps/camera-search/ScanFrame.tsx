import { Animated, StyleSheet, useWindowDimensions, View } from 'react-native';
import { gradient } from '~/tykit/gradient';
import { LinearGradient } from '~/tykit/LinearGradient';
import { look } from '~/tykit/look';
import { useSweep } from '~/tykit/progress/useSweep';

/** A dark veil with a clear square, in which a red line sweeps for a barcode. */
export function ScanFrame() {
  const { width } = useWindowDimensions();
  const side = width * 0.7;
  const translateY = useSweep(2_000).interpolate({ inputRange: [0, 1], outputRange: [0, side - 2] });
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, { overflow: 'hidden' }]}>
      <View style={[styles.veil, { flex: 1 }]} />
      <View style={{ height: side, flexDirection: 'row' }}>
        <View style={[styles.veil, { flex: 1 }]} />
        <View style={{ width: side }}>
          <View style={[styles.corner, { top: 0, left: 0, borderTopWidth: 2, borderLeftWidth: 2 }]} />
          <View style={[styles.corner, { top: 0, right: 0, borderTopWidth: 2, borderRightWidth: 2 }]} />
          <View style={[styles.corner, { bottom: 0, left: 0, borderBottomWidth: 2, borderLeftWidth: 2 }]} />
          <View style={[styles.corner, { bottom: 0, right: 0, borderBottomWidth: 2, borderRightWidth: 2 }]} />
          <Animated.View style={[styles.line, { transform: [{ translateY }] }]} />
        </View>
        <View style={[styles.veil, { flex: 1 }]} />
      </View>
      <View style={[styles.veil, { flex: 1 }]} />
    </View>
  );
}

const DOWN = 800;

/** A red band that sweeps down over a picture while the server analyses it. */
export function PictureSweep() {
  const sweep = useSweep(2_400);
  const translateY = sweep.interpolate({ inputRange: [0, 1], outputRange: [0, DOWN] });
  const opacity = sweep.interpolate({ inputRange: [0, 0.1, 0.9, 1], outputRange: [0, 1, 1, 0] });
  return (
    <Animated.View pointerEvents="none" style={[styles.sweep, { opacity, transform: [{ translateY }] }]}>
      <LinearGradient {...gradient('rgba(255, 0, 0, 0)', 'rgba(255, 0, 0, 0.8)')} style={{ flex: 1 }} />
      <LinearGradient {...gradient('rgba(255, 0, 0, 0.8)', 'rgba(255, 0, 0, 0)')} style={{ flex: 1 }} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  veil: { backgroundColor: look.dim },
  corner: { position: 'absolute', width: 30, height: 30, borderColor: '#fff' },
  line: { height: 2, opacity: 0.7, backgroundColor: '#FF0000' },
  sweep: { position: 'absolute', top: 0, left: 0, right: 0, height: 2, flexDirection: 'row' },
});
