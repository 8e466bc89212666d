import { useState } from 'react';
import type { ListedSku } from '../../../api/records/discovery';
import { isDistributor } from '../account/loggedIn';
import { getMarketing, MarketingTypeEnum } from '../price/marketing';
import { GoodsShareModal } from '../share/GoodsShareModal';
import { ShareType } from '../share/goodsShare';
import { ShareMenu } from './ShareMenu';

interface ShareGoodsProps {
  /** What is shared; without it nothing is shown. */
  goods?: ListedSku;
  /** Distributors may have shops of their own. */
  hasShop: boolean;
  /** Whether the goods also go into that shop, until the user decides otherwise. */
  addsToShop?: boolean;
  onClose: () => void;
}

/** How a distributor shares goods of a list: first what it brings, then the poster. */
export function ShareGoods({ goods, hasShop, addsToShop = false, onClose }: ShareGoodsProps) {
  const [isPoster, setPoster] = useState(false);
  const [adds, setAdds] = useState(addsToShop);
  if (!goods) return null;
  const close = () => {
    setPoster(false);
    onClose();
  };
  // Nothing is added to a shop that the user was not asked about.
  return isPoster ? (
    <GoodsShareModal goodsInfo={goods} shareType={ShareType.Mall} addSelfShop={hasShop && adds} closeVisible={close} />
  ) : (
    <ShareMenu
      earning={getMarketing(goods.marketingPluginLabels, MarketingTypeEnum.Distribution)?.pluginPrice ?? 0}
      ways={[{ name: '图文分享', icon: 'photo', run: () => (isDistributor() ? setPoster(true) : close()) }]}
      addsToShop={hasShop ? adds : undefined}
      onAddToShop={setAdds}
      onClose={close}
    />
  );
}
