import type { FullGiftDetailVO, FullGiftLevelVO } from '~/api/records/checkout';
import type { Id } from '~/api/records/common';
import type { GiftChoice } from '../state';

const isSame = (a: Id, b: Id) => String(a) === String(b);
const ONE_OF_THEM = 1;

export const isSameGift = (a: GiftChoice, b: Omit<GiftChoice, 'storeId' | 'goodsNum'>): boolean =>
  isSame(a.marketingId, b.marketingId) &&
  isSame(a.giftLevelId, b.giftLevelId) &&
  isSame(a.giftDetailId, b.giftDetailId) &&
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
  const own = chosen.filter(({ marketingId }) => isSame(marketingId, gift.marketingId));
  const others = chosen.filter((one) => !own.includes(one));
  if (own.some(({ giftLevelId }) => !isSame(giftLevelId, gift.giftLevelId))) return undefined;
  if (own.some((one) => isSameGift(one, gift))) return [...own.filter((one) => !isSameGift(one, gift)), ...others];
  return [...(giftType === ONE_OF_THEM ? [] : own), gift, ...others];
}
