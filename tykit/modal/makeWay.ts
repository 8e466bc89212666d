import { useEffect, useLayoutEffect, useState, useSyncExternalStore } from 'react';
import { drawing } from '~/core/util/drawing';

/** The open native modals, and those of them that are hidden because the app draws something over all layers. */
const open = new Set<object>();
let waiting: ReadonlySet<object> = new Set();
const { watch, drawAll } = drawing();

const change = (next: ReadonlySet<object>) => {
  waiting = next;
  drawAll();
};

/** Whether a native modal has to stay hidden for now, because it would lie over everything. */
export function useWaits(visible: boolean): boolean {
  const [me] = useState(() => ({}));
  useEffect(() => {
    if (!visible) return;
    open.add(me);
    return () => void open.delete(me);
  }, [visible, me]);
  return useSyncExternalStore(watch, () => waiting.has(me));
}

/** Hides the open native modals while the calling component is mounted. Modals that it opens itself are shown. */
export function useWay(): void {
  // A layout effect runs before the effects that register the component's own modals.
  useLayoutEffect(() => {
    change(new Set(open));
    return () => change(new Set());
  }, []);
}
