import type { CSSProperties } from 'react';
import { View } from 'react-native';
import { look } from '../look';
import type { ImageProps } from './imageProps';

const whole: CSSProperties = { position: 'absolute', width: '100%', height: '100%' };

/** A plain `img` element: a screen has dozens of pictures, and a list draws many at once. */
export function Image({
  source,
  style,
  contentFit: objectFit = 'cover',
  isAwaited,
  onLoad,
  onError,
  accessibilityLabel = '',
  ...props
}: ImageProps) {
  const src = typeof source === 'object' ? source?.uri : source?.toString();
  return (
    <View style={[{ overflow: 'hidden' }, style]}>
      {src && (
        <img
          // A new element for each picture: a reused one would show the last picture until the next has loaded.
          key={src}
          src={src}
          alt={accessibilityLabel}
          style={{ ...whole, objectFit, backgroundColor: isAwaited ? look.muted : undefined }}
          onLoad={({ currentTarget }) => {
            currentTarget.style.backgroundColor = '';
            onLoad?.();
          }}
          onError={({ currentTarget }) => {
            // Hides the browser's icon for a broken picture.
            currentTarget.style.visibility = 'hidden';
            onError?.();
          }}
          {...props}
        />
      )}
    </View>
  );
}
