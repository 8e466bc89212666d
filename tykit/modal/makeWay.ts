import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { drawing } from '~/core/util/drawing';

/** The open layers of the system's own, and those of them that wait behind something that the app draws. */
const open = new Set<object>();
let waiting: ReadonlySet<object> = new Set();
const { watch, drawAll } = drawing();

const change = (next: ReadonlySet<object>) => {
  waiting = next;
  drawAll();
};

/** Whether a layer of the system's own, which would lie over everything, has to wait. */
export function useWaits(visible: boolean): boolean {
  const [me] = useState(() => ({}));
  useEffect(() => {
    if (!visible) return;
    open.add(me);
    return () => void open.delete(me);
  }, [visible, me]);
  return useSyncExternalStore(watch, () => waiting.has(me));
}

/** The system's layers that are open make way for this one until it goes; what it opens itself lies over it. */
export function useWay(): void {
  // Before those that open with it are counted.
  useLayoutEffect(() => {
    change(new Set(open));
    return () => change(new Set());
  }, []);
}
