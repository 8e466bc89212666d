import { tip } from '../../../core/msg';
import { device } from '../../../platform/device';
import { saveToAlbum } from '../../../platform/photoFiles';
import { withPermission } from '../../device/permission';

const needs = [{ permission: 'photos', refused: '暂时无法获取到存储授权' }] as const;

/** Puts a picture, a JPEG as Base64 text, into the user's album, and says how that went. */
export async function saveImage(image: string): Promise<void> {
  const save = async () => {
    const isSaved = await saveToAlbum(`data:image/jpeg;base64,${image}`);
    tip(isSaved ? '保存成功' : '保存失败，请允许访问相册后再试');
  };
  // Only Android's users are told why before the system asks.
  if (device.isAndroid) await withPermission('photos', needs, () => void save());
  else await save();
}
