import { ask } from '~/api/ask';
import type { Destination, PlainRoute } from '~/core/events/router';
import { endLogin, takeUp } from '~/core/login';
import { msg } from '~/core/msg';
import { isRefused, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { LoginResponse } from '~/core/types';
import { parseJson } from '~/core/util/text';

/**
 * The login record on the device; absent for a visitor, and when the storage can't be read. `parseJson` turns ids into
 * texts: earlier versions have stored them as the mall sent them, also as numbers.
 */
export const storedLogin = async () => parseJson<LoginResponse>(await storage.get(cache.LOGIN_DATA));

/** Updates the login record on the device after the customer has changed his data. */
export async function changeStoredLogin(change: (login: LoginResponse) => Partial<LoginResponse>): Promise<void> {
  const login = await storedLogin();
  if (login) await storage.setJson(cache.LOGIN_DATA, { ...login, ...change(login) });
}

export const isLoginOrNotOpen = (): boolean => Boolean(session.token);

/** Restores a login that is only on the device. Returns whether a customer is logged in. */
export async function isLogin(): Promise<boolean> {
  const login = session.token ? undefined : await storedLogin();
  if (login?.token && !session.token) takeUp(login);
  return isLoginOrNotOpen();
}

/** Runs `go` at once for a customer. A visitor has to log in first, after which it runs. */
export function checkNavigate<Result>(go: () => Result): Result | undefined {
  if (isLoginOrNotOpen()) return go();
  msg.emit('loginModal:toggleVisible', { callBack: go });
  return undefined;
}

/** Opens a screen that needs a login but no parameters. */
export function dealNotLogin(routeName: PlainRoute): void {
  checkNavigate(() => msg.emit('router: goToNext', { routeName } as Destination));
}

export async function getUserId(): Promise<string> {
  const customerId = (await storedLogin())?.customerId;
  return customerId ?? Promise.reject(new Error('no customer is logged in'));
}

export const isEnterpriseCustomer = (): boolean => isLoginOrNotOpen() && session.isEnterprise;

/** Whether the customer has a distributor's centre. A distributor whom the mall has disabled keeps it. */
export const hasDistributorCentre = (): boolean => session.isDistributor === '1';
/** Whether the customer earns on his friends' purchases. */
export const isDistributor = (): boolean => hasDistributorCentre() && !session.distributorBan;

/** Logs out without waiting for the server. Code that continues with an account's token has to set it afterwards. */
export function logout(): void {
  void ask('GET /logout');
  endLogin();
}

/** Requests a fresh token. If the server refuses the login, it ends. */
export async function testToken(): Promise<void> {
  const { token } = session;
  if (!token) return;
  const answer = await ask('GET /login');
  // The answer is not about a customer who has logged in since, and must not undo a logout.
  if (session.token && session.token !== token) return;
  if (succeeded(answer)) session.token &&= answer.context ?? token;
  // A missing connection or a server error does not mean that the login has ended.
  else if (isRefused(answer)) {
    tipFailure(answer);
    logout();
  }
}
