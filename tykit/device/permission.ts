import type { PermissionNeed } from '~/core/types';
import { requestPermission } from '~/platform/permissions';
import type { PermissionType } from '~/platform/permissionTypes';

/**
 * Runs `go` once the system has granted everything. After a refusal only `onRefused` runs: the system's own dialog has
 * already explained the permission.
 */
export async function withPermission(
  _type: PermissionType,
  needs: readonly PermissionNeed[],
  go: () => void,
  onRefused?: () => void,
): Promise<void> {
  for (const { permission } of needs) if (!(await requestPermission(permission))) return onRefused?.();
  go();
}
