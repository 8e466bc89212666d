import { ask } from '~/api/ask';
import type { FudianActivityCustomerVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { config } from '~/core/config';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import {
  type ConfirmSplitInfo,
  owed,
  type SplitGoodsLine,
  splitCashCards,
  total,
  type UsedCashCard,
} from '~/tykit/biz/checkout/cardSplit';
import { isSpecial, usableCards } from '~/tykit/biz/checkout/cashCardChoice';

export interface Offer {
  /** The order's lines that welfare points can pay, with the amounts still owed for them. */
  lines: readonly SplitGoodsLine[];
  /** Cards in the order in which they pay: those that expire first come first. */
  cards: readonly FudianActivityCustomerVO[];
  /** Ids of the cards that the buyer has chosen before. */
  chosen: readonly Id[];
}

const readSplit = async (): Promise<Partial<ConfirmSplitInfo>> =>
  (await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO)) ?? {};

/** The buyer's welfare-point cards for the order that the checkout has stored on the device. */
export async function loadOffer(place = 1): Promise<ApiResponse<Offer>> {
  const { goodsInfos = [], checkedCashCards = [], storeIds, goodsCateIds, isIncludeFudianLimit } = await readSplit();
  const lines = goodsInfos.map((line) => ({ ...line, splitPrice: line.pointSplitPrice }));
  if (!lines.length) return { code: config.SUCCESS_CODE, context: { lines, cards: [], chosen: [] } };
  const answer = await ask('POST /fudianactivitycustomer/page', {
    body: {
      cardStatus: 1,
      pageNum: 0,
      pageSize: 1_000,
      goodsInfoIds: lines.map(({ skuId }) => skuId),
      storeIds,
      goodsCateIds,
      accessType: 1,
      place,
    },
  });
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const all = answer.context.fudianActivityCustomerVOPage?.content ?? [];
  const cards = usableCards(
    all.filter((card) => !isIncludeFudianLimit || !isSpecial(card)),
    lines,
  );
  const chosen = checkedCashCards.map(({ activityCustomerId }) => activityCustomerId);
  return { ...answer, context: { lines, cards, chosen } };
}

const among = (chosen: readonly Id[]) => (card: FudianActivityCustomerVO) => chosen.includes(card.activityCustomerId);

/** The chosen cards that pay something, each with its amount. */
export const payingCards = ({ cards, lines }: Offer, chosen: readonly Id[]): UsedCashCard[] =>
  splitCashCards(cards.filter(among(chosen)), lines);

interface Change {
  chosen: readonly Id[];
  /** A question that the buyer has to agree to first. */
  question?: string;
  /** Why the card can't be chosen. */
  refusal?: string;
}

/** The choice after a tap on a card. A special card has to pay everything alone; general cards can be combined. */
export function turn(offer: Offer, chosen: readonly Id[], card: FudianActivityCustomerVO): Change {
  const id = card.activityCustomerId;
  if (chosen.includes(id)) return { chosen: chosen.filter((one) => one !== id) };
  const others = offer.cards.filter(among(chosen));
  if (!isSpecial(card)) {
    if (!others.some(isSpecial)) return { chosen: [...chosen, id] };
    return { chosen: [id], question: '专项福点不能与普通福点同时使用，是否改用普通福点？' };
  }
  const pays = total(payingCards(offer, [id]).map(({ deduction }) => deduction));
  if (pays < owed(offer.lines)) return { chosen, refusal: '专项福点须全额抵扣商品金额，该福点余额不足' };
  return { chosen: [id], question: others.length ? '每次只能使用1张专项福点，是否取消其他已选福点？' : undefined };
}

/** Stores the choice for the checkout. */
export const keepChoice = async (checkedCashCards: readonly UsedCashCard[]): Promise<void> =>
  storage.setJson(cache.CONFIRM_SPLIT_INFO, { ...(await readSplit()), checkedCashCards, areCashCardsChosen: true });
