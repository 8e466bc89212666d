import { createContext, useContext, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { drawing } from '~/core/util/drawing';

/** A layer, after those that it lies in. */
type Place = readonly object[];

/** The open layers. The last one lies in front. */
let open: readonly Place[] = [];
const { watch, drawAll } = drawing();

const change = (next: readonly Place[]) => {
  open = next;
  drawAll();
};

/** The layer that a view lies in. */
export const LayerPlace = createContext<Place>([]);

/** A layer's own place, and whether it lies in front of all others, or holds the one that does. */
export function useInFront(visible: boolean) {
  const around = useContext(LayerPlace);
  const [me] = useState(() => ({}));
  const place = useMemo(() => [...around, me], [around, me]);
  useEffect(() => {
    if (!visible) return;
    change([...open, place]);
    return () => change(open.filter((other) => other !== place));
  }, [visible, place]);
  const isInFront = useSyncExternalStore(watch, () => open.at(-1)?.includes(me) ?? false);
  return { place, isInFront };
}
