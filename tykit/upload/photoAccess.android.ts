import { withPermission } from '../device/permission';

export type PhotoSource = 'camera' | 'photos';

/** Android needs both, whatever the source is. */
export const needs = [
  { permission: 'camera', refused: '暂时无法获取到相机授权' },
  { permission: 'photos', refused: '暂时无法获取到存储授权' },
] as const;

/** Runs `go` once the user has allowed the camera and the storage. */
export const withPhotoAccess = (_source: PhotoSource, go: () => void): Promise<void> =>
  withPermission('photos', needs, go);
