import type { FullGiftDetailVO, FullGiftLevelVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import { isSameId } from '~/core/util/sameId';
import type { GiftChoice } from '../state';

const ONE_OF_THEM = 1;

export const isSameGift = (a: GiftChoice, b: Omit<GiftChoice, 'storeId' | 'goodsNum'>): boolean =>
  isSameId(a.marketingId, b.marketingId) &&
  isSameId(a.giftLevelId, b.giftLevelId) &&
  isSameId(a.giftDetailId, b.giftDetailId) &&
  a.goodsInfoId === b.goodsInfoId;

export const choiceOf = ({ productId, productNum, ...gift }: FullGiftDetailVO, storeId?: Id): GiftChoice => ({
  marketingId: gift.marketingId,
  giftLevelId: gift.giftLevelId,
  giftDetailId: gift.giftDetailId,
  goodsInfoId: productId,
  goodsNum: productNum,
  storeId,
});

/**
 * Ticks or unticks a gift. All gifts of a promotion have to be of one level: undefined if the buyer already has gifts
 * of another one. Some levels allow only one gift.
 */
export function tickGift(
  chosen: readonly GiftChoice[],
  gift: GiftChoice,
  { giftType }: Pick<FullGiftLevelVO, 'giftType'>,
): readonly GiftChoice[] | undefined {
  const promotionGifts = chosen.filter(({ marketingId }) => isSameId(marketingId, gift.marketingId));
  const others = chosen.filter((one) => !promotionGifts.includes(one));
  if (promotionGifts.some(({ giftLevelId }) => !isSameId(giftLevelId, gift.giftLevelId))) return undefined;
  if (promotionGifts.some((one) => isSameGift(one, gift)))
    return [...promotionGifts.filter((one) => !isSameGift(one, gift)), ...others];
  return [...(giftType === ONE_OF_THEM ? [] : promotionGifts), gift, ...others];
}
