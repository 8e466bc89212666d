import { ask } from '../api/ask';
import type { RouteName } from '../core/events/router';
import { wakeLogin } from '../core/login';
import { msg, tip } from '../core/msg';
import { succeeded } from '../core/request/answer';
import { session } from '../core/session';
import { readRoles } from '../tykit/biz/account/roles';
import { mayOpen } from './navigation/access';
import { whenReady } from './navigation/container';

/** Asks whether visitors must log in, and whether one-click login is offered. False when the request failed. */
export async function fetchVisitorRule(): Promise<boolean> {
  const answer = await ask('POST /userSetting/isVisitWithLogin');
  if (!succeeded(answer)) return false;
  session.needLogin = Boolean(answer.context.audit);
  session.oneLogin = Boolean(answer.context.oneLogin);
  return true;
}

/** Restores the login stored on the device. */
export async function resumeLogin(): Promise<void> {
  if (session.token) return;
  await wakeLogin();
  if (session.token) whenReady(tryLogin);
}

/**
 * The first requests with a stored token wait for the first screen: an expired token opens the login modal, which must
 * be mounted by then.
 */
function tryLogin(): void {
  void ask('GET /customer/check-token');
  void readRoles();
}

/** In a mall closed to visitors, opens the login over a screen that needs one. */
export function askVisitor(): void {
  if (!session.needLogin || mayOpen(session.currentRouteName as RouteName)) return;
  msg.emit('loginModal:toggleVisible', { needLogin: true });
}

/** Called when a visitor changes tabs: the mall may have been closed to visitors meanwhile. */
export async function askVisitorRule(): Promise<void> {
  if (session.token) return;
  const wasClosed = session.needLogin;
  if (!(await fetchVisitorRule())) return tip('您的网络不给力！');
  // The visitor may have logged in while the server was being asked.
  if (!session.needLogin || session.token) return;
  if (wasClosed) askVisitor();
  else msg.emit('router: reset');
}
