import { msg } from '~/core/msg';
import { session } from '~/core/session';

/** Leads from an account that waits for its review back to the login: to its screen if open, otherwise to the modal. */
export function backToLogin(): void {
  const hasScreen = session.historyRootState.some(({ name }) => name === 'Login');
  msg.emit('login-page:refresh');
  msg.emit('router: back');
  if (hasScreen) return;
  msg.emit('loginModal:toggleVisible', { needLogin: session.needLogin });
}
