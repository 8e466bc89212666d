import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated } from 'react-native';

/** Controls that hide after `delay` ms without a touch, and show again at the video's end. */
export function useControls(showOnStart: boolean, delay: number, isOver: boolean) {
  const [isShown, setShown] = useState(showOnStart);
  const opacity = useRef(new Animated.Value(showOnStart ? 1 : 0)).current;
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  /** Keeps the controls visible while the user holds one of them. */
  const hold = () => clearTimeout(timer.current);
  const restart = () => {
    hold();
    timer.current = setTimeout(() => setShown(false), delay);
  };
  const turned = useEffectEvent(() => {
    Animated.timing(opacity, { toValue: isShown ? 1 : 0, duration: 300, useNativeDriver: true }).start();
    if (isShown && !isOver) restart();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs when they show, hide or get another delay
  useEffect(() => {
    turned();
    return () => clearTimeout(timer.current);
  }, [isShown, delay]);

  useEffect(() => {
    if (!isOver) return;
    clearTimeout(timer.current);
    setShown(true);
  }, [isOver]);

  /** Moves the controls down while they fade out. */
  const style = {
    opacity,
    transform: [{ translateY: opacity.interpolate({ inputRange: [0, 1], outputRange: [100, 0] }) }],
  };
  return { isShown, style, hold, restart, toggle: () => setShown((shown) => !shown) };
}
