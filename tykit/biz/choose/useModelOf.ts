import { useState } from 'react';
import { deepEqual } from '~/core/util/equal';

/** A chooser's model of its parent's goods. The buyer's choice changes it; other goods create it again. */
export function useModelOf<Goods, Model>(goods: Goods, create: (goods: Goods, before?: Model) => Model) {
  const [lastGoods, setLastGoods] = useState(goods);
  const [model, setModel] = useState(() => create(goods));
  if (lastGoods !== goods) {
    setLastGoods(goods);
    // A parent may pass the same goods in a new object each time it is drawn.
    if (!deepEqual(lastGoods, goods)) setModel(create(goods, model));
  }
  return [model, setModel] as const;
}
