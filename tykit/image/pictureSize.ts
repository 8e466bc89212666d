import { Image } from 'react-native';
import { imageAddress } from '~/core/imageAddress';

interface Size {
  width: number;
  height: number;
}

/** The longest wait for a picture, in ms. */
const PATIENCE = 3_000;

/** The size of a picture in pixels; undefined if it can't be loaded in time. */
export const pictureSize = (address?: string): Promise<Size | undefined> =>
  new Promise((resolve) => {
    const uri = imageAddress(address);
    if (!uri) return resolve(undefined);
    const timer = setTimeout(() => resolve(undefined), PATIENCE);
    const done = (size?: Size) => {
      clearTimeout(timer);
      resolve(size?.width && size.height ? size : undefined);
    };
    try {
      Image.getSize(
        uri,
        (width, height) => done({ width, height }),
        () => done(),
      );
    } catch {
      done();
    }
  });
