import { useState } from 'react';
import { Platform } from 'react-native';
import type { RouteName } from '~/core/events/router';
import { type Photo, pickPhoto, takePhoto } from '~/platform/photos';
import { PhotoSourceSheet } from './PhotoSourceSheet';
import { type PhotoSource, withPhotoAccess } from './photoAccess';
import { useNoteUpload } from './underWay';
import { acceptPhoto, type NamedPhoto, type Sending, uploadPhoto } from './uploadPhoto';

export interface PhotoUpload {
  /** Told the address of the uploaded picture and the picture itself, or an empty text when it could not be uploaded. */
  onChange: (address: string, photo?: Photo) => void;
  /** Where it goes, if not to the mall's other pictures. */
  send?: Sending;
  /** Megabytes that a picture must stay below. */
  size?: number;
  /** Awaited before a picture that is fit to be uploaded is sent. */
  beforeUpload?: () => unknown;
  /** The screen whose form it belongs to, if that is another one. */
  form?: RouteName;
  /** On Android only the permissions of the chosen source are requested, so that the album works without the camera. */
  isAccessBySource?: boolean;
}

/**
 * Uploads a picture from the camera or the album. `choose` opens the `sheet`, which the owner draws. Until its owner has been
 * told, the form's button waits.
 */
export function usePhotoUpload({ onChange, send, size = 5, beforeUpload, form, isAccessBySource }: PhotoUpload) {
  const noteUpload = useNoteUpload(form);
  const [isChoosing, setChoosing] = useState(false);
  const [isUploading, setUploading] = useState(false);

  async function upload(source: PhotoSource): Promise<void> {
    const picking = source === 'camera' ? takePhoto() : pickPhoto();
    // A phone's picker is gone seconds before it hands over a photo that lies in the cloud. Old browsers never say that
    // nothing was chosen.
    if (Platform.OS === 'web') await picking;
    const end = noteUpload();
    setUploading(true);
    try {
      const photo = acceptPhoto(await picking, size);
      if (photo) await take(photo);
    } finally {
      setUploading(false);
      end();
    }
  }
  async function take(photo: NamedPhoto): Promise<void> {
    let address = '';
    try {
      await beforeUpload?.();
      address = await uploadPhoto(photo, send);
    } catch {
      // The owner's own step failed: there is nothing to upload.
    }
    if (address) onChange(address, photo);
    else onChange('');
  }

  const sheet = (
    <PhotoSourceSheet
      visible={isChoosing}
      onClose={() => setChoosing(false)}
      onChoose={(source) => void withPhotoAccess(source, () => void upload(source), isAccessBySource)}
    />
  );
  return { isUploading, choose: () => setChoosing(true), sheet };
}
