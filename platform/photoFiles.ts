import { File, Paths } from 'expo-file-system';
import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { requestPermission } from './permissions';
import { drawAnew, type Photo } from './photos';

/** Adds a redrawn copy of a photo to a form for the server. */
export async function attachPhoto(form: FormData, field: string, photo: Photo, fileName: string): Promise<void> {
  const { uri, name } = await drawAnew(photo, fileName);
  // A phone's form accepts any object with a name, a type and bytes, and reads the bytes when it is sent.
  const part = { name, type: 'image/jpeg', bytes: () => new File(uri).bytes() };
  form.append(field, part as unknown as Blob);
}

/** Numbers the files, since several pictures can be under way at once. */
let brought = 0;

/** Saves a picture from the web, or one written as "data:" text, as a file. Gives nothing for one on the device. */
async function download(address: string): Promise<File | undefined> {
  const [, written, base64] = /^data:image\/(\w+);base64,(.*)$/s.exec(address) ?? [];
  const extension = written ?? /\.(png|gif|webp|heic)(?:\?|$)/i.exec(address)?.[1] ?? 'jpeg';
  const file = new File(Paths.cache, `picture-${++brought}.${extension}`);
  if (base64) file.write(base64, { encoding: 'base64' });
  else if (address.startsWith('http')) await File.downloadFileAsync(address, file, { idempotent: true });
  else return undefined;
  return file;
}

/** Saves a picture to the user's album: a file, an address or a "data:" text. False if that failed. */
export async function saveToAlbum(address: string): Promise<boolean> {
  try {
    if (!(await requestPermission('photos'))) return false;
    const copy = await download(address);
    await saveToLibraryAsync(copy?.uri ?? address);
    copy?.delete();
    return true;
  } catch {
    return false;
  }
}
