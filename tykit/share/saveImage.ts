import { tip } from '../../core/msg';
import { saveToAlbum } from '../../platform/photoFiles';
import { askPermission } from '../biz/askPermission';

/** Puts a picture, a JPEG as Base64 text, into the user's album, and says how that went. */
export function saveImage(image: string): Promise<void> {
  return askPermission('photos', '暂时无法获取到存储授权', async () => {
    const isSaved = await saveToAlbum(`data:image/jpeg;base64,${image}`);
    tip(isSaved ? '保存成功' : '保存失败，请允许访问相册后再试');
  });
}
