import { ask } from '~/api/ask';
import type { Destination, PlainRoute } from '~/core/events/router';
import { endLogin, takeUp } from '~/core/login';
import { msg } from '~/core/msg';
import { isRefused, succeeded, tipFailure } from '~/core/request/answer';
import { session } from '~/core/session';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import type { LoginResponse } from '~/core/types';

/** The login record kept on the device; absent while nobody is logged in, and when the device can't give it. */
export const storedLogin = () => storage.getJson<LoginResponse>(cache.LOGIN_DATA).catch(() => undefined);

/** The customer has changed something of what his login on the device tells of him. */
export async function changeStoredLogin(change: (login: LoginResponse) => Partial<LoginResponse>): Promise<void> {
  const login = await storedLogin();
  if (login) await storage.setJson(cache.LOGIN_DATA, { ...login, ...change(login) });
}

export const isLoginOrNotOpen = (): boolean => Boolean(session.token);

/** Takes up a login that is only on the device. */
export async function isLogin(): Promise<boolean> {
  const login = session.token ? undefined : await storedLogin();
  if (login?.token && !session.token) takeUp(login);
  return isLoginOrNotOpen();
}

/** Runs at once for a customer; a visitor logs in first. */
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
  return customerId ?? Promise.reject(new Error('nobody is logged in'));
}

export const isEnterpriseCustomer = (): boolean => isLoginOrNotOpen() && session.isEnterprise;

/** Whether the customer has a distributor's centre. One whom the mall has disabled keeps it. */
export const hasDistributorCentre = (): boolean => session.isDistributor === '1';
/** Whether he earns by what his friends buy. */
export const isDistributor = (): boolean => hasDistributorCentre() && !session.distributorBan;

/** Nobody is logged in from this line on. A flow that goes on with an account's token sets it afterwards. */
export function logout(): void {
  void ask('GET /logout');
  endLogin();
}

/** Asks for a fresh token; a login that the server refuses ends. */
export async function testToken(): Promise<void> {
  const asked = session.token;
  if (!asked) return;
  const answer = await ask('GET /login');
  // Whoever has logged in meanwhile is not meant, and a logout stays one.
  if (session.token && session.token !== asked) return;
  if (succeeded(answer)) session.token &&= answer.context ?? asked;
  // No connection and a server out of order say nothing about the login.
  else if (isRefused(answer)) {
    tipFailure(answer);
    logout();
  }
}
