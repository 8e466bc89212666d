import { purchase, purchaseAsAnybody } from '~/tykit/biz/cart/purchase';
import { distributionButtons, retailButtons } from './buttons';

/** In what the choosers of retail goods differ. */
export const variants = {
  retail: { buttons: retailButtons, purchase, hasPromotions: true, isPrepared: true },
  /** The goods detail's second one: the buyer sets the count of a flash sale and the promotion. */
  plain: { buttons: retailButtons, purchase, hasPromotions: true, isPrepared: false },
  /** The home page's: visitors have a cart of their own there. */
  home: { buttons: retailButtons, purchase: purchaseAsAnybody, hasPromotions: true, isPrepared: true },
  distribution: { buttons: distributionButtons, purchase: purchaseAsAnybody, hasPromotions: false, isPrepared: true },
};

export type Variant = (typeof variants)[keyof typeof variants];
