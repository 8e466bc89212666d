import type { CardUse, FudianActivityCustomerVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { add, div, mul, sub } from '~/core/util/decimal';
import { isSameId } from '~/core/util/sameId';

/** The server's code when the chosen cards can pay another amount than the buyer was shown. */
export const CARDS_CHANGED = 'K080041';

/** A line that cards may pay for. `splitPrice` is the amount still due, `pointSplitPrice` that before any card. */
export interface SplitGoodsLine {
  storeInfo: { storeId: Id; isSelf?: boolean; storeName?: string };
  skuId: string;
  skuName?: string;
  specDetails?: string;
  price: number;
  num: number;
  pic?: string;
  splitPrice: number;
  pointSplitPrice: number;
  marketingIds?: readonly Id[];
  /** Bought at a promotion's special price. */
  isPreferential?: boolean;
  storeId?: Id;
  cateId?: Id;
}

/** A welfare-point card with the amount that it pays in this order. */
export interface UsedCashCard extends FudianActivityCustomerVO {
  deduction: number;
  fudianCardItemCommitList: CardUse[];
}

/** A gift card with the amount that it pays in this order. */
export interface UsedGiftCard {
  userGiftCardId: Id;
  balance: number;
  /** The goods that it may pay for. */
  skuIdList: readonly string[];
  usePrice?: number;
  deduction?: number;
}

/** The cards that pay an order. The checkout, the payment of a presale's balance and the card screens exchange it. */
export interface ConfirmSplitInfo {
  goodsInfos: SplitGoodsLine[];
  checkedGiftCards: UsedGiftCard[];
  checkedCashCards?: UsedCashCard[];
  /** The buyer has chosen the welfare-point cards himself, or has chosen none. Until then the best cards pay. */
  areCashCardsChosen?: boolean;
  storeIds?: Id[];
  goodsCateIds?: Id[];
  /** Some goods may not be paid with welfare points; only general cards may then serve the order. */
  isIncludeFudianLimit?: boolean;
}

export const total = (amounts: readonly number[]): number => amounts.reduce(add, 0);
/** The amount due before any card. */
export const owed = (lines: readonly SplitGoodsLine[]): number =>
  total(lines.map(({ pointSplitPrice }) => pointSplitPrice));

const cut = (value: number, digits: number, round: (value: number) => number) => {
  const factor = 10 ** digits;
  return div(round(mul(value, factor)), factor);
};

/** The id of a line that has to be among a card's `scopeIds`. */
const scopeOf = ({ ruleType }: FudianActivityCustomerVO, line: SplitGoodsLine): Id | undefined => {
  if (ruleType === 1) return line.cateId;
  if (ruleType === 2) return line.storeId ?? line.storeInfo.storeId;
  return ruleType === 0 || ruleType === 3 ? line.skuId : undefined;
};
export const covers = (card: FudianActivityCustomerVO, line: SplitGoodsLine): boolean => {
  const scopeId = scopeOf(card, line);
  return scopeId !== undefined && (card.scopeIds ?? []).some((id) => isSameId(id, scopeId));
};

/**
 * Lets welfare-point cards pay the lines, line by line and card by card in the given order. Returns the cards that pay
 * something. Neither the given cards nor the lines are changed.
 */
export function splitCashCards(
  cards: readonly FudianActivityCustomerVO[],
  lines: readonly SplitGoodsLine[],
): UsedCashCard[] {
  const used = cards.map((card): UsedCashCard => ({ ...card, deduction: 0, fudianCardItemCommitList: [] }));
  for (const line of lines) {
    let left = line.splitPrice;
    for (const card of used) {
      if (card.balance === 0 || !covers(card, line)) continue;
      const skuUsePirce = Math.min(left, sub(card.waitAmount ?? 0, card.deduction));
      if (skuUsePirce <= 0) continue;
      left = sub(left, skuUsePirce);
      card.deduction = add(card.deduction, skuUsePirce);
      card.fudianCardItemCommitList.push({ skuId: line.skuId, skuUsePirce });
    }
  }
  return used.filter(({ fudianCardItemCommitList }) => fudianCardItemCommitList.length > 0);
}

/** Deducts the money that points pay from the lines, in proportion to their prices. The largest takes the remainder. */
export function spreadPoints(lines: readonly SplitGoodsLine[], money: number): SplitGoodsLine[] {
  const all = total(lines.map(({ splitPrice }) => splitPrice));
  const left = new Map(lines.map((line) => [line, line.splitPrice]));
  if (money > 0 && all > 0) {
    const sorted = lines.toSorted((a, b) => a.splitPrice - b.splitPrice);
    let unplaced = money;
    for (const [at, line] of sorted.entries()) {
      const share = cut(div(line.splitPrice, all), 10, Math.floor);
      const isLast = at === sorted.length - 1;
      const price = isLast ? sub(line.splitPrice, unplaced) : cut(mul(share, sub(all, money)), 2, Math.round);
      unplaced = sub(unplaced, sub(line.splitPrice, price));
      left.set(line, price);
    }
  }
  return lines.map((line) => {
    const price = left.get(line) ?? 0;
    return { ...line, splitPrice: price, pointSplitPrice: price };
  });
}

/** Lets gift cards pay the lines, card by card. Returns both with their new amounts. */
export function splitGiftCards<Card extends UsedGiftCard>(cards: readonly Card[], lines: readonly SplitGoodsLine[]) {
  const left = lines.map((line) => ({ ...line }));
  const used = cards.map((card) => {
    const covered = card.skuIdList.flatMap((skuId) => left.filter((line) => line.skuId === skuId));
    const all = total(covered.map(({ splitPrice }) => splitPrice));
    const deduction = Math.min(card.balance, all);
    let unplaced = deduction;
    for (const [at, line] of covered.entries()) {
      // Each line takes its share of the whole deduction, rounded up to cents, as long as some of it is left.
      const share =
        at === covered.length - 1
          ? unplaced
          : Math.min(unplaced, line.splitPrice, cut(mul(deduction, div(line.splitPrice, all || 1)), 2, Math.ceil));
      line.splitPrice = sub(line.splitPrice, share);
      unplaced = sub(unplaced, share);
    }
    return { ...card, deduction };
  });
  return { cards: used, lines: left };
}
