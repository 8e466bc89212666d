import { createContext, useContext, useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { drawing } from '~/core/util/drawing';

/** The path to a layer: the layers that contain it, then the layer itself. */
type Place = readonly object[];

/** The open layers. The last one lies in front. */
let open: readonly Place[] = [];
const { watch, drawAll } = drawing();

const change = (next: readonly Place[]) => {
  open = next;
  drawAll();
};

/** The path of the layer that contains a view. */
export const LayerPlace = createContext<Place>([]);

/** A layer's own path, and whether it or a layer inside it is in front. */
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
