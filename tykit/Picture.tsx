import { Image, type ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

/** The app's own drawings by their role. */
const drawings = {
  empty: require('@lobehub/fluent-emoji-3d/assets/1f4ed.webp'),
  failed: require('@lobehub/fluent-emoji-3d/assets/1f4e1.webp'),
  lost: require('@lobehub/fluent-emoji-3d/assets/1f9ed.webp'),
  goods: require('@lobehub/fluent-emoji-3d/assets/1f4e6.webp'),
  building: require('@lobehub/fluent-emoji-3d/assets/1f6a7.webp'),
  service: require('@lobehub/fluent-emoji-3d/assets/1f469-200d-1f4bc.webp'),
  gift: require('@lobehub/fluent-emoji-3d/assets/1f381.webp'),
  shop: require('@lobehub/fluent-emoji-3d/assets/1f3ec.webp'),
  cart: require('@lobehub/fluent-emoji-3d/assets/1f6d2.webp'),
};

export type Drawing = keyof typeof drawings;

export function Picture({ of, size = 100, style }: { of: Drawing; size?: number; style?: StyleProp<ImageStyle> }) {
  return <Image source={drawings[of]} style={[{ width: size, height: size }, style]} />;
}
