import { msg } from '../../core/msg';
import { hasPermissions, openSettings, requestPermission } from '../../platform/permissions';
import { Confirm } from '../alerts';

export type PhotoSource = 'camera' | 'photos';

const hideNotice = (type: 'photos' | '') => msg.emit('permissions:notice', { visible: false, type });

function tellRefused(text: string): void {
  Confirm({
    title: '提示',
    text,
    cancelText: '取消',
    cancelFn: () => hideNotice('photos'),
    okText: '打开设置',
    okFn: () => {
      hideNotice('');
      openSettings();
    },
  });
}

/** Runs `go` once the user has allowed the camera and the storage: both, whatever the source is. */
export async function withPhotoAccess(_source: PhotoSource, go: () => void): Promise<void> {
  const ask = async () => {
    if (!(await requestPermission('camera'))) return tellRefused('暂时无法获取到相机授权');
    if (!(await requestPermission('photos'))) return tellRefused('暂时无法获取到存储授权');
    hideNotice('photos');
    go();
  };
  const hasAuth = await hasPermissions('camera', 'photos');
  msg.emit('permission-modal:visible', { type: 'photos', hasAuth, callback: ask });
}
