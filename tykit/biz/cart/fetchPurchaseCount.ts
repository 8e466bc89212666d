import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { guestLines } from './guestCart';

/** The number of different goods in the customer's or visitor's cart; absent when the request fails. */
export async function fetchPurchaseCount(): Promise<number | undefined> {
  if (!isLoginOrNotOpen()) return (await guestLines()).length;
  const answer = await ask('GET /site/countGoods?req');
  return succeeded(answer) ? Number(answer.context ?? 0) : undefined;
}
