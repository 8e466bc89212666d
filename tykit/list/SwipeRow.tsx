import { type ReactNode, useCallback, useMemo, useRef, useState } from 'react';
import { Animated, PanResponder, StyleSheet, View, type ViewStyle } from 'react-native';
import { isKeyboardFocus } from '~/platform/keyboardFocus';
import { look } from '../look';
import { Tap } from '../Tap';
import { Text } from '../Text';

export interface RowKey {
  text: string;
  color: string;
  onPress: () => void;
}

interface SwipeRowProps {
  /** Buttons behind the row's right end. */
  keys: readonly RowKey[];
  children: ReactNode;
}

const KEY_WIDTH = 80;
/** Leaves vertical scrolling to the browser and horizontal moves to this row. A mouse selects no text. */
const SIDEWAYS = { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle;

/** A row that the user drags aside, with a finger or a mouse, to reach its buttons. */
export function SwipeRow({ keys, children }: SwipeRowProps) {
  const x = useRef(new Animated.Value(0)).current;
  const rest = useRef(0);
  const [isDragged, setDragged] = useState(false);
  const width = keys.length * KEY_WIDTH;

  const settle = useCallback(
    (place: number) => {
      setDragged(false);
      rest.current = place;
      Animated.timing(x, { toValue: place, duration: 160, useNativeDriver: false }).start();
    },
    [x],
  );
  const drag = useMemo(() => {
    const within = (place: number) => Math.min(0, Math.max(-width, place));
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dx, dy }) => Math.abs(dx) > Math.max(10, 2 * Math.abs(dy)),
      onPanResponderTerminationRequest: () => false,
      onPanResponderGrant: () => setDragged(true),
      onPanResponderMove: (_event, { dx }) => x.setValue(within(rest.current + dx)),
      onPanResponderRelease: (_event, { dx }) => settle(Math.abs(dx) < width / 3 ? rest.current : dx < 0 ? -width : 0),
      onPanResponderTerminate: () => settle(rest.current),
    });
  }, [x, width, settle]);

  return (
    <View style={{ overflow: 'hidden' }}>
      <Animated.View style={[SIDEWAYS, styles.row, { transform: [{ translateX: x }] }]} {...drag.panHandlers}>
        {/* When a mouse lets go of the row, browsers also send a click to the view below it. */}
        <View pointerEvents={isDragged ? 'none' : 'auto'}>{children}</View>
      </Animated.View>
      {/* After the row, so that screen readers read the row first. Keyboard focus on a button moves the row aside. */}
      <View style={styles.keys} onFocus={(event) => isKeyboardFocus(event) && settle(-width)} onBlur={() => settle(0)}>
        {keys.map(({ text, color, onPress }) => (
          <Tap
            key={text}
            label={text}
            onPress={() => {
              settle(0);
              onPress();
            }}
            style={[styles.key, { backgroundColor: color }]}
          >
            <Text style={{ color: look.card }}>{text}</Text>
          </Tap>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { zIndex: 1 },
  // A little smaller than the row, so that the buttons don't show at its round corners.
  keys: { position: 'absolute', top: 1, bottom: 1, right: 1, flexDirection: 'row' },
  key: { width: KEY_WIDTH, alignItems: 'center', justifyContent: 'center' },
});
