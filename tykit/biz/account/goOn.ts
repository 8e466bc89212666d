import type { LoginRecord } from '~/api/records/account';
import { msg } from '~/core/msg';
import { mergePurchase } from '../cart/mergePurchase';
import { showRegisterModel } from './showRegisterModel';
import { hasCoupons } from './steps';

let awaited: (() => void) | undefined;

/** Called when a login begins. `next` continues the visitor's interrupted action after any kind of login. */
export function awaitLogin(next?: () => void): void {
  awaited = next;
}

export function takeAwaited(): (() => void) | undefined {
  const next = awaited;
  awaited = undefined;
  return next;
}

/**
 * The last step of every kind of login. If the login was needed for an action (see `awaitLogin`), the user is back on
 * his screen and the action continues; otherwise the home page opens. The visitor's cart moves to the customer, and the
 * coupons of a new member are shown over the screen in front.
 */
export function goOn(record: LoginRecord): void {
  const next = takeAwaited();
  msg.emit('router: afterLogin', { isAwaited: Boolean(next) });
  void mergePurchase(next);
  msg.emit('showRegisterModel', hasCoupons(record));
  void showRegisterModel(record.couponResponse, true);
}
