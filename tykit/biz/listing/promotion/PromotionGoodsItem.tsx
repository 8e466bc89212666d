import type { ListedSku, ListedSpu } from '../../../../api/records/discovery';
import { noop, Relax } from '../../../../core/state/store';
import { CartCounter } from '../../cart/CartCounter';
import { type ItemProps, SkuRow } from '../rows';
import type { PromotionListingStore } from './store';

interface PromotionRowProps {
  row: ListedSku & ListedSpu;
  item: ItemProps;
}

/** Goods of the list, which are counted into the cart. */
const PromotionGoodsItem = Relax<PromotionListingStore, PromotionRowProps>()(
  { counts: 'counts', changeGoodsNum: noop },
  ({ row, item, relaxProps: { counts, changeGoodsNum } }) => {
    const goods = row.goodsInfo ?? row;
    const { goodsInfoId } = goods;
    return (
      <SkuRow
        {...item}
        goodsItem={row}
        inTenths
        counter={
          <CartCounter
            goods={goods}
            count={counts[goodsInfoId] ?? 0}
            onCount={(count) => changeGoodsNum(goodsInfoId, count)}
          />
        }
      />
    );
  },
);

/** Draws them in a list. */
export const promotionRow = (row: PromotionRowProps['row'], item: ItemProps) => (
  <PromotionGoodsItem row={row} item={item} />
);
