import type { ImageContentFit, ImageStyle } from 'expo-image';
import type { StyleProp } from 'react-native';

export type { ImageStyle };

/** An address, or a picture that is bundled with the app. */
export type ImageSource = string | number | { uri?: string };

export interface ImageProps {
  source?: ImageSource | null;
  style?: StyleProp<ImageStyle>;
  contentFit?: ImageContentFit;
  /** Shows a placeholder until the picture has loaded. */
  isAwaited?: boolean;
  onLoad?: () => void;
  onError?: () => void;
  accessibilityLabel?: string;
  draggable?: boolean;
}
