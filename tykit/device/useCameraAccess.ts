import { useEffect, useState } from 'react';
import { hasPermissions } from '~/platform/permissions';
import { useReturn } from '../page/onReturn';
import { withCamera } from './withCamera';

/** Whether the user lets this screen use the camera; absent until he has said so. */
export function useCameraAccess(): boolean | undefined {
  const [isAllowed, setAllowed] = useState<boolean>();
  useEffect(
    () =>
      withCamera(
        () => setAllowed(true),
        () => setAllowed(false),
      ),
    [],
  );
  // He may have been in the system's settings. Nobody is asked a second time.
  useReturn(async () => {
    if (isAllowed === false && (await hasPermissions('camera'))) setAllowed(true);
  });
  return isAllowed;
}
