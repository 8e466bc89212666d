import { ask } from '../api/ask';
import { msg } from '../core/msg';
import { succeeded } from '../core/request/answer';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { guestLines } from '../tykit/biz/cart/guestCart';

/** The kinds of goods in the customer's cart, or in the guest's; absent when the server did not say. */
async function count(): Promise<number | undefined> {
  if (!session.token) return (await guestLines()).length;
  const answer = await ask('GET /site/countGoods?req');
  return succeeded(answer) ? Number(answer.context ?? 0) : undefined;
}

let latest = 0;

/** Counts the cart again and tells everybody who shows the number. */
export async function countCart(): Promise<void> {
  const turn = ++latest;
  const purchaseNum = await count();
  // A count that was asked for later knows better: somebody may have logged in or out since.
  if (purchaseNum === undefined || turn !== latest) return;
  await storage.setJson(cache.PURCHASE_NUM, { purchaseNum });
  msg.emit('purchaseNum:num', purchaseNum);
}
