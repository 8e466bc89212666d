import type { ListedSku } from '~/api/records/discovery';
import { GoodsNum } from './GoodsNum';
import { handleValue } from './startSale';

interface CartCounterProps {
  goods: Pick<ListedSku, 'goodsInfoId' | 'startSaleNum'>;
  /** How many pieces are in the cart. */
  count: number;
  max?: number;
  /** Called with the new count once the cart holds it. */
  onCount?: (count: number) => void;
}

/** Puts listed goods into the cart, piece by piece, and takes them out again. */
export const CartCounter = ({ goods: { goodsInfoId, startSaleNum }, count, max, onCount }: CartCounterProps) => (
  <GoodsNum
    // The list may use this row for other goods later: their counter has to start anew.
    key={goodsInfoId}
    goodsInfoId={goodsInfoId}
    value={count}
    max={max}
    startSaleNum={startSaleNum || 1}
    handleValue={(event) => handleValue(event, startSaleNum)}
    onAfterClick={onCount}
  />
);
