import { ask } from '~/api/ask';
import type { UserGiftCardInfoVO } from '~/api/records/cards';
import type { Id } from '~/api/records/common';
import { type ApiResponse, succeeded } from '~/core/request/answer';
import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { type ConfirmSplitInfo, type SplitGoodsLine, splitGiftCards } from '~/tykit/biz/checkout/cardSplit';

export type OfferedCard = UserGiftCardInfoVO & { balance: number; skuIdList: string[]; deduction: number };

export interface Offer {
  /** The order's lines with the amounts that are owed before gift cards. */
  lines: readonly SplitGoodsLine[];
  /** Cards that can pay for some of the goods. `others` can't. */
  usable: readonly OfferedCard[];
  others: readonly OfferedCard[];
  /** Ids of the cards that the buyer has chosen before. */
  chosen: readonly Id[];
}

const readSplit = async () => (await storage.getJson<ConfirmSplitInfo>(cache.CONFIRM_SPLIT_INFO)) ?? undefined;

const offered = (cards: readonly UserGiftCardInfoVO[] = []): OfferedCard[] =>
  cards.map((card) => ({ ...card, balance: card.balance ?? 0, skuIdList: card.skuIdList ?? [], deduction: 0 }));

/** The buyer's gift cards for the order that the checkout has stored on the device. */
export async function loadOffer(): Promise<ApiResponse<Offer>> {
  const { goodsInfos = [], checkedGiftCards = [] } = (await readSplit()) ?? {};
  const lines = goodsInfos.map((line) => ({ ...line, splitPrice: line.pointSplitPrice }));
  const answer = await ask('POST /userGiftCard/getTradeUserGiftCard', {
    body: { skuIdList: lines.map(({ skuId }) => skuId) },
  });
  if (!succeeded(answer)) return { ...answer, context: undefined };
  const { validGiftCardInfoVO, invalidGiftCardInfoVO } = answer.context;
  const context = {
    lines,
    usable: offered(validGiftCardInfoVO),
    others: offered(invalidGiftCardInfoVO),
    chosen: checkedGiftCards.map(({ userGiftCardId }) => userGiftCardId),
  };
  return { ...answer, context };
}

/** The chosen cards with the amount that each pays. They pay in the server's order, not in the order of the choice. */
export const payingCards = ({ usable, lines }: Offer, chosen: readonly Id[]): readonly OfferedCard[] =>
  splitGiftCards(
    usable.filter(({ userGiftCardId }) => chosen.includes(userGiftCardId)),
    lines,
  ).cards;

/** Stores the choice for the checkout. */
export async function keepChoice(cards: readonly OfferedCard[]): Promise<void> {
  const checkedGiftCards = cards.map(({ userGiftCardId, deduction, balance, skuIdList }) => ({
    userGiftCardId,
    usePrice: deduction,
    balance,
    skuIdList,
  }));
  await storage.setJson(cache.CONFIRM_SPLIT_INFO, { ...(await readSplit()), checkedGiftCards });
}
