import { withPermission } from '../device/permission';

export type PhotoSource = 'camera' | 'photos';

export const needs = [
  { permission: 'camera', refused: '暂时无法获取到相机授权' },
  { permission: 'photos', refused: '暂时无法获取到存储授权' },
] as const;

/** Runs `go` once camera and storage are permitted. With `isBySource` the album needs only the storage permission. */
export function withPhotoAccess(source: PhotoSource, go: () => void, isBySource = false): Promise<void> {
  if (!isBySource) return withPermission('photos', needs, go);
  return withPermission(source, source === 'photos' ? needs.slice(1) : needs, go);
}
