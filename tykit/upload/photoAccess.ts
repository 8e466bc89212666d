import { requestPermission } from '../../platform/permissions';

export type PhotoSource = 'camera' | 'photos';

/** Runs `go` once the user has allowed the source. */
export async function withPhotoAccess(source: PhotoSource, go: () => void): Promise<void> {
  if (await requestPermission(source)) go();
}
