import { onStoredElsewhere, startOver, storedNow } from '../platform/otherTabs';
import { msg } from './msg';
import { clearSession, session } from './session';
import { resetSlices } from './state/slice';
import { cache, outlivesCustomer } from './storage/keys';
import { storage } from './storage/storage';
import type { LoginResponse } from './types';
import { ownJson } from './util/text';

/** Nothing of the customer before is left in memory, and none of the screens that were opened for him. */
function forget(): void {
  clearSession();
  resetSlices();
  msg.emit('router: clear');
}

/** Takes up a login that the device has kept. */
export function takeUp({ token = '', customerId = '', enterpriseCheckState }: LoginResponse): void {
  Object.assign(session, { token, customerId, isEnterprise: Number(enterpriseCheckState) === 2 });
}

/** The app starts. An expired login has left an empty text, and things that nobody has come back to. */
export async function wakeLogin(): Promise<void> {
  // The change of an order's address ends with the app.
  void storage.remove(cache.IS_FROM_MODIFY_ADRESS, cache.MODIFY_ADRESS_DELIVERYADDRESSID);
  const kept = await storage.get(cache.LOGIN_DATA);
  const login = ownJson<LoginResponse>(kept);
  if (login?.token) takeUp(login);
  else if (kept === '') void storage.keepOnly(outlivesCustomer);
}

/**
 * Whether the device holds things of somebody else than this customer: of the one before him, or of one who has logged in in
 * another tab of the browser. Whose login has expired there can't be told.
 */
function isAnothers(customerId = ''): boolean {
  const { customerId: before } = session;
  const kept = storedNow(cache.LOGIN_DATA);
  const held = kept === '' && !before ? 'unknown' : ownJson<LoginResponse>(kept)?.customerId;
  return [before, held].some((owner) => owner && owner !== customerId);
}

/**
 * From this line on the customer is logged in, on the device too. Whose login had only expired finds everything in its
 * place.
 */
export function beginLogin(login: LoginResponse): void {
  const isAnother = isAnothers(login.customerId);
  if (isAnother) forget();
  takeUp(login);
  session.accountToken = '';
  void storage.setJson(cache.LOGIN_DATA, login);
  if (isAnother) void storage.keepOnly((key) => key === cache.LOGIN_DATA || outlivesCustomer(key));
  msg.emit('login:changed', { isCustomer: true });
}

/** Nobody is logged in from this line on. What a visitor has opened and chosen stays his own. */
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
 * The server no longer takes the token that a request was sent with. The customer may log in again and go on where he
 * was; who else logs in finds nothing of his.
 */
export function expireLogin(token: string): void {
  // A late answer to an earlier login's request leaves the present one alone.
  if (token !== (session.token || session.accountToken)) return;
  // Who sent none had no login to lose. The device may hold one that has not been taken up yet.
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
    // The cart is now the visitor's own.
    msg.emit('purchaseNum:refresh');
  }
  msg.emit('loginModal:toggleVisible', { needLogin: session.needLogin });
}

/**
 * The tabs of a browser share the device's login: one that shows another customer starts over. A visitor's stays as it
 * is. Returns the function that ends this.
 */
export const followOtherTabs = (): (() => void) =>
  onStoredElsewhere(cache.LOGIN_DATA, (text) => {
    // Of an expired login each tab hears from the server.
    if (text === '' || !(session.token || session.customerId)) return;
    const login = ownJson<LoginResponse>(text);
    if (login && login.customerId === session.customerId) takeUp(login);
    else startOver();
  });
