import { useEffect, useRef } from 'react';
import { Animated, Easing, type ViewProps } from 'react-native';

/** A view that rotates as long as it is mounted. */
export function Turning({ style, ...props }: ViewProps) {
  const turn = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, { toValue: 1, duration: 800, easing: Easing.linear, useNativeDriver: true }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn]);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '360deg'] });
  return <Animated.View style={[style, { transform: [{ rotate }] }]} {...props} />;
}
