import { useState } from 'react';
import { type Photo, pickPhoto, takePhoto } from '~/platform/photos';
import { PhotoSourceSheet } from './PhotoSourceSheet';
import { type PhotoSource, withPhotoAccess } from './photoAccess';
import { acceptPhoto, type Sending, uploadPhoto } from './uploadPhoto';

export interface PhotoUpload {
  /** Told the address of the uploaded picture and the picture itself, or an empty text when it could not be uploaded. */
  onChange: (address: string, photo?: Photo) => void;
  /** Where it goes, if not to the mall's other pictures. */
  send?: Sending;
  /** Megabytes that a picture must stay below. */
  size?: number;
  /** Awaited before a picture that is fit to be uploaded is sent. */
  beforeUpload?: () => unknown;
}

/** Uploads a picture from the camera or the album. `choose` opens the `sheet`, which the owner draws. */
export function usePhotoUpload({ onChange, send, size = 5, beforeUpload }: PhotoUpload) {
  const [isChoosing, setChoosing] = useState(false);
  const [isUploading, setUploading] = useState(false);

  async function upload(source: PhotoSource): Promise<void> {
    const photo = acceptPhoto(await (source === 'camera' ? takePhoto() : pickPhoto()), size);
    if (!photo) return;
    setUploading(true);
    let address = '';
    try {
      await beforeUpload?.();
      address = await uploadPhoto(photo, send);
    } catch {
      // The owner's own step failed: there is nothing to upload.
    }
    setUploading(false);
    if (address) onChange(address, photo);
    else onChange('');
  }

  const sheet = (
    <PhotoSourceSheet
      visible={isChoosing}
      onClose={() => setChoosing(false)}
      onChoose={(source) => void withPhotoAccess(source, () => void upload(source))}
    />
  );
  return { isUploading, choose: () => setChoosing(true), sheet };
}
