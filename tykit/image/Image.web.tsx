import type { CSSProperties } from 'react';
import { View } from 'react-native';
import { look } from '../look';
import type { ImageProps } from './imageProps';

const whole: CSSProperties = { position: 'absolute', width: '100%', height: '100%' };

/** The browser's own picture: a screen has dozens of them, and a list draws many at once. */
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
          // Another picture gets an element of its own: this one would go on showing the last until the next has come.
          key={src}
          src={src}
          alt={accessibilityLabel}
          style={{ ...whole, objectFit, backgroundColor: isAwaited ? look.muted : undefined }}
          onLoad={({ currentTarget }) => {
            currentTarget.style.backgroundColor = '';
            onLoad?.();
          }}
          onError={({ currentTarget }) => {
            // Without a connection nothing is better than the browser's sign of a torn picture.
            currentTarget.style.visibility = 'hidden';
            onError?.();
          }}
          {...props}
        />
      )}
    </View>
  );
}
