import { noop, Relax } from '../../../core/state/store';
import { ShareGoods } from '../../../tykit/biz/goods/ShareGoods';
import type { GoodsListStore } from '../store';

/** How a distributor shares goods of the list. */
export const GoodsListShareMenu = Relax<GoodsListStore>()(
  { checkedSku: 'checkedSku', shopOpenFlag: 'shopOpenFlag', endSharing: noop },
  ({ relaxProps: { checkedSku, shopOpenFlag, endSharing } }) => (
    <ShareGoods addsToShop goods={checkedSku} hasShop={shopOpenFlag > 0} onClose={endSharing} />
  ),
);
