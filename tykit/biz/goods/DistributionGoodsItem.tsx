import type { ListedSku } from '~/api/records/discovery';
import { session } from '~/core/session';
import { addZero } from '~/core/util/format';
import { commissionOf } from './commission';
import { isShort } from './facts';
import { GoodsItem, ShareKey } from './GoodsItem';

interface DistributionGoodsItemProps {
  goods: ListedSku;
  displayField: readonly number[];
  /** The mall shows evaluations. */
  isShow?: boolean;
  onPress: (goods: ListedSku) => void;
  onShare: (goods: ListedSku) => void;
}

/** Goods to share, with the commission for a piece. Sold-out goods and disabled distributors earn none. */
export const DistributionGoodsItem = ({ goods, onShare, ...props }: DistributionGoodsItemProps) => (
  <GoodsItem
    {...props}
    goods={goods}
    form="row"
    earning={isShort(goods) || session.distributorBan ? undefined : `赚${addZero(commissionOf(goods))}`}
    control={<ShareKey onPress={() => onShare(goods)} />}
  />
);
