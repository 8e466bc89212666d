import { manipulateAsync, SaveFormat } from 'expo-image-manipulator';
import {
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
  return { uri: asset.uri, name: asset.fileName ?? undefined, size: asset.fileSize, file: asset.file };
}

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
