import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { Relax } from '~/core/state/store';
import { CartCounter } from '~/tykit/biz/cart/CartCounter';
import { GoodsListItem, type ItemProps } from '../rows';
import type { PromotionListingStore } from './store';

interface PromotionRowProps {
  row: ListedSku & ListedSpu;
  item: ItemProps;
}

/** A row of goods that are collected for a purchase. Distributors have no buttons for sharing here. */
export const CountedRow = ({ row, item, counter }: PromotionRowProps & Pick<ItemProps, 'counter'>) => (
  <GoodsListItem {...item} isDistributor={false} goodsItem={row} inTenths tellsMembership counter={counter} />
);

/** A row with a counter for the pieces in the cart. While the counts are unknown, it has the usual cart button. */
const PromotionGoodsItem = Relax<PromotionListingStore, PromotionRowProps>()(
  ['counts', 'changeGoodsNum'],
  ({ row, item, relaxProps: { counts, changeGoodsNum } }) => {
    const goods = row.goodsInfo ?? row;
    const { goodsInfoId } = goods;
    return (
      <CountedRow
        row={row}
        item={item}
        counter={
          counts && (
            <CartCounter
              goods={goods}
              count={counts[goodsInfoId] ?? 0}
              onCount={(count) => changeGoodsNum(goodsInfoId, count)}
            />
          )
        }
      />
    );
  },
);

/** `renderRow` for lists of such goods. */
export const promotionRow = (row: PromotionRowProps['row'], item: ItemProps) => (
  <PromotionGoodsItem row={row} item={item} />
);
