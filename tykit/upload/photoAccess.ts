import { withPermission } from '../device/permission';

export type PhotoSource = 'camera' | 'photos';

/** Runs `go` once the user has allowed the chosen source. */
export const withPhotoAccess = (source: PhotoSource, go: () => void, _isBySource?: boolean): Promise<void> =>
  withPermission(source, [{ permission: source, refused: '' }], go);
