import { isInFront } from '~/core/errand';
import { msg } from '~/core/msg';

/** Opens the return form for the goods just sent to the server. A form still open for other goods is restarted. */
export function openReturnForm(): void {
  // A buyer who has left may be filling in the form for other goods by now.
  if (!isInFront()) return;
  msg.emit('router: refreshRoute', { routeName: 'ReturnSecond', isAnew: true });
  msg.emit('router: goToNext', { routeName: 'ReturnSecond' });
}
