import { useState } from 'react';
import { deepEqual } from '~/core/util/equal';

/** What a chooser makes of its owner's goods, and changes while the buyer chooses. New goods begin it anew. */
export function useModelOf<Goods, Model>(goods: Goods, create: (goods: Goods, before?: Model) => Model) {
  const [given, setGiven] = useState(goods);
  const [model, setModel] = useState(() => create(goods));
  if (given !== goods) {
    setGiven(goods);
    // An owner may pass the same goods in a new record each time it is drawn.
    if (!deepEqual(given, goods)) setModel(create(goods, model));
  }
  return [model, setModel] as const;
}
