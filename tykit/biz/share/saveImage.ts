import { tip } from '~/core/msg';
import { device } from '~/platform/device';
import { hasPermissions, openSettings } from '~/platform/permissions';
import { saveToAlbum } from '~/platform/photoFiles';
import { withPermission } from '~/tykit/device/permission';
import { Confirm } from '~/tykit/modal/alerts';

const needs = [{ permission: 'photos', refused: '暂时无法获取到存储授权' }] as const;

/** An iPhone asks for access to the album only once. After a refusal the user has to change its settings. */
async function tellFailed(): Promise<void> {
  if (await hasPermissions('photos').catch(() => true)) return tip('保存失败，请允许访问相册后再试');
  Confirm({
    title: '提示',
    text: '暂时无法获取到相册授权',
    cancelText: '取消',
    okText: '打开设置',
    okFn: openSettings,
  });
}

/** Runs `save`, which needs access to the album. On Android a notice explains the permission first. */
async function withAlbum(save: () => Promise<void>): Promise<void> {
  if (device.isAndroid) await withPermission('photos', needs, () => void save());
  else await save();
}

/** Saves a JPEG, given as Base64 text, to the user's album, and tells him the result. */
export const saveImage = (image: string): Promise<void> =>
  withAlbum(async () => {
    if (await saveToAlbum(`data:image/jpeg;base64,${image}`)) tip('保存成功');
    else await tellFailed();
  });

/** Saves pictures to the album. `done` is called if at least one was saved. The user is told how many have failed. */
export const savePictures = (addresses: readonly string[], done: (saved: number) => void): Promise<void> =>
  withAlbum(async () => {
    const results = await Promise.all(addresses.map(saveToAlbum));
    const saved = results.filter(Boolean).length;
    if (!saved) return tellFailed();
    done(saved);
    if (saved < addresses.length) tip(`${addresses.length - saved}张图片保存失败，请重试`);
  });
