import { useState } from 'react';
import { Platform } from 'react-native';
import type { RouteName } from '~/core/events/router';
import { type Photo, pickPhoto, takePhoto } from '~/platform/photos';
import { PhotoSourceSheet } from './PhotoSourceSheet';
import { type PhotoSource, withPhotoAccess } from './photoAccess';
import { useNoteUpload } from './underWay';
import { acceptPhoto, type NamedPhoto, type Sending, uploadPhoto } from './uploadPhoto';

export interface PhotoUpload {
  /** Called with the address of the uploaded picture and the picture, or with an empty text if the upload failed. */
  onChange: (address: string, photo?: Photo) => void;
  /** Sends the picture to another place than the mall's common pictures. */
  send?: Sending;
  /** The size limit of a picture, in megabytes. */
  size?: number;
  /** Awaited before a valid picture is sent. */
  beforeUpload?: () => unknown;
  /** The screen whose form contains the picture, if it isn't this one. */
  form?: RouteName;
  /** On Android, request only the permissions of the chosen source, so that the album works without the camera. */
  isAccessBySource?: boolean;
}

/**
 * Uploads a picture from the camera or the album. `choose` opens the `sheet`, which the owner renders. The form's
 * buttons are disabled until `onChange` has been called.
 */
export function usePhotoUpload({ onChange, send, size = 5, beforeUpload, form, isAccessBySource }: PhotoUpload) {
  const noteUpload = useNoteUpload(form);
  const [isChoosing, setChoosing] = useState(false);
  const [isUploading, setUploading] = useState(false);

  async function upload(source: PhotoSource): Promise<void> {
    const picking = source === 'camera' ? takePhoto() : pickPhoto();
    // On phones the upload counts from here: the picker closes seconds before it delivers a photo stored in the cloud.
    // Old browsers never report a cancelled choice, so there it counts only once a photo is chosen.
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
      // The owner's `beforeUpload` has failed, so nothing is uploaded.
    }
    if (address) onChange(address, photo);
    else onChange('');
  }

  // Browsers keep an element in the page for a hidden modal, so there is none while it is closed.
  const sheet = isChoosing && (
    <PhotoSourceSheet
      onClose={() => setChoosing(false)}
      onChoose={(source) => void withPhotoAccess(source, () => void upload(source), isAccessBySource)}
    />
  );
  return { isUploading, choose: () => setChoosing(true), sheet };
}
