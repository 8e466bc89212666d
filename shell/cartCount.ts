import { msg } from '../core/msg';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { Runs } from '../core/util/runs';
import { fetchPurchaseCount } from '../tykit/biz/cart/fetchPurchaseCount';

const counts = new Runs();

/** Counts the cart again and sends the number to all badges that show it. */
export async function countCart(): Promise<void> {
  const isLate = counts.begin();
  const purchaseNum = await fetchPurchaseCount();
  // Drop this count if a later one has begun: the user may have logged in or out meanwhile.
  if (purchaseNum === undefined || isLate()) return;
  await storage.setJson(cache.PURCHASE_NUM, { purchaseNum });
  msg.emit('purchaseNum:num', purchaseNum);
}
