import { useEffect } from 'react';
import { myPvUvStatis } from './pageViews';

/** Reports the view of a store's page, once for each page and store. Returning to the screen doesn't count again. */
export function PageView({ page, shopId }: { page: string; shopId: number | undefined }) {
  useEffect(() => myPvUvStatis(page, [{ shopId }]), [page, shopId]);
  return null;
}
