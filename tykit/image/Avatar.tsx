import { type StyleProp, View, type ViewStyle } from 'react-native';
import { look } from '../look';
import { Picture } from '../Picture';
import { TYImage } from './TYImage';

/** A user's picture, or a neutral face where there is none. */
export const Avatar = ({ src, size, style }: { src?: string; size: number; style?: StyleProp<ViewStyle> }) => (
  <View
    style={[
      { width: size, height: size, borderRadius: size / 2, overflow: 'hidden', backgroundColor: look.card },
      style,
    ]}
  >
    {src ? (
      <TYImage src={src} resizeMode="cover" style={{ width: size, height: size }} />
    ) : (
      <Picture of="person" size={size} />
    )}
  </View>
);
