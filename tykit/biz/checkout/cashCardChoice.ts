import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { isSameId } from '~/core/util/sameId';
import { covers, owed, type SplitGoodsLine, splitCashCards, total, type UsedCashCard } from './cardSplit';

interface Circumstances {
  /** The cards that the buyer has chosen; absent while the app chooses them. */
  chosen?: readonly Id[];
  /** Special cards don't pay for deliveries. */
  hasFreight: boolean;
}

interface CashCardChoice {
  /** The number of cards that could pay. */
  usable: number;
  cards: UsedCashCard[];
  pays: number;
  /** A special card was chosen for an order with freight, which it can't pay. */
  isStoppedByFreight: boolean;
}

export const isSpecial = ({ activityType }: FudianActivityCustomerVO): boolean => activityType === 1;

/** The cards that may pay for some of the goods. Those that expire first come first. */
export const usableCards = (cards: readonly FudianActivityCustomerVO[], lines: readonly SplitGoodsLine[]) =>
  cards
    .filter((card) => lines.some((line) => covers(card, line)))
    .toSorted((a, b) => (a.activityTimeEnd ?? '').localeCompare(b.activityTimeEnd ?? ''));

/** Lets the chosen cards pay, or the best ones if none were chosen. A special card pays for all goods or not at all. */
export function chooseCashCards(
  offered: readonly FudianActivityCustomerVO[],
  lines: readonly SplitGoodsLine[],
  { chosen, hasFreight }: Circumstances,
): CashCardChoice {
  const cards = usableCards(offered, lines);
  const pay = (some: readonly FudianActivityCustomerVO[]) => {
    const used = splitCashCards(some, lines);
    const pays = total(used.map(({ deduction }) => deduction));
    const isStoppedByFreight = used.some(isSpecial) && hasFreight;
    const counts = !used.some(isSpecial) || (!hasFreight && pays >= owed(lines));
    return { cards: counts ? used : [], pays: counts ? pays : 0, isStoppedByFreight };
  };
  const general = cards.filter((card) => !isSpecial(card));
  const special = cards.filter((card) => isSpecial(card) && pay([card]).pays > 0);
  const usable = general.length + special.length;
  if (chosen) {
    const chosenCards = cards.filter((card) => chosen.some((id) => isSameId(id, card.activityCustomerId)));
    return { usable, ...pay(chosenCards) };
  }
  const [first] = special;
  const byGeneral = pay(general);
  const isBetter = first && (first === cards[0] || byGeneral.pays < owed(lines));
  return { usable, ...(isBetter ? pay([first]) : byGeneral), isStoppedByFreight: false };
}
