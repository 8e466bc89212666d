import { useEffect, useState } from 'react';
import { hasPermissions } from '~/platform/permissions';
import { useReturn } from '../page/onReturn';
import { withCamera } from './withCamera';

/** Whether the user lets this screen use the camera; undefined until he has answered. */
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
  // The user may have allowed it in the system's settings. This only checks, and doesn't ask again.
  useReturn(async () => {
    if (isAllowed === false && (await hasPermissions('camera'))) setAllowed(true);
  });
  return isAllowed;
}
