import { useEffect, useState } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';
import { look } from '../look';
import { platformConst } from '../platformConst';
import { shapes } from '../shapes';

interface ProgressRingProps {
  /** From 0 to 100. */
  toValue?: number | string;
  /** The ring's diameter, and the coordinates of its centre. */
  r?: string;
  /** The point around which the ring is rotated, so that it starts at the top. */
  origin?: string;
  strokeWidth?: string;
  backGroundStroke?: string;
  progressStroke?: string;
  style?: StyleProp<ViewStyle>;
}

/** A ring that fills clockwise from its top when it is first shown. */
export function ProgressRing({
  toValue = 0,
  r = '44',
  origin = '44,44',
  strokeWidth = '2',
  backGroundStroke = look.hairline,
  progressStroke = platformConst.mainColor,
  style,
}: ProgressRingProps) {
  const [filled, setFilled] = useState(0);
  // biome-ignore lint/correctness/useExhaustiveDependencies: it runs only at mount
  useEffect(() => {
    const value = new Animated.Value(0);
    value.addListener((now) => setFilled(Math.min(100, now.value)));
    const spring = Animated.spring(value, {
      toValue: Number(toValue) || 0,
      friction: 5,
      tension: 35,
      useNativeDriver: false,
    });
    spring.start();
    return () => spring.stop();
  }, []);

  const length = Math.PI * Number(r);
  const ring = { cx: r, cy: r, r: Number(r) / 2, strokeWidth, fill: 'none' };
  return (
    <View style={[{ alignItems: 'center', justifyContent: 'center' }, style]}>
      <shapes.svg width={88} height={88}>
        <shapes.circle {...ring} stroke={backGroundStroke} />
        <shapes.circle
          {...ring}
          stroke={progressStroke}
          transform={`rotate(-90, ${origin})`}
          strokeDasharray={length}
          strokeDashoffset={length * (1 - filled / 100)}
        />
      </shapes.svg>
    </View>
  );
}
