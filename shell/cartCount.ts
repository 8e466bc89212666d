import { msg } from '../core/msg';
import { cache } from '../core/storage/keys';
import { storage } from '../core/storage/storage';
import { Runs } from '../core/util/runs';
import { fetchPurchaseCount } from '../tykit/biz/cart/fetchPurchaseCount';

const counts = new Runs();

/** Counts the cart again and tells everybody who shows the number. */
export async function countCart(): Promise<void> {
  const isLate = counts.begin();
  const purchaseNum = await fetchPurchaseCount();
  // A count that was asked for later knows better: somebody may have logged in or out since.
  if (purchaseNum === undefined || isLate()) return;
  await storage.setJson(cache.PURCHASE_NUM, { purchaseNum });
  msg.emit('purchaseNum:num', purchaseNum);
}
