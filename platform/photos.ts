import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
} from 'expo-image-picker';

export interface Photo {
  /** On this device. */
  uri: string;
  name?: string;
  /** In bytes. */
  size?: number;
  /** In a browser. */
  file?: Blob;
}

/** "none": the user changed their mind. "no camera": this device has none to offer. */
export type Picked = Photo | 'none' | 'no camera';

const one: ImagePickerOptions = { mediaTypes: ['images'] };

async function read(picking: Promise<ImagePickerResult>): Promise<Picked> {
  const asset = (await picking).assets?.[0];
  if (!asset?.uri) return 'none';
  const { uri, fileName, fileSize: size, file } = asset;
  const name = fileName ?? uri.slice(uri.lastIndexOf('/') + 1);
  // It says nothing of the kind, and would stand still.
  if (/\.gif$/i.test(name)) return { uri, name, size, file };
  try {
    const copy = await drawAnew(asset, /\.png$/i.test(name) ? SaveFormat.PNG : SaveFormat.JPEG);
    return { uri: copy, name: name.replace(/\.hei[cf]$/i, '.jpg'), size, file: file && (await blobAt(copy)) };
  } catch {
    // What nobody can draw is no picture, and passes for none.
    return { uri, name: '' };
  }
}

/** Larger ones only take longer to send. */
const LONGEST = 3_000;

/**
 * A photo says where and when it was taken, and with what. A copy holds nothing but the picture, in a form that every device
 * can draw.
 */
async function drawAnew({ uri, width, height }: ImagePickerAsset, format: SaveFormat): Promise<string> {
  const resize = width > height ? { width: LONGEST } : { height: LONGEST };
  const isLarge = Math.max(width, height) > LONGEST;
  return (await manipulateAsync(uri, isLarge ? [{ resize }] : [], { compress: 0.9, format })).uri;
}

const blobAt = async (address: string): Promise<Blob> => (await fetch(address)).blob();

/** Lets the user choose a photo from the album. */
export const pickPhoto = (): Promise<Picked> => read(launchImageLibraryAsync(one)).catch(() => 'none');

export const takePhoto = (): Promise<Picked> =>
  read(launchCameraAsync({ ...one, quality: 0.2 })).catch(() => 'no camera');

/** A JPEG copy of this width, also as text. */
export async function resizePhoto(uri: string, width: number): Promise<{ uri: string; base64: string }> {
  const options = { base64: true, compress: 0.8, format: SaveFormat.JPEG };
  const { uri: resized, base64 = '' } = await manipulateAsync(uri, [{ resize: { width } }], options);
  return { uri: resized, base64 };
}
