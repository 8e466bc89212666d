import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker';
import { AppState, Platform } from 'react-native';

export interface Photo {
  /** The photo's address on this device. */
  uri: string;
  name?: string;
  /** In bytes. */
  size?: number;
  /** Only in a browser. */
  file?: Blob;
  /** In pixels. */
  width?: number;
  height?: number;
}

/** "none": the user changed their mind. "no camera": this device has none to offer. */
export type Picked = Photo | 'none' | 'no camera';

const onePhoto: ImagePickerOptions = { mediaTypes: ['images'] };

/** In milliseconds: when the app is back in front, a chosen photo may still be downloading from the cloud. */
const FETCHED = 60_000;

/**
 * While Android's camera is open, the system may end the part of the app that waits for it. Then no answer ever comes.
 */
function unlessLost(picking: Promise<ImagePickerResult>): Promise<ImagePickerResult> {
  if (Platform.OS !== 'android') return picking;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let stop = () => {};
  const lost = new Promise<ImagePickerResult>((resolve) => {
    const app = AppState.addEventListener('change', (state) => {
      clearTimeout(timer);
      if (state === 'active') timer = setTimeout(resolve, FETCHED, { canceled: true, assets: null });
    });
    stop = () => app.remove();
  });
  return Promise.race([picking, lost]).finally(() => {
    clearTimeout(timer);
    stop();
  });
}

async function read(picking: Promise<ImagePickerResult>): Promise<Picked> {
  const asset = (await unlessLost(picking)).assets?.[0];
  if (!asset?.uri) return 'none';
  const { uri, fileName, fileSize: size, file, width, height } = asset;
  return { uri, name: fileName ?? undefined, size, file, width, height };
}

/** In pixels: larger photos only take longer to send. */
const LONGEST = 3_000;

/**
 * Copies a photo for sending. The original tells when, where and with which device it was taken. The copy holds only
 * the picture, in a format that every device can draw. Copying a large photo takes seconds on a slow phone. Rejects a
 * file that is no picture.
 */
export async function drawAnew({ uri, file, width = 0, height = 0 }: Photo, name: string) {
  // A GIF holds no such data, and its copy would not move.
  if (/\.gif$/i.test(name)) return { uri, file, name };
  const resize = width > height ? { width: LONGEST } : { height: LONGEST };
  const isLarge = Math.max(width, height) > LONGEST;
  const format = /\.png$/i.test(name) ? SaveFormat.PNG : SaveFormat.JPEG;
  const copy = await manipulateAsync(uri, isLarge ? [{ resize }] : [], { compress: 0.9, format });
  return { uri: copy.uri, file: file && (await blobAt(copy.uri)), name: name.replace(/\.hei[cf]$/i, '.jpg') };
}

const blobAt = async (address: string): Promise<Blob> => (await fetch(address)).blob();

/** Lets the user choose a photo from the album. */
export const pickPhoto = (): Promise<Picked> => read(launchImageLibraryAsync(onePhoto)).catch(() => 'none');

export const takePhoto = (): Promise<Picked> =>
  read(launchCameraAsync({ ...onePhoto, quality: 0.2 })).catch(() => 'no camera');

/** A JPEG copy of this width, also as Base64 text. */
export async function resizePhoto(uri: string, width: number): Promise<{ uri: string; base64: string }> {
  const options = { base64: true, compress: 0.8, format: SaveFormat.JPEG };
  const { uri: resized, base64 = '' } = await manipulateAsync(uri, [{ resize: { width } }], options);
  return { uri: resized, base64 };
}
