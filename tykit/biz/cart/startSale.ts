import type { StepperEvent } from '~/tykit/form/NumInput';

/** More (true, "add") or fewer (false, "minus"). Without a direction the count was typed. */
export type Direction = boolean | 'add' | 'minus' | null;

/** The cart is changed so many milliseconds after the last tap. */
const QUIET = 660;

/**
 * The count after a tap, for goods that are sold only from `startSaleNum` pieces on: a smaller count becomes that
 * number, or `floor` when the buyer takes pieces away. Absent for goods without such a minimum.
 */
export function changeBuyCount(
  type: StepperEvent['type'],
  count: number,
  startSaleNum: number | null | undefined,
  floor = 0,
): number | undefined {
  if (typeof startSaleNum !== 'number' || !(startSaleNum > 1)) return undefined;
  if (type === 'minus') return count <= startSaleNum ? floor : count - 1;
  if (type !== 'add' && type !== 'input') return count;
  if (count < startSaleNum) return startSaleNum;
  return type === 'add' ? count + 1 : count;
}

export function handleValue(event: StepperEvent, startSaleNum: number | null | undefined, floor?: number): number {
  return changeBuyCount(event.type, event.currentValue, startSaleNum, floor) ?? event.nextValue ?? event.currentValue;
}

/** Pieces to add to (or, below 0, to take from) each line of the cart once its taps have stopped. */
const waiting = new Map<string, { sum: number; timer: ReturnType<typeof setTimeout> }>();

/** The pieces of a line that wait to be sent until its taps have stopped. Absent without such taps. */
export const waitingPieces = (goodsInfoId: string): number | undefined => waiting.get(goodsInfoId)?.sum;

function stopWaiting(goodsInfoId: string): number {
  const { sum = 0, timer } = waiting.get(goodsInfoId) ?? {};
  clearTimeout(timer);
  waiting.delete(goodsInfoId);
  return sum;
}

interface Change {
  goodsInfoId?: string;
  /** The new count. */
  count: number;
  flag?: Direction;
  startSaleNum?: number | null;
  /** Changes the cart: with `more`, by `count` pieces; without it, for a typed count, to `count`. */
  nextCallBack?: (count: number, more?: boolean) => void;
}

/** Sends a typed count at once, and a series of taps as one change when it is over. */
function send({ goodsInfoId = '', count, flag, startSaleNum, nextCallBack }: Change, settle?: () => void): void {
  const before = stopWaiting(goodsInfoId);
  if (flag !== true && flag !== 'add' && flag !== false && flag !== 'minus') {
    settle?.();
    nextCallBack?.(count);
    return;
  }
  const start = startSaleNum || 1;
  const more = flag === true || flag === 'add';
  const single = more ? count > start : count >= start;
  const sum = before + (more ? 1 : -1) * (single ? 1 : start);
  const timer = setTimeout(() => {
    waiting.delete(goodsInfoId);
    settle?.();
    if (sum) nextCallBack?.(Math.abs(sum), sum > 0);
  }, QUIET);
  waiting.set(goodsInfoId, { sum, timer });
}

interface Counted {
  goodsInfoId?: string;
  buyCount?: number;
  buyCount_Prev?: number;
}
/** A row of a goods list: the SKU itself, or a record that holds it. */
export type CountedGoods = Counted & { goodsInfo?: Counted };

/** Writes a SKU's new count into the parent's rows. Returns the rows that have this SKU. */
export function countInRows(goods: readonly CountedGoods[], goodsInfoId: string, count: number): Counted[] {
  const skus: Counted[] = goods.map((row) => (row.goodsInfo?.goodsInfoId ? row.goodsInfo : row));
  const lines = skus.filter((sku) => sku.goodsInfoId === goodsInfoId);
  for (const line of lines) {
    line.buyCount_Prev = line.buyCount;
    line.buyCount = count;
  }
  return lines;
}

/** Changes the count of a row in the parent's list at once, and the cart when the taps have stopped. */
export function skuAddShopCartMain<Goods extends CountedGoods>({
  goods,
  changeGoodsFn,
  ...change
}: Change & { goods?: Goods[]; changeGoodsFn?: (goods: Goods[]) => void }): void {
  if (!change.goodsInfoId || !goods) return;
  const lines = countInRows(goods, change.goodsInfoId, change.count);
  changeGoodsFn?.(goods);
  if (lines.length) send(change);
}

export interface CountState {
  prevValue: number;
  value: number;
}

/** `skuAddShopCartMain` for a control that keeps its own count: it gets the new count when the cart is changed. */
export function skuAddShopCartMainPro({
  valueParams,
  changeGoodsFn,
  ...change
}: Change & { valueParams?: Partial<CountState>; changeGoodsFn?: (state: CountState) => void }): void {
  const state = { prevValue: valueParams?.value ?? 0, value: change.count ?? 0 };
  send(change, () => changeGoodsFn?.(state));
}

export const startSaleNumFn = { changeBuyCount, handleValue, skuAddShopCartMain, skuAddShopCartMainPro };
