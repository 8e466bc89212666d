import { Image, type ImageContentFit, type ImageProps } from 'expo-image';
import { useState } from 'react';
import type { ImageResizeMode } from 'react-native';
import { look } from '../look';

const missing = require('./missing.png');
/** A single pixel in the muted fill. */
const loading =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP48OEDAAWkAtFkkTHCAAAAAElFTkSuQmCC';

const FITS: Record<ImageResizeMode, ImageContentFit> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  repeat: 'cover',
  none: 'none',
};

export interface FallbackImageProps extends Omit<ImageProps, 'resizeMode'> {
  resizeMode?: ImageResizeMode;
}

/** A picture whose place is never empty: not while it loads, and not when it can't be loaded. */
export function FallbackImage({ source, resizeMode = 'cover', style, onError, ...props }: FallbackImageProps) {
  const [broken, setBroken] = useState<unknown>();
  const key = typeof source === 'object' ? JSON.stringify(source) : source;
  if (!source || broken === key) {
    return <Image source={missing} contentFit="contain" style={[style, { backgroundColor: look.muted }]} {...props} />;
  }
  return (
    <Image
      source={source}
      placeholder={loading}
      placeholderContentFit="cover"
      contentFit={FITS[resizeMode]}
      transition={150}
      style={style}
      onError={(event) => {
        setBroken(key);
        onError?.(event);
      }}
      {...props}
    />
  );
}
