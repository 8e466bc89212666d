import { isLoginOrNotOpen } from '~/tykit/biz/account/loggedIn';
import type { WholesaleModel } from './model';
import { type Purchase, purchase, purchaseAsAnybody } from './purchase';

/** The differences between the choosers of wholesale goods. */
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

const ownLinePrice = ({ goodsInfo }: WholesaleModel) => goodsInfo?.linePrice;

export const variants = {
  kit: { purchase, lineShowPrice: ownLinePrice },
  /** The chooser of the home page, where visitors have a cart of their own. */
  home: { purchase: purchaseAsAnybody, lineShowPrice: ownLinePrice },
  distribution: { purchase: purchaseAsAnybody, lineShowPrice: resoldLinePrice },
} satisfies Record<string, Variant>;
