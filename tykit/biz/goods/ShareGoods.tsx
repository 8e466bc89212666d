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
  /** What is shared; without it nothing is shown. */
  goods?: ListedSku;
  /** Goods of the mall's distribution, unless they are shared from the distributor's own shop. */
  shareType?: (typeof ShareType)['Mall' | 'Shop'];
  /** Distributors may have shops of their own. */
  hasShop?: boolean;
  /** Whether the goods also go into that shop, until the user decides otherwise. */
  addsToShop?: boolean;
  onClose: () => void;
}

const inShop: EarningWords = (amount) => [
  `赚 ￥${amount}`,
  `好友通过你分享的链接购买此商品，你就能赚${amount}元的利润`,
];

/** How a distributor shares goods of a list: first what it brings, then the poster. */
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
  // Nothing is added to a shop that the user was not asked about.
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
