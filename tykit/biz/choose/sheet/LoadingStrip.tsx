import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { theme } from '~/core/theme';
import { Icon } from '~/tykit/Icon';

/** Milliseconds: the strip comes in until 200, and its icon turns from 100 to 400. */
const LENGTH = 500;

/** Runs over the buttons each time that `run` changes, to show that the goods are changing. Touches pass through it. */
export function LoadingStrip({ run }: { run: number }) {
  const { width } = useWindowDimensions();
  const [isShown, setShown] = useState(false);
  const time = useRef(new Animated.Value(0)).current;
  const start = useEffectEvent(() => {
    if (isShown) return;
    setShown(true);
    time.setValue(0);
    Animated.timing(time, { toValue: LENGTH, duration: LENGTH, easing: Easing.linear, useNativeDriver: true }).start(
      () => setShown(false),
    );
  });
  useEffect(() => {
    if (run) start();
  }, [run]);
  if (!isShown) return null;
  const turn = time.interpolate({ inputRange: [100, 400], outputRange: ['0deg', '360deg'], extrapolate: 'clamp' });
  const left = time.interpolate({
    inputRange: [0, 80, 200],
    outputRange: [width, width / 3, 0],
    extrapolate: 'clamp',
  });
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.place]}>
      <Animated.View
        style={[styles.strip, { backgroundColor: theme.getThemeColor(), transform: [{ translateX: left }] }]}
      >
        <Animated.View style={{ transform: [{ rotate: turn }] }}>
          <Icon name="refresh" color={theme.getThemeTextColor()} />
        </Animated.View>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { borderRadius: 22, overflow: 'hidden' },
  strip: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
