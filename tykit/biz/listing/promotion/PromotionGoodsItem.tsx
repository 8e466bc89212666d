import type { ListedSku, ListedSpu } from '~/api/records/discovery';
import { Relax } from '~/core/state/store';
import { CartCounter } from '~/tykit/biz/cart/CartCounter';
import { GoodsListItem, type ItemProps } from '../rows';
import type { PromotionListingStore } from './store';

interface PromotionRowProps {
  row: ListedSku & ListedSpu;
  item: ItemProps;
}

/** Goods that are put together to be bought, also by who could earn by sharing them. */
export const CountedRow = ({ row, item, counter }: PromotionRowProps & Pick<ItemProps, 'counter'>) => (
  <GoodsListItem {...item} isDistributor={false} goodsItem={row} inTenths tellsMembership counter={counter} />
);

/** Goods of the list, which are counted into the cart. Where nobody knows what it holds, they are put in as everywhere. */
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

/** Draws them in a list. */
export const promotionRow = (row: PromotionRowProps['row'], item: ItemProps) => (
  <PromotionGoodsItem row={row} item={item} />
);
