import { useEffect, useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, useWindowDimensions, View } from 'react-native';
import { theme } from '../../../core/theme';
import { Icon } from '../../Icon';

/** The strip slides in while 0 to 200 ms pass; its icon turns from 100 to 400. */
const LENGTH = 500;

/** Runs over the buttons each time that `run` changes: the goods on show are changing. It takes no touches away. */
export function LoadingStrip({ run }: { run: number }) {
  const { width } = useWindowDimensions();
  const [isShown, setShown] = useState(false);
  const time = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (!run || isShown) return;
    setShown(true);
    time.setValue(0);
    Animated.timing(time, { toValue: LENGTH, duration: LENGTH, easing: Easing.linear, useNativeDriver: true }).start(
      () => setShown(false),
    );
  }, [run]);
  if (!isShown) return null;
  const during = <T extends number | string>(
    from: number,
    to: number,
    outputRange: [T, T],
    easing?: (at: number) => number,
  ) =>
    time.interpolate({
      inputRange: [from, to],
      outputRange,
      easing,
      extrapolate: 'clamp',
    } as Animated.InterpolationConfigType);
  return (
    <View pointerEvents="none" style={[StyleSheet.absoluteFill, styles.place]}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          { backgroundColor: theme.getThemeColor() },
          { transform: [{ translateX: during(0, 200, [width, 0], Easing.inOut(Easing.ease)) }] },
        ]}
      />
      <Animated.View
        style={{ opacity: during(99, 100, [0, 1]), transform: [{ rotate: during(100, 400, ['0deg', '360deg']) }] }}
      >
        <Icon name="refresh" color={theme.getThemeTextColor()} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { alignItems: 'center', justifyContent: 'center', borderRadius: 22, overflow: 'hidden' },
});
