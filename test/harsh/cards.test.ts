import { cardsRoutes } from '../../shell/routes/cards';
import { world } from '../world';
import { standAll } from './standAll';

const giftCard = (giftCardId: string) => () => ({
  id: world.sandbox.control('give a gift card', { giftCardId }) as number,
});

standAll(cardsRoutes, {
  MyGiftCard: () => {
    for (const giftCardId of ['71', '72']) world.sandbox.control('give a gift card', { giftCardId });
    return {};
  },
  GiftCardDetail: giftCard('71'),
  GiftCardUseDesc: giftCard('71'),
  GiftCardBill: () => ({ ...giftCard('71')(), giftCardType: 0 as const }),
});
