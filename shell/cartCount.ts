import { msg } from '../core/msg';
import { succeeded } from '../core/request/answer';
import { Fetch } from '../core/request/fetch';
import { session } from '../core/session';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';

/** The kinds of goods in the customer's cart, or in the guest's; absent when the server did not say. */
async function count(): Promise<number | undefined> {
  if (!session.token) return (await storage.getJson<unknown[]>(cache.PURCHASE_CACHE))?.length ?? 0;
  const answer = await Fetch<number>(`/site/countGoods?req=${Date.now()}`).catch(() => undefined);
  return answer && succeeded(answer) ? Number(answer.context ?? 0) : undefined;
}

/** Counts the cart again and tells everybody who shows the number. */
export async function countCart(): Promise<void> {
  const purchaseNum = await count();
  if (purchaseNum === undefined) return;
  await storage.setJson(cache.PURCHASE_NUM, { purchaseNum });
  msg.emit('purchaseNum:num', purchaseNum);
}
