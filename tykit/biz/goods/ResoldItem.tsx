import type { ListedSku } from '~/api/records/discovery';
import { addZero } from '~/core/util/format';
import { commissionOf } from './commission';
import { isSoldOut } from './facts';
import { GoodsItem, ShareKey } from './GoodsItem';

interface ResoldItemProps {
  goods: ListedSku;
  displayField: readonly number[];
  /** The mall shows evaluations. */
  isShow?: boolean;
  onPress: (goods: ListedSku) => void;
  onShare: (goods: ListedSku) => void;
}

/** Goods that distributors share: with what a piece earns, as long as there are any. */
export const ResoldItem = ({ goods, onShare, ...props }: ResoldItemProps) => (
  <GoodsItem
    {...props}
    goods={goods}
    form="row"
    earning={isSoldOut(goods) ? undefined : `赚${addZero(commissionOf(goods))}`}
    control={<ShareKey onPress={() => onShare(goods)} />}
  />
);
