import { ask } from '~/api/ask';
import type { Id } from '~/api/records/common';
import { msg, tip } from '~/core/msg';
import { type ApiResponse, isRefused, tipFailure } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';

/** The code for a store whose contract has ended. */
const EXPIRED = 'K010110';

export const storeInfo = (storeId: Id) =>
  ask(isLoginOrNotOpen() ? 'POST /store/storeInfo' : 'POST /store/unLogin/storeInfo', { body: { storeId } });

/** Whether the store's contract has ended. If so, the user is told. */
export function isExpired({ code }: ApiResponse): boolean {
  if (code !== EXPIRED) return false;
  tip('店铺已过期');
  return true;
}

/**
 * Tells why a store can't be shown. It counts as closed only if the mall has refused: a broken connection or an expired
 * login proves nothing about the store.
 */
export function tellNoStore(answer: ApiResponse): void {
  if (isRefused(answer)) msg.emit('store-close:visible', true);
  else tipFailure(answer);
}
