import { noop, Relax } from '../../../core/state/store';
import { ShareGoods } from '../../../tykit/biz/goods/ShareGoods';
import type { UserStoreStore } from '../store';

/** How a distributor shares a favourite. */
export const ShareFavourite = Relax<UserStoreStore>()(
  { checkedSku: 'checkedSku', shopOpenFlag: 'shopOpenFlag', saveCheckedSku: noop },
  ({ relaxProps: { checkedSku, shopOpenFlag, saveCheckedSku } }) => (
    <ShareGoods goods={checkedSku} hasShop={shopOpenFlag > 0} onClose={() => saveCheckedSku()} />
  ),
);
