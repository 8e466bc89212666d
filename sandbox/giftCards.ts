import { type Area, held } from './mall';

interface GiftCard {
  userGiftCardId: number;
  name: string;
  /** Yuan left on it. */
  balance: number;
}

/** Gift cards that customers hold. */
const cards = held(() => new Map<string, GiftCard[]>());

/** Gift cards. Those with welfare points are in `welfareCards.ts`. */
export const giftCards: Area = {
  customers: {
    'POST /userGiftCard/getUserGiftCardNum': ({ mall, me }) => ({
      useNum: cards(mall).get(me.customerId)?.length ?? 0,
    }),
  },
  liveIn: (mall, { customerId }) =>
    void cards(mall).set(customerId, [
      { userGiftCardId: 701, name: '新春礼品卡', balance: 200 },
      { userGiftCardId: 702, name: '生日礼品卡', balance: 88.5 },
    ]),
};
