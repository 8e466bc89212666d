import { useEffect, useRef } from 'react';
import { Animated, type StyleProp, View, type ViewStyle } from 'react-native';
import Svg, { Circle } from 'react-native-svg';
import { platformConst } from './platformConst';

interface ProgressRingProps {
  /** Per cent. */
  toValue?: number | string;
  /** The ring's diameter and the place of its centre. */
  r?: string;
  /** The point about which it is turned to begin at the top. */
  origin?: string;
  strokeWidth?: string;
  backGroundStroke?: string;
  progressStroke?: string;
  style?: StyleProp<ViewStyle>;
}

const Arc = Animated.createAnimatedComponent(Circle);

/** A ring that fills clockwise from its top when it is first shown. */
export function ProgressRing({
  toValue = 0,
  r = '44',
  origin = '44,44',
  strokeWidth = '2',
  backGroundStroke = '#EBEBEB',
  progressStroke = platformConst.mainColor,
  style,
}: ProgressRingProps) {
  const filled = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    Animated.spring(filled, {
      toValue: Number(toValue) || 0,
      friction: 5,
      tension: 35,
      useNativeDriver: false,
    }).start();
  }, []);

  const length = Math.PI * Number(r);
  const ring = { cx: r, cy: r, r: Number(r) / 2, strokeWidth, fill: 'none' };
  return (
    <View style={[{ alignItems: 'center', justifyContent: 'center' }, style]}>
      <Svg width={88} height={88}>
        <Circle {...ring} stroke={backGroundStroke} />
        <Arc
          {...ring}
          stroke={progressStroke}
          rotation={-90}
          origin={origin}
          strokeDasharray={[length]}
          strokeDashoffset={filled.interpolate({
            inputRange: [0, 100],
            outputRange: [length, 0],
            extrapolate: 'clamp',
          })}
        />
      </Svg>
    </View>
  );
}
