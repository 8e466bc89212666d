import { withPermission } from './permission';

const needs = [{ permission: 'camera', refused: '暂时无法获取到相机权限' }] as const;

/** Runs `go` once the user has allowed the camera. */
export const withCamera = (go: () => void, onRefused?: () => void): void =>
  void withPermission('camera', needs, go, onRefused).catch(() => undefined);
