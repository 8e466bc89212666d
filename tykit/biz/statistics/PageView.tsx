import { useEffect } from 'react';
import { myPvUvStatis } from './pageViews';

/** Stands in a page that says itself whose store it shows: it is reported once, however often it is come back to. */
export function PageView({ page, shopId }: { page: string; shopId: number | undefined }) {
  useEffect(() => myPvUvStatis(page, [{ shopId }]), [page, shopId]);
  return null;
}
