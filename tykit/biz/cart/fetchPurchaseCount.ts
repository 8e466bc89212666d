import { ask } from '~/api/ask';
import { succeeded } from '~/core/request/answer';
import { isLoginOrNotOpen } from '../account/loggedIn';
import { guestLines } from './guestCart';

/** The kinds of goods in the customer's cart, or in the visitor's; absent when the server did not say. */
export async function fetchPurchaseCount(): Promise<number | undefined> {
  if (!isLoginOrNotOpen()) return (await guestLines()).length;
  const answer = await ask('GET /site/countGoods?req');
  return succeeded(answer) ? Number(answer.context ?? 0) : undefined;
}
