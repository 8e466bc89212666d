import type { ImageContentFit, ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

export type { ImageStyle };

/** An address, or a picture that comes with the app. */
export type ImageSource = string | number | { uri?: string };

export interface ImageProps {
  source?: ImageSource | null;
  style?: StyleProp<ImageStyle>;
  contentFit?: ImageContentFit;
  /** Its place is filled until it has come. */
  isAwaited?: boolean;
  onLoad?: () => void;
  onError?: () => void;
  accessibilityLabel?: string;
  draggable?: boolean;
}
