import { msg } from '~/core/msg';

/** Opens the form for the goods that the mall was just told. One that still lies open for other goods begins anew. */
export function openReturnForm(): void {
  msg.emit('router: refreshRoute', { routeName: 'ReturnSecond', isAnew: true });
  msg.emit('router: goToNext', { routeName: 'ReturnSecond' });
}
