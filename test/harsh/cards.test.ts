import { cache } from '~/core/storage/keys';
import { storage } from '~/core/storage/storage';
import { known } from '~/sandbox/goods/known';
import { cardsRoutes } from '~/shell/routes/cards';
import { world } from '../world';
import { standAll } from './standAll';

const giftCard = (giftCardId: string) => () => ({
  id: world.sandbox.control('give a gift card', { giftCardId }) as number,
});

const line = {
  ...{ skuId: known.plain, skuName: '绿茶', price: 50, num: 1, splitPrice: 50, pointSplitPrice: 50, storeId: 1000 },
  storeInfo: { storeId: 1000, isSelf: true, storeName: '福利商城自营' },
};
/** Stores an order on the device, as the checkout does. */
const order = () => void storage.setJson(cache.CONFIRM_SPLIT_INFO, { goodsInfos: [line] });

standAll(cardsRoutes, {
  UseGiftCard: () => {
    world.sandbox.control('give a gift card');
    order();
    return {};
  },
  UseCashCard: () => {
    order();
    return { place: 1 };
  },
  GiftCardPromotion: () => ({
    ...{ giftCardId: 75, giftCardType: 1, cardStatus: 1 },
    userGiftCardId: giftCard('75')().id,
  }),
  CashCardListPromotion: () => ({ activityCustomerId: 501, activityId: 51, ruleId: 510 }),
  GoodsListCate: () => ({ activityCustomerId: 501, activityId: 51, ruleId: 510 }),
  CashCardBill: () => {
    world.sandbox.control('spend welfare points', { activityCustomerId: '501' });
    return { id: 501 };
  },
  MyGiftCard: () => {
    for (const giftCardId of ['71', '72']) world.sandbox.control('give a gift card', { giftCardId });
    return {};
  },
  GiftCardDetail: giftCard('71'),
  GiftCardUseDesc: giftCard('71'),
  GiftCardBill: () => ({ ...giftCard('71')(), giftCardType: 0 as const }),
});
