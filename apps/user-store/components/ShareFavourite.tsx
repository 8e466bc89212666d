import { Relax } from '~/core/state/store';
import { ShareGoods } from '~/tykit/biz/goods/ShareGoods';
import type { UserStoreStore } from '../store';

/** The ways in which a distributor can share a favourite. */
export const ShareFavourite = Relax<UserStoreStore>()(
  ['checkedSku', 'shopOpenFlag', 'saveCheckedSku'],
  ({ relaxProps: { checkedSku, shopOpenFlag, saveCheckedSku } }) => (
    <ShareGoods goods={checkedSku} hasShop={shopOpenFlag > 0} onClose={() => saveCheckedSku()} />
  ),
);
