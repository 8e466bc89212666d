/*
 * Chooses between the given source and a bundled replacement, remembering which source failed.
 */
import { useState } from 'react';
import type { ImageResizeMode } from 'react-native';
import { look } from '../look';
import { Image } from './Image';
import type { ImageProps } from './imageProps';

const missing = require('./missing.png');

const FITS: Record<ImageResizeMode, ImageProps['contentFit']> = {
  cover: 'cover',
  contain: 'contain',
  stretch: 'fill',
  center: 'scale-down',
  repeat: 'cover',
  none: 'none',
};

export interface FallbackImageProps extends Omit<ImageProps, 'contentFit'> {
  resizeMode?: ImageResizeMode;
}

/** A picture with a placeholder while it loads, and a replacement if it can't be loaded. */
export function FallbackImage({ source, resizeMode = 'cover', style, onError, ...props }: FallbackImageProps) {
  // Holds the key that failed instead of a flag, so a new source is tried at once, without a
  // reset.
  const [broken, setBroken] = useState<unknown>();
  const key = typeof source === 'object' ? source?.uri : source;
  // An object without a `uri` has an undefined key, which equals the initial `broken`, so it gets
  // the replacement too.
  if (!source || broken === key) {
    return <Image source={missing} contentFit="contain" style={[style, { backgroundColor: look.muted }]} {...props} />;
  }
  return (
    <Image
      source={source}
      isAwaited
      contentFit={FITS[resizeMode]}
      style={style}
      onError={() => {
        setBroken(key);
        onError?.();
      }}
      {...props}
    />
  );
}
