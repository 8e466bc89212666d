import { View } from 'react-native';
import { Icon } from '~/tykit/Icon';
import { TYImage } from '~/tykit/image/TYImage';
import { look } from '~/tykit/look';

interface StoreLogoProps {
  src?: string;
  size: number;
  radius?: number;
}

/** A store's logo, or an icon if it has none. */
export function StoreLogo({ src, size, radius = size / 2 }: StoreLogoProps) {
  const box = { width: size, height: size, borderRadius: radius, backgroundColor: look.muted };
  if (src) return <TYImage src={src} resizeMode="cover" style={box} />;
  return (
    <View style={[box, { alignItems: 'center', justifyContent: 'center' }]}>
      <Icon name="store" size={size / 2} color={look.soft} />
    </View>
  );
}
