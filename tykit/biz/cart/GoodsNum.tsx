import { useRef, useState } from 'react';
import { msg, tip } from '~/core/msg';
import { deepEqual } from '~/core/util/equal';
import { NumInput, type NumInputProps } from '~/tykit/form/NumInput';
import { changeCart } from './changeCart';
import { isSending, sendInOrder } from './countQueue';
import {
  type CountedGoods,
  countInRows,
  type Direction,
  skuAddShopCartMain,
  skuAddShopCartMainPro,
  waitingPieces,
} from './startSale';

interface GoodsNumProps extends Omit<NumInputProps, 'onChange' | 'onDelayChange' | 'onAddClick' | 'timeout'> {
  goodsInfoId: string;
  /** The smallest count that is sold. If it is given, several taps are collected into one change of the cart. */
  startSaleNum?: number | null;
  /** The parent's rows, into which the count is written too; `true` for a list without rows that buys at once. */
  goodsList?: CountedGoods[] | true;
  changeGoodsFn?: (goods: CountedGoods[]) => void;
  isImmediatelyBuyGoods?: boolean;
  /** The count is not written into the parent's rows. */
  isSkuAddShopCartMainPro?: boolean;
  storeType?: number;
  /** Called instead of showing a tip when the plus button is pressed beyond `max`. */
  disableAddCallBack?: () => void;
  /** Called with the new count once the cart holds it. */
  onAfterClick?: (count: number) => void;
  /** Called before `onAfterClick`, and awaited before other screens are told: a checkout updates its purchase here. */
  onChangeTradeConfirmProgram?: (goodsInfoId: string, count: number) => unknown;
}

/** A stepper for the number of pieces in the cart. Changing the number changes the cart. */
export function GoodsNum({ goodsList, ...props }: GoodsNumProps) {
  const { goodsInfoId, startSaleNum, isImmediatelyBuyGoods, storeType = 1, value = 0, max } = props;
  const [lastProps, setLastProps] = useState(props);
  const [count, setCount] = useState(value);
  /** The count that the cart has confirmed. */
  const inCart = useRef(value);
  /** The count last reported to the parent. By the time it comes back as `value`, the cart may hold another count. */
  const lastReport = useRef<number>(undefined);
  const rows = useRef(goodsList);
  rows.current = goodsList;
  /** While taps or requests for these goods are pending, the displayed number is newer than the parent's. */
  const isAhead = () => waitingPieces(goodsInfoId) !== undefined || isSending(goodsInfoId);
  if (!deepEqual(lastProps, props)) {
    setLastProps(props);
    if (!isAhead()) setCount(value);
    if (value !== lastProps.value) {
      if (value !== lastReport.current) inCart.current = value;
      lastReport.current = undefined;
    }
  }

  /** After a refused change: shows the cart's count again, here and in the parent's rows. */
  const undo = (): void => {
    lastReport.current = undefined;
    // Taps made since then still count.
    setCount(Math.max(0, inCart.current + (waitingPieces(goodsInfoId) ?? 0)));
    if (!Array.isArray(rows.current)) return;
    countInRows(rows.current, goodsInfoId, inCart.current);
    props.changeGoodsFn?.(rows.current);
  };
  /** Sets the cart's count to `count`. With `more`, adds (true) or removes (false) `count` pieces instead. */
  const change = async (count: number, more?: boolean) => {
    const inPieces = more !== undefined;
    const send = async () => {
      const isDone = await changeCart({ goodsInfoId, count, more, storeType });
      if (isDone) inCart.current = inPieces ? Math.max(0, inCart.current + (more ? count : -count)) : count;
      return isDone;
    };
    const isDone = await sendInOrder(goodsInfoId, send, { inPieces });
    // If a later change has replaced this one, its count is shown already.
    if (isDone === undefined && isAhead()) return;
    if (!isDone) return undo();
    const next = inCart.current;
    if (!isAhead()) setCount(next);
    lastReport.current = next;
    await props.onChangeTradeConfirmProgram?.(goodsInfoId, next);
    msg.emit('purchaseNum:refresh');
    props.onAfterClick?.(next);
  };

  const settle = (next: number, flag?: Direction): void => {
    // An answer that arrived while the buyer was typing has set another number.
    setCount(next);
    if (!startSaleNum && !(goodsList && isImmediatelyBuyGoods)) return void change(next);
    const taps = {
      goodsInfoId,
      count: next,
      flag,
      startSaleNum,
      nextCallBack: (pieces: number, more?: boolean) => void change(pieces, more),
    };
    if (props.isSkuAddShopCartMainPro || !Array.isArray(goodsList)) skuAddShopCartMainPro(taps);
    else {
      lastReport.current = next;
      skuAddShopCartMain({ ...taps, goods: goodsList, changeGoodsFn: props.changeGoodsFn });
    }
  };

  return (
    <NumInput
      {...props}
      isComponentWillReceiveProps={false}
      value={count}
      timeout={0}
      onChange={setCount}
      onDelayChange={settle}
      onAddClick={(refused, wanted) => {
        if (!refused) return;
        if (props.disableAddCallBack) props.disableAddCallBack();
        else if (max !== undefined && wanted > max) tip(`库存数量：${max}！`);
      }}
    />
  );
}
