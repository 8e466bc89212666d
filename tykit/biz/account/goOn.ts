import type { LoginRecord } from '~/api/records/account';
import { msg } from '~/core/msg';
import { mergePurchase } from '../cart/mergePurchase';
import { showRegisterModel } from './showRegisterModel';
import { hasCoupons } from './steps';

let awaited: (() => void) | undefined;

/** A login begins. `next` is what the visitor was about to do: it goes on however he logs in, also on another screen. */
export function awaitLogin(next?: () => void): void {
  awaited = next;
}

export function takeAwaited(): (() => void) | undefined {
  const next = awaited;
  awaited = undefined;
  return next;
}

/**
 * The end of every way to log in: whoever was asked for it is back on his screen and goes on there; the home page opens only
 * when nothing has waited. What was in the visitor's cart comes along, and the coupons that a new member has got lie over
 * whatever is in front.
 */
export function goOn(record: LoginRecord): void {
  const next = takeAwaited();
  msg.emit('router: afterLogin', { isAwaited: Boolean(next) });
  void mergePurchase(next);
  msg.emit('showRegisterModel', hasCoupons(record));
  void showRegisterModel(record.couponResponse, true);
}
