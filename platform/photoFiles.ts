import { cacheDirectory, downloadAsync, writeAsStringAsync } from 'expo-file-system/legacy';
import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { requestPermission } from './permissions';
import type { Photo } from './photos';

/** Puts a photo into a form that is sent to the server. */
export function attachPhoto(form: FormData, field: string, { uri }: Photo, name: string): void {
  // A phone reads the file itself while it sends the form.
  form.append(field, { uri, type: 'image/jpeg', name } as unknown as Blob);
}

/** Brings a picture from the web, or one written as text, onto the device, in place of the last one. */
async function download(address: string): Promise<string> {
  const [, extension = 'jpeg', base64] = /^data:image\/(\w+);base64,(.*)$/s.exec(address) ?? [];
  const file = `${cacheDirectory}kelto-qrcode.${extension}`;
  if (base64) await writeAsStringAsync(file, base64, { encoding: 'base64' });
  else if (address.startsWith('http')) await downloadAsync(address, file);
  else return address;
  return file;
}

/** Puts a picture into the user's album: a file, an address or a "data:" text. False when that could not be done. */
export async function saveToAlbum(address: string): Promise<boolean> {
  try {
    if (!(await requestPermission('photos'))) return false;
    await saveToLibraryAsync(await download(address));
    return true;
  } catch {
    return false;
  }
}
