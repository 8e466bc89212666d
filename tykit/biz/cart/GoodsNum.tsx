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
  /** The goods are sold from this count on. With it, taps are gathered before the cart is changed. */
  startSaleNum?: number | null;
  /** The owner's rows, which are told the count too; true where a list for buying at once has none. */
  goodsList?: CountedGoods[] | true;
  changeGoodsFn?: (goods: CountedGoods[]) => void;
  isImmediatelyBuyGoods?: boolean;
  /** The owner's rows are not told. */
  isSkuAddShopCartMainPro?: boolean;
  storeType?: number;
  /** Runs for a press of the plus key beyond `max`, instead of a tip. */
  disableAddCallBack?: () => void;
  /** The cart holds the new count. */
  onAfterClick?: (count: number) => void;
  /** The same, but awaited before anybody else is told: a checkout brings its purchase up to date. */
  onChangeTradeConfirmProgram?: (goodsInfoId: string, count: number) => unknown;
}

/** How many pieces are in the cart. Changing the number changes the cart. */
export function GoodsNum({ goodsList, ...props }: GoodsNumProps) {
  const { goodsInfoId, startSaleNum, isImmediatelyBuyGoods, storeType = 1, value = 0, max } = props;
  const [given, setGiven] = useState(props);
  const [count, setCount] = useState(value);
  /** What the cart has agreed to. */
  const held = useRef(value);
  /** What the owner was told last: when he gives it back, the cart may hold another count already. */
  const told = useRef<number>(undefined);
  const rows = useRef(goodsList);
  rows.current = goodsList;
  /** While taps or requests for these goods are pending, the number on show is newer than the owner's. */
  const isAhead = () => waitingPieces(goodsInfoId) !== undefined || isSending(goodsInfoId);
  if (!deepEqual(given, props)) {
    setGiven(props);
    if (!isAhead()) setCount(value);
    if (value !== told.current) held.current = value;
  }

  /** The cart keeps what it held, and so does whoever shows it. */
  const undo = (): void => {
    told.current = undefined;
    // Taps that came meanwhile still count.
    setCount(Math.max(0, held.current + (waitingPieces(goodsInfoId) ?? 0)));
    if (!Array.isArray(rows.current)) return;
    countInRows(rows.current, goodsInfoId, held.current);
    props.changeGoodsFn?.(rows.current);
  };
  /** Changes the cart to so many pieces, or by so many: `more` or fewer. */
  const change = async (count: number, more?: boolean) => {
    const inPieces = more !== undefined;
    const send = async () => {
      const isDone = await changeCart({ goodsInfoId, count, more, storeType });
      if (isDone) held.current = inPieces ? Math.max(0, held.current + (more ? count : -count)) : count;
      return isDone;
    };
    const isDone = await sendInOrder(goodsInfoId, send, { inPieces });
    if (isDone === undefined) return;
    if (!isDone) return undo();
    const next = held.current;
    if (!isAhead()) setCount(next);
    told.current = next;
    await props.onChangeTradeConfirmProgram?.(goodsInfoId, next);
    msg.emit('purchaseNum:refresh');
    props.onAfterClick?.(next);
  };

  const settle = (next: number, flag?: Direction): void => {
    // An answer that came while the number was being typed has set another one.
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
      told.current = next;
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
