import type { StyleProp } from 'react-native';
import { Image } from './image/Image';
import type { ImageStyle } from './image/imageProps';

/** The app's illustrations, by their use. */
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
  card: require('@lobehub/fluent-emoji-3d/assets/1f4b3.webp'),
  truck: require('@lobehub/fluent-emoji-3d/assets/1f69a.webp'),
  speech: require('@lobehub/fluent-emoji-3d/assets/1f4ac.webp'),
  exchange: require('@lobehub/fluent-emoji-3d/assets/1f504.webp'),
  place: require('@lobehub/fluent-emoji-3d/assets/1f4cd.webp'),
  coupon: require('@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'),
  coin: require('@lobehub/fluent-emoji-3d/assets/1fa99.webp'),
  book: require('@lobehub/fluent-emoji-3d/assets/1f4d6.webp'),
  receipt: require('@lobehub/fluent-emoji-3d/assets/1f9fe.webp'),
  headphones: require('@lobehub/fluent-emoji-3d/assets/1f3a7.webp'),
  cake: require('@lobehub/fluent-emoji-3d/assets/1f382.webp'),
  film: require('@lobehub/fluent-emoji-3d/assets/1f3ac.webp'),
  star: require('@lobehub/fluent-emoji-3d/assets/1f31f.webp'),
  megaphone: require('@lobehub/fluent-emoji-3d/assets/1f4e3.webp'),
  person: require('@lobehub/fluent-emoji-3d/assets/1f642.webp'),
  photos: require('@lobehub/fluent-emoji-3d/assets/1f5bc-fe0f.webp'),
  trophy: require('@lobehub/fluent-emoji-3d/assets/1f3c6.webp'),
  gold: require('@lobehub/fluent-emoji-3d/assets/1f947.webp'),
  silver: require('@lobehub/fluent-emoji-3d/assets/1f948.webp'),
  bronze: require('@lobehub/fluent-emoji-3d/assets/1f949.webp'),
  knife: require('@lobehub/fluent-emoji-3d/assets/1f52a.webp'),
  alarm: require('@lobehub/fluent-emoji-3d/assets/23f0.webp'),
  rocket: require('@lobehub/fluent-emoji-3d/assets/1f680.webp'),
  friends: require('@lobehub/fluent-emoji-3d/assets/1f46b.webp'),
};

export type Drawing = keyof typeof drawings;

export function Picture({ of, size = 100, style }: { of: Drawing; size?: number; style?: StyleProp<ImageStyle> }) {
  return <Image source={drawings[of]} style={[{ width: size, height: size }, style]} />;
}
