import { onStoredElsewhere, startOver, storedNow } from '../platform/otherTabs';
import { msg } from './msg';
import { clearSession, session } from './session';
import { resetSlices } from './state/slice';
import { cache, outlivesCustomer } from './storage/keys';
import { storage } from './storage/storage';
import type { LoginResponse } from './types';
import { parseJson } from './util/text';

/** Removes the previous customer's data from memory, and closes the screens that were opened for him. */
function forget(): void {
  clearSession();
  resetSlices();
  msg.emit('router: clear');
}

/** Copies a login record into the session. */
export function takeUp({ token = '', customerId = '', enterpriseCheckState }: LoginResponse): void {
  Object.assign(session, { token, customerId, isEnterprise: Number(enterpriseCheckState) === 2 });
}

/**
 * Runs when the app starts. An expired login has left an empty text in the storage, and data that its customer has not
 * come back for.
 */
export async function wakeLogin(): Promise<void> {
  // Changing an order's address ends when the app closes.
  void storage.remove(cache.IS_FROM_MODIFY_ADRESS, cache.MODIFY_ADRESS_DELIVERYADDRESSID);
  const text = await storage.get(cache.LOGIN_DATA);
  const login = parseJson<LoginResponse>(text);
  if (login?.token) takeUp(login);
  else if (text === '') void storage.keepOnly(outlivesCustomer);
}

/**
 * Whether the device holds data of another customer: the one logged in before, or one who has logged in in another
 * browser tab. For a visitor, an expired login there counts as another's, since it doesn't say whose it was.
 */
function isAnothers(customerId = ''): boolean {
  const { customerId: before } = session;
  const text = storedNow(cache.LOGIN_DATA);
  const stored = text === '' && !before ? 'unknown' : parseJson<LoginResponse>(text)?.customerId;
  return [before, stored].some((owner) => owner && owner !== customerId);
}

/** Logs the customer in at once, on the device too. If only his login had expired, he finds everything in its place. */
export function beginLogin(login: LoginResponse): void {
  const isAnother = isAnothers(login.customerId);
  if (isAnother) forget();
  takeUp(login);
  session.accountToken = '';
  void storage.setJson(cache.LOGIN_DATA, login);
  if (isAnother) void storage.keepOnly((key) => key === cache.LOGIN_DATA || outlivesCustomer(key));
  msg.emit('login:changed', { isCustomer: true });
}

/** Logs the customer out at once. A visitor keeps his open screens and his choices. */
export function endLogin(): void {
  session.accountToken = '';
  if (session.token || session.customerId) {
    forget();
    void storage.keepOnly(outlivesCustomer);
  }
  msg.emit('login:changed', { isCustomer: false });
  msg.emit('purchaseNum:refresh');
}

/**
 * The server no longer accepts the token that a request was sent with. The customer may log in again and continue where
 * he was. Another customer who logs in instead finds none of his data.
 */
export function expireLogin(token: string): void {
  // A late answer to an earlier login's request leaves the present one alone.
  if (token !== (session.token || session.accountToken)) return;
  // A request without a token says nothing about the stored login, which may not have been read yet.
  if (token) {
    Object.assign(session, {
      token: '',
      accountToken: '',
      isDistributor: '',
      distributorBan: undefined,
      openFlag: 0,
      isPaymember: false,
    });
    void storage.set(cache.LOGIN_DATA, '');
    msg.emit('login:changed', { isCustomer: false });
    // The cart on show is now the visitor's.
    msg.emit('purchaseNum:refresh');
  }
  msg.emit('loginModal:toggleVisible', { needLogin: session.needLogin });
}

/**
 * The tabs of a browser share the stored login. When it is removed or becomes another customer's, a tab that shows a
 * customer starts over. A tab that shows a visitor stays as it is. Returns the function that stops this.
 */
export const followOtherTabs = (): (() => void) =>
  onStoredElsewhere(cache.LOGIN_DATA, (text) => {
    // Each tab learns from the server that its login has expired.
    if (text === '' || !(session.token || session.customerId)) return;
    const login = parseJson<LoginResponse>(text);
    if (login && login.customerId === session.customerId) takeUp(login);
    else startOver();
  });
