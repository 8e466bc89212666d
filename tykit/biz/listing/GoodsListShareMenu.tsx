import { Relax } from '~/core/state/store';
import { ShareGoods } from '../goods/ShareGoods';
import type { ListingStore } from './store';

/** The menu with which a distributor shares goods of the list. */
export const GoodsListShareMenu = Relax<ListingStore>()(
  ['checkedSku', 'shopOpenFlag', 'endSharing'],
  ({ relaxProps: { checkedSku, shopOpenFlag, endSharing } }) => (
    <ShareGoods addsToShop goods={checkedSku} hasShop={shopOpenFlag > 0} onClose={endSharing} />
  ),
);
