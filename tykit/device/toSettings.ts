import { msg } from '~/core/msg';
import { device } from '~/platform/device';
import { openSettings } from '~/platform/permissions';

/** Opens the app's page in the system's settings. On Android the banner that explains a permission is closed first. */
export function toSettings(): void {
  if (device.isAndroid) msg.emit('permissions:notice', { visible: false, type: '' });
  openSettings();
}
