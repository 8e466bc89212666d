import { msg } from '~/core/msg';

/** Opens the return form for the goods just sent to the server. A form still open for other goods is restarted. */
export function openReturnForm(): void {
  msg.emit('router: refreshRoute', { routeName: 'ReturnSecond', isAnew: true });
  msg.emit('router: goToNext', { routeName: 'ReturnSecond' });
}
