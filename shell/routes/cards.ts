import type { Id } from '~/api/records/common';
import type { RouteTable } from '../navigation/table';

/** A welfare-point card, its activity, and the rule that says which goods it buys. */
interface WelfareCard {
  activityCustomerId: Id;
  activityId: Id;
  ruleId: Id;
}

declare module '~/core/routes' {
  interface RouteParams {
    ExchangeCard: object;
    MyGiftCard: object;
    /** `id` is the customer's own card, here and below. */
    GiftCardDetail: { id: Id };
    GiftCardUseDesc: { id: Id };
    GiftCardBill: { id: Id; balance?: number; giftCardType?: 0 | 1 };
    GiftCardPromotion: {
      giftCardId: Id;
      /** 0: cash card, 1: pick-up card. */
      giftCardType: 0 | 1;
      userGiftCardId: Id;
      /** 0: to be activated, 1: usable. */
      cardStatus: 0 | 1;
    };
    UseGiftCard: object;
    MyCashCard: object;
    /** `id` is the `activityCustomerId` of the card. */
    CashCardBill: { id: Id };
    /** `place` says for which part of the checkout cards are asked for. */
    UseCashCard: { place: number };
    GoodsListCate: WelfareCard;
    CashCardListPromotion: WelfareCard & { level?: 'level3' };
  }
}

export const cardsRoutes = {
  ExchangeCard: () => import('~/src/pages/exchange-card'),
  MyGiftCard: () => import('~/src/pages/my-gift-card'),
  GiftCardDetail: () => import('~/src/pages/gift-card-detail'),
  GiftCardUseDesc: () => import('~/src/pages/gift-card-detail/UseDesc'),
  GiftCardBill: () => import('~/src/pages/gift-card-bill'),
  GiftCardPromotion: () => import('~/apps/gift-card-promotion'),
  UseGiftCard: () => import('~/src/pages/use-gift-card'),
  MyCashCard: () => import('~/src/pages/cash-card/my-cash-card'),
  CashCardBill: () => import('~/src/pages/cash-card/cash-card-bill'),
  UseCashCard: () => import('~/src/pages/cash-card/use-cash-card'),
  GoodsListCate: () => import('~/apps/goods-list-cate'),
  CashCardListPromotion: () => import('~/apps/cashCard-promotion'),
} satisfies RouteTable;
