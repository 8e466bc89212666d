import { msg } from '../../core/msg';
import type { PermissionType } from '../../core/types';
import { device } from '../../platform/device';
import { hasPermissions, openSettings, requestPermission } from '../../platform/permissions';
import { Confirm } from '../alerts';

/** Runs `go` once the user has allowed it. Android's users are told why before the system asks. */
export async function askPermission(type: PermissionType, refusedText: string, go: () => void): Promise<void> {
  const notice = (about: PermissionType | '') => msg.emit('permissions:notice', { visible: false, type: about });
  const ask = async () => {
    if (await requestPermission(type)) {
      notice(type);
      return go();
    }
    Confirm({
      title: '提示',
      text: refusedText,
      cancelText: '取消',
      cancelFn: () => notice(type),
      okText: '打开设置',
      okFn: () => {
        notice('');
        openSettings();
      },
    });
  };
  if (!device.isAndroid) return ask();
  const hasAuth = await hasPermissions(type);
  msg.emit('permission-modal:visible', { type, hasAuth, callback: hasAuth ? go : () => void ask() });
}
