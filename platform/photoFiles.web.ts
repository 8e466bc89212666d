import { drawAnew, type Photo } from './photos';

/** Adds a redrawn copy of a photo to a form for the server. */
export async function attachPhoto(form: FormData, field: string, photo: Photo, fileName: string): Promise<void> {
  const { file, name } = await drawAnew(photo, fileName);
  if (file) form.append(field, new File([file], name, { type: 'image/jpeg' }));
}

/** A browser has no album: the picture goes to the downloads. False if it could not be loaded. */
export async function saveToAlbum(address: string): Promise<boolean> {
  try {
    const picture = await (await fetch(address)).blob();
    const link = document.createElement('a');
    link.href = URL.createObjectURL(picture);
    link.download = `${Date.now()}.${picture.type.split('/')[1] ?? 'jpeg'}`;
    link.click();
    URL.revokeObjectURL(link.href);
    return true;
  } catch {
    return false;
  }
}
