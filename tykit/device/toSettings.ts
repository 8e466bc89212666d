import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { openSettings } from '~/platform/permissions';

/** Leads to the app's page in the system's settings. What Android's banner says of a permission is over then. */
export function toSettings(): void {
  if (device.isAndroid) msg.emit('permissions:notice', { visible: false, type: '' });
  openSettings();
}
