import { useState } from 'react';
import type { ListedSku } from '~/api/records/discovery';
import { session } from '~/core/session';
import { isDistributor } from '../account/loggedIn';
import { GoodsShareModal } from '../share/GoodsShareModal';
import { ShareType } from '../share/goodsShare';
import { ForbidNotice } from '../stores/StoreForbid';
import { commissionOf } from './commission';
import { type EarningWords, ShareMenu } from './ShareMenu';

interface ShareGoodsProps {
  /** The goods to share; without them nothing is shown. */
  goods?: ListedSku;
  /** `Shop` if the goods are shared from the distributor's own shop, otherwise `Mall`. */
  shareType?: (typeof ShareType)['Mall' | 'Shop'];
  /** Distributors may have shops of their own. */
  hasShop?: boolean;
  /** The initial state of the box that also adds the goods to that shop. */
  addsToShop?: boolean;
  onClose: () => void;
}

const inShop: EarningWords = (amount) => [
  `赚 ￥${amount}`,
  `好友通过你分享的链接购买此商品，你就能赚${amount}元的利润`,
];

/** The menu with which a distributor shares goods of a list. It shows the commission first, and then the poster. */
export function ShareGoods({ goods, hasShop = false, addsToShop = false, onClose, ...props }: ShareGoodsProps) {
  const { shareType = ShareType.Mall } = props;
  const [isPoster, setPoster] = useState(false);
  const [adds, setAdds] = useState(addsToShop);
  if (!goods) return null;
  if (session.distributorBan) return <ForbidNotice {...session.distributorBan} onClose={onClose} />;
  const isOwnShop = shareType === ShareType.Shop;
  const close = () => {
    setPoster(false);
    onClose();
  };
  // Without a shop the menu has no box for it, so nothing is added.
  return isPoster ? (
    <GoodsShareModal goodsInfo={goods} shareType={shareType} addSelfShop={hasShop && adds} closeVisible={close} />
  ) : (
    <ShareMenu
      earning={commissionOf(goods)}
      words={isOwnShop ? inShop : undefined}
      ways={[
        { name: '图文分享', icon: 'photo', run: () => (isOwnShop || isDistributor() ? setPoster(true) : close()) },
      ]}
      addsToShop={hasShop ? adds : undefined}
      onAddToShop={setAdds}
      onClose={close}
    />
  );
}
