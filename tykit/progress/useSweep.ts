import { useEffect, useRef } from 'react';
import { Animated, Easing, type EasingFunction } from 'react-native';

const gentle = Easing.inOut(Easing.quad);

/** An animated value that runs from 0 to 1 in an endless loop. */
export function useSweep(duration: number, easing: EasingFunction = gentle): Animated.Value {
  const sweep = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const running = Animated.loop(Animated.timing(sweep, { toValue: 1, duration, easing, useNativeDriver: true }));
    running.start();
    return () => running.stop();
  }, [sweep, duration, easing]);
  return sweep;
}
