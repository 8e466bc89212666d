import { useRef, useState } from 'react';
import { PanResponder, StyleSheet, View } from 'react-native';

interface SeekBarProps {
  /** The position and the length of the video, in seconds. */
  time: number;
  duration: number;
  color: string;
  /** Colour of the handle's dot. */
  dotColor: string;
  /** A drag may start anywhere on the bar, not only on its handle. */
  anywhere: boolean;
  onStart: () => void;
  onEnd: (time: number) => void;
}

/** Shows how far a video has played, with a handle for seeking. */
export function SeekBar({ time, duration, color, dotColor, anywhere, onStart, onEnd }: SeekBarProps) {
  const [width, setWidth] = useState(0);
  const [dragged, setDragged] = useState<number>();
  const played = duration > 0 ? Math.min(1, time / duration) * width : 0;
  const position = dragged ?? played;

  const latest = useRef({ played, width, duration, onStart, onEnd });
  latest.current = { played, width, duration, onStart, onEnd };
  const drag = useRef(
    (() => {
      let offset = 0;
      const reached = (dx: number) => Math.max(0, Math.min(latest.current.width, offset + dx));
      const release = (dx: number) => {
        const { width: whole, duration: all } = latest.current;
        setDragged(undefined);
        latest.current.onEnd(whole > 0 ? (reached(dx) / whole) * all : 0);
      };
      return PanResponder.create({
        onStartShouldSetPanResponder: () => true,
        onMoveShouldSetPanResponder: () => true,
        onPanResponderTerminationRequest: () => false,
        onPanResponderGrant: () => {
          offset = latest.current.played;
          setDragged(offset);
          latest.current.onStart();
        },
        onPanResponderMove: (_event, { dx }) => setDragged(reached(dx)),
        onPanResponderRelease: (_event, { dx }) => release(dx),
        onPanResponderTerminate: (_event, { dx }) => release(dx),
      });
    })(),
  ).current;

  return (
    <View
      accessibilityRole="adjustable"
      accessibilityLabel="播放进度"
      aria-valuemin={0}
      aria-valuemax={Math.round(duration)}
      aria-valuenow={Math.round(time)}
      style={styles.strip}
      {...(anywhere && drag.panHandlers)}
    >
      <View
        testID="video-seek-track"
        pointerEvents="none"
        style={styles.track}
        onLayout={(event) => setWidth(event.nativeEvent.layout.width)}
      >
        <View style={{ width: position, height: 2, backgroundColor: color }} />
      </View>
      <View
        testID="video-seek-handle"
        pointerEvents={anywhere ? 'none' : 'auto'}
        style={[styles.handle, { left: position }]}
        {...(!anywhere && drag.panHandlers)}
      >
        <View style={[styles.dot, { backgroundColor: dotColor }]} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 28 },
  track: { position: 'absolute', top: 14, width: '100%', height: 2, backgroundColor: 'rgba(255, 255, 255, 0.3)' },
  handle: { position: 'absolute', width: 28, height: 28, marginLeft: -7 },
  dot: { position: 'absolute', top: 8, left: 8, width: 12, height: 12, borderRadius: 6 },
});
