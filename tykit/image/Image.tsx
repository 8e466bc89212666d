import { Image as DeviceImage } from 'expo-image';
import type { ImageProps } from './imageProps';

const awaited = {
  /** A single pixel in the muted fill. */
  placeholder:
    'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mP48OEDAAWkAtFkkTHCAAAAAElFTkSuQmCC',
  placeholderContentFit: 'cover',
  transition: 150,
} as const;

/** Any picture. Those of the server are asked for in their size by `TYImage`. */
export function Image({ isAwaited, ...props }: ImageProps) {
  const { source } = props;
  // In a list's row that is used again the last picture would stay until the next has come.
  const address = typeof source === 'object' ? source?.uri : source?.toString();
  return <DeviceImage recyclingKey={address} {...(isAwaited && awaited)} {...props} />;
}
