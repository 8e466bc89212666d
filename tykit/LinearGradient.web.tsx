import type { LinearGradientProps } from 'expo-linear-gradient';
import { View, type ViewStyle } from 'react-native';

export type { LinearGradientProps };

type Point = { x: number; y: number };

/** Browsers draw gradients by CSS: only the direction counts, the gradient always runs from edge to edge. */
export function LinearGradient({ colors, locations, start, end, style, ...props }: LinearGradientProps) {
  const from = (start ?? { x: 0.5, y: 0 }) as Point;
  const to = (end ?? { x: 0.5, y: 1 }) as Point;
  const angle = 90 + (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI;
  const stops = colors.map((color, at) => `${String(color)} ${100 * (locations?.[at] ?? at / (colors.length - 1))}%`);
  const gradient = { backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})` } as ViewStyle;
  return <View style={[style, gradient]} {...props} />;
}
