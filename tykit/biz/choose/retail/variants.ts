import { purchase, purchaseAsAnybody } from '~/tykit/biz/cart/purchase';
import { distributionButtons, retailButtons } from './buttons';

/** The differences between the choosers of retail goods. */
export const variants = {
  retail: { buttons: retailButtons, purchase, hasPromotions: true, isPrepared: true },
  /** The second chooser of the goods detail: it preselects neither the count of a flash sale nor a promotion. */
  plain: { buttons: retailButtons, purchase, hasPromotions: true, isPrepared: false },
  /** The chooser of the home page, where visitors have a cart of their own. */
  home: { buttons: retailButtons, purchase: purchaseAsAnybody, hasPromotions: true, isPrepared: true },
  distribution: { buttons: distributionButtons, purchase: purchaseAsAnybody, hasPromotions: false, isPrepared: true },
};

export type Variant = (typeof variants)[keyof typeof variants];
