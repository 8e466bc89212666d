import { msg } from '../../core/msg';
import type { PermissionNeed, PermissionType } from '../../core/types';
import { hasPermissions, openSettings, requestPermission } from '../../platform/permissions';
import { Confirm } from '../modal/alerts';

/**
 * Says why the app wants the permission (unless it has it already), lets the system ask, and runs `go` once everything
 * is granted. A refusal offers the way to the system's settings, unless the screen says it in its own way.
 */
export async function withPermission(
  type: PermissionType,
  needs: readonly PermissionNeed[],
  go: () => void,
  onRefused?: () => void,
): Promise<void> {
  const hideNotice = (named: PermissionType | '') => msg.emit('permissions:notice', { visible: false, type: named });
  const tellRefused = (text: string) =>
    Confirm({
      title: '提示',
      text,
      cancelText: '取消',
      cancelFn: () => hideNotice(type),
      okText: '打开设置',
      okFn: () => {
        hideNotice('');
        openSettings();
      },
    });
  const ask = async () => {
    for (const { permission, refused } of needs) {
      if (await requestPermission(permission)) continue;
      if (!onRefused) return tellRefused(refused);
      hideNotice(type);
      return onRefused();
    }
    hideNotice(type);
    go();
  };
  const hasAuth = await hasPermissions(...needs.map(({ permission }) => permission));
  msg.emit('permission-modal:visible', { type, hasAuth, callback: () => void ask().catch(() => undefined) });
}
