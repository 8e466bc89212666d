import { File, Paths } from 'expo-file-system';
import { saveToLibraryAsync } from 'expo-media-library/legacy';
import { requestPermission } from './permissions';
import { drawAnew, type Photo } from './photos';

/** Puts a photo, drawn anew, into a form that is sent to the server. */
export async function attachPhoto(form: FormData, field: string, photo: Photo, fileName: string): Promise<void> {
  const { uri, name } = await drawAnew(photo, fileName);
  // A phone's form takes whatever has a name, a type and bytes, and asks for these when it is sent.
  const part = { name, type: 'image/jpeg', bytes: () => new File(uri).bytes() };
  form.append(field, part as unknown as Blob);
}

/** How many pictures were brought here: several can be on their way at once. */
let brought = 0;

/** Brings a picture from the web, or one written as text, onto the device. Nothing for one that is here already. */
async function download(address: string): Promise<File | undefined> {
  const [, written, base64] = /^data:image\/(\w+);base64,(.*)$/s.exec(address) ?? [];
  const extension = written ?? /\.(png|gif|webp|heic)(?:\?|$)/i.exec(address)?.[1] ?? 'jpeg';
  const file = new File(Paths.cache, `picture-${++brought}.${extension}`);
  if (base64) file.write(base64, { encoding: 'base64' });
  else if (address.startsWith('http')) await File.downloadFileAsync(address, file, { idempotent: true });
  else return undefined;
  return file;
}

/** Puts a picture into the user's album: a file, an address or a "data:" text. False when that could not be done. */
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
