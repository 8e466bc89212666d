import { msg } from '~/core/msg';

/**
 * Opens the return form for the goods that were just sent to the server. If the form is still open for other goods, it
 * is restarted.
 */
export function openReturnForm(): void {
  msg.emit('router: refreshRoute', { routeName: 'ReturnSecond', isAnew: true });
  msg.emit('router: goToNext', { routeName: 'ReturnSecond' });
}
