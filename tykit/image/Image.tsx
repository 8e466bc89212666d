import { Image as DeviceImage } from 'expo-image';
import { useContext } from 'react';
import { type ImageResizeMode, type ImageStyle, Image as PlainImage, type StyleProp } from 'react-native';
import { IsCaptured } from './captured';
import type { ImageProps } from './imageProps';

const awaited = {
  /** A single pixel in the muted fill. */
  placeholder:
    'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP48OEDAAWkAtFkkTHCAAAAAElFTkSuQmCC',
  placeholderContentFit: 'cover',
  transition: 150,
} as const;

const MODES: Record<NonNullable<ImageProps['contentFit']>, ImageResizeMode> = {
  cover: 'cover',
  contain: 'contain',
  fill: 'stretch',
  none: 'none',
  'scale-down': 'center',
};

/** Draws any picture. For pictures of the server use `TYImage`, which requests them in the size that is drawn. */
export function Image({ isAwaited, ...props }: ImageProps) {
  const { source, contentFit = 'cover', style, ...rest } = props;
  if (useContext(IsCaptured)) {
    return (
      <PlainImage
        source={typeof source === 'string' ? { uri: source } : (source ?? undefined)}
        resizeMode={MODES[contentFit]}
        style={style as StyleProp<ImageStyle>}
        {...rest}
      />
    );
  }
  // Without a key, a reused row of a list would show the last picture until the next has loaded.
  const address = typeof source === 'object' ? source?.uri : source?.toString();
  return <DeviceImage recyclingKey={address} {...(isAwaited && awaited)} {...props} />;
}
