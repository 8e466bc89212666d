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
  /** The order's goods that welfare points may pay, at what is owed for them before. */
  lines: readonly SplitGoodsLine[];
  /** Those that end first in front: so they pay. */
  cards: readonly FudianActivityCustomerVO[];
  /** Chosen before. */
  chosen: readonly Id[];
}

const readSplit = async (): Promise<Partial<ConfirmSplitInfo>> =>
  (await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO)) ?? {};

/** The buyer's welfare-point cards that can pay for the order that the checkout has left on the device. */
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

/** The chosen cards that pay something, with what each pays. */
export const payingCards = ({ cards, lines }: Offer, chosen: readonly Id[]): UsedCashCard[] =>
  splitCashCards(cards.filter(among(chosen)), lines);

interface Change {
  chosen: readonly Id[];
  /** What the buyer has to agree to first. */
  question?: string;
  /** Why it can't be. */
  refusal?: string;
}

/** What a tap on a card leads to: special ones pay alone and for everything, general ones together. */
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

/** Leaves the choice where the order finds it. */
export const keepChoice = async (checkedCashCards: readonly UsedCashCard[]): Promise<void> =>
  storage.setJson(cache.CONFIRM_SPLIT_INFO, { ...(await readSplit()), checkedCashCards, areCashCardsChosen: true });
