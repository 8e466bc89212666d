import { noop } from '~/core/noop';
import { session } from '~/core/session';
import { openSettings, requestPermission } from '~/platform/permissions';
import type { PermissionType } from '~/platform/permissionTypes';
import { attachPhoto } from '~/platform/photoFiles';
import type { Photo } from '~/platform/photos';
import { Alert, Confirm } from '~/tykit/modal/alerts';
import { deviceUtils } from '~/uilib/deviceUtils';

const MEGABYTE = 1_048_576;

/**
 * Uploads one picture to a full URL: a picked photo, or the address of a file on this device. `onAnswer` gets the
 * answer as text, and is not called if the upload failed.
 */
async function uploadImage(
  uploadUrl: string,
  photo: Photo | string,
  fileName: string,
  onAnswer: (answer: string) => void,
): Promise<void> {
  const form = new FormData();
  const headers = { Authorization: `Bearer ${session.token}` };
  const answer = await attachPhoto(form, 'uploadFile', typeof photo === 'string' ? { uri: photo } : photo, fileName)
    .then(() => fetch(uploadUrl, { method: 'POST', headers, body: form }))
    .then((response) => response.text())
    .catch(() => undefined);
  if (answer !== undefined) onAnswer(answer);
}

/** Whether a picture may be uploaded; if not, the user is told why. Extensions are written with their dot. */
function checkFile(mimeType: string, fileSize: number, maxMegabytes: number, extensions: readonly string[]): boolean {
  const isAccepted = extensions.some((extension) => mimeType.toLowerCase() === `image/${extension.slice(1)}`);
  const isSmall = fileSize < maxMegabytes * MEGABYTE;
  if (!isAccepted) Alert({ title: '提示', text: `仅支持${extensions.join(',')}文件` });
  else if (!isSmall) Alert({ title: '提示', text: `图片大小不能超过${maxMegabytes}M` });
  return isAccepted && isSmall;
}

/** The needed permissions, with their names for the user. Android needs both, whatever is picked. */
function neededFor(kind: 'photos' | 'camera'): [PermissionType, string][] {
  if (deviceUtils.isAndroid()) {
    return [
      ['camera', '相机'],
      ['photos', '存储'],
    ];
  }
  return [kind === 'photos' ? ['photos', '相册'] : ['camera', '相机']];
}

/** Calls `onGranted` once the user has permitted the camera or the album. */
async function checkRight(kind: 'photos' | 'camera', onGranted: () => void): Promise<void> {
  try {
    for (const [permission, name] of neededFor(kind)) {
      if (await requestPermission(permission)) continue;
      return Confirm({
        title: '提示',
        text: `暂时无法获取到${name}授权`,
        cancelText: '取消',
        cancelFn: noop,
        okText: '打开设置',
        okFn: openSettings,
      });
    }
  } catch (error) {
    return Alert({ title: '提示', text: String(error) });
  }
  onGranted();
}

export const uploadImageUtils = { uploadImage, checkFile, checkRight };
