import { msg } from '~/core/msg';
import type { PermissionNeed } from '~/core/types';
import { hasPermissions, requestPermission } from '~/platform/permissions';
import type { PermissionType } from '~/platform/permissionTypes';
import { Confirm } from '../modal/alerts';
import { toSettings } from './toSettings';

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
  const hideNotice = () => msg.emit('permissions:notice', { visible: false, type });
  const tellRefused = (text: string) =>
    Confirm({
      title: '提示',
      text,
      cancelText: '取消',
      cancelFn: hideNotice,
      okText: '打开设置',
      okFn: toSettings,
    });
  const ask = async () => {
    for (const { permission, refused } of needs) {
      if (await requestPermission(permission)) continue;
      if (!onRefused) return tellRefused(refused);
      hideNotice();
      return onRefused();
    }
    hideNotice();
    go();
  };
  const hasAuth = await hasPermissions(...needs.map(({ permission }) => permission));
  msg.emit('permission-modal:visible', { type, hasAuth, callback: () => void ask().catch(() => undefined) });
}
