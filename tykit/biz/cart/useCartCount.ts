import { useEffect, useState } from 'react';
import { msg } from '~/core/msg';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';

async function storedCount(): Promise<number | undefined> {
  const stored = await storage.getJson<{ purchaseNum?: number }>(cache.PURCHASE_NUM).catch(() => undefined);
  return stored && (stored.purchaseNum || 0);
}

/** How many kinds of goods are in the cart, as last counted; absent before the first count. */
export function useCartCount(): number | undefined {
  const [count, setCount] = useState<number>();
  useEffect(() => {
    // A count that arrived in the meantime is newer than the stored one.
    storedCount().then((stored) => setCount((now) => now ?? stored));
    return msg.on('purchaseNum:num', setCount);
  }, []);
  return count;
}
