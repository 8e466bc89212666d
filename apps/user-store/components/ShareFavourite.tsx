import { useState } from 'react';
import { noop, Relax } from '../../../core/state/store';
import { ShareMenu } from '../../../tykit/goods/ShareMenu';
import { isDistributor } from '../../../tykit/login';
import { GoodsShareModal } from '../../../tykit/share/GoodsShareModal';
import { ShareType } from '../../../tykit/share/goodsShare';
import type { UserStoreStore } from '../store';
import type { Favourite } from '../webapi';

/** How a distributor shares a favourite: first what it brings, then the poster. */
export const ShareFavourite = Relax<UserStoreStore>()(
  { checkedSku: 'checkedSku', shopOpenFlag: 'shopOpenFlag', saveCheckedSku: noop },
  ({ relaxProps: { checkedSku, shopOpenFlag, saveCheckedSku } }) =>
    checkedSku ? <Sharing goods={checkedSku} hasShop={shopOpenFlag > 0} onClose={() => saveCheckedSku()} /> : null,
);

function Sharing({ goods, hasShop, onClose }: { goods: Favourite; hasShop: boolean; onClose: () => void }) {
  const [isPoster, setPoster] = useState(false);
  const [addSelfShop, setAddSelfShop] = useState(false);
  if (isPoster) {
    return (
      <GoodsShareModal goodsInfo={goods} shareType={ShareType.Mall} addSelfShop={addSelfShop} closeVisible={onClose} />
    );
  }
  return (
    <ShareMenu
      goods={goods}
      addsToShop={hasShop ? addSelfShop : undefined}
      onAddToShop={setAddSelfShop}
      onShare={() => (isDistributor() ? setPoster(true) : onClose())}
      onClose={onClose}
    />
  );
}
