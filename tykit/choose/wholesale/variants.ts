import { isLoginOrNotOpen } from '../../login';
import type { WholesaleModel } from './model';
import { type Purchase, purchase, purchaseAsAnybody } from './purchase';

/** In what the choosers of wholesale goods differ. */
export interface Variant {
  purchase: Purchase;
  /** The former price. */
  lineShowPrice: (model: WholesaleModel) => number | null | undefined;
}

function resoldLinePrice({ context }: WholesaleModel): number | undefined {
  const { goods, goodsInfos = [] } = context;
  if (goods?.linePrice) return goods.linePrice;
  return isLoginOrNotOpen() ? Math.max(0, ...goodsInfos.map(({ marketPrice }) => marketPrice ?? 0)) : undefined;
}

export const variants = {
  kit: { purchase, lineShowPrice: ({ goodsInfo }) => goodsInfo?.linePrice },
  distribution: { purchase: purchaseAsAnybody, lineShowPrice: resoldLinePrice },
} satisfies Record<string, Variant>;
