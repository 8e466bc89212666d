import type { GiftDetailVO, MarketingLevelVO } from '~/api/records/cart';
import type { Id } from '~/api/records/common';
import { isSameId } from '~/core/util/sameId';

/** The gifts that the buyer has chosen for a promotion. */
export interface GiftChoice {
  /** The chosen gifts, with the number of pieces. */
  currentGoodsInfos: Gift[];
  selectedGiftDetailIdList: Id[];
  /** The level of these gifts; absent without gifts. */
  currentGiftLevelId?: Id;
  /** The level that the goods reached at the time of the choice. At another level the choice starts again. */
  reachedLevelId?: Id;
  /** The buyer has unticked goods of the promotion. He gets no gifts until he ticks or counts its goods anew. */
  isCleared?: true;
}
export const NO_GIFTS: GiftChoice = { currentGoodsInfos: [], selectedGiftDetailIdList: [], isCleared: true };
export type Gift = NonNullable<GiftDetailVO['goodsInfo']> & { productNum: number };

export const isAll = ({ giftType }: MarketingLevelVO): boolean => giftType === 0;

/** The choice with these gifts of a level. */
export function choiceOf(
  { giftLevelId, fullGiftDetailList = [] }: MarketingLevelVO,
  giftDetailIds: readonly Id[],
): GiftChoice {
  const ids = giftDetailIds.map(String);
  const gifts = fullGiftDetailList.filter(
    ({ giftDetailId, goodsInfo }) => goodsInfo && ids.includes(String(giftDetailId)),
  );
  return {
    currentGoodsInfos: gifts.flatMap(({ goodsInfo, productNum }) =>
      goodsInfo ? { ...goodsInfo, productNum: productNum || 1 } : [],
    ),
    selectedGiftDetailIdList: gifts.map(({ giftDetailId }) => giftDetailId),
    ...(gifts.length > 0 && { currentGiftLevelId: giftLevelId }),
  };
}

/** The usual gifts of a level: all of them, or the first one if the buyer gets only one. */
export function init_giftInfosObj(level: MarketingLevelVO): GiftChoice {
  const ids = (level.fullGiftDetailList ?? []).map(({ giftDetailId }) => giftDetailId);
  return choiceOf(level, isAll(level) ? ids : ids.slice(0, 1));
}

/** Updates the buyer's choice. If the goods reach another level, it becomes the usual gifts of that level. */
export function fnUpdateGiftInfosObj(
  levels: readonly MarketingLevelVO[],
  reached: MarketingLevelVO | undefined,
  choice?: GiftChoice,
): GiftChoice | undefined {
  if (!reached) return undefined;
  if (choice?.isCleared) return choice;
  const reachedLevelId = reached.giftLevelId;
  if (!choice || !isSameId(choice.reachedLevelId, reachedLevelId))
    return { ...init_giftInfosObj(reached), reachedLevelId };
  const level = levels.find(({ giftLevelId }) => isSameId(giftLevelId, choice.currentGiftLevelId));
  return { ...choiceOf(level ?? {}, choice.selectedGiftDetailIdList), reachedLevelId };
}

/**
 * Chooses a gift of a level, or removes it. Returns undefined while gifts of another level are chosen, because only one
 * level's gifts can be taken.
 */
export function chooseGift(level: MarketingLevelVO, giftDetailId: Id, before?: GiftChoice): GiftChoice | undefined {
  const { currentGiftLevelId, selectedGiftDetailIdList = [] } = before ?? {};
  if (currentGiftLevelId !== undefined && !isSameId(currentGiftLevelId, level.giftLevelId)) return undefined;
  const others = selectedGiftDetailIdList.filter((id) => !isSameId(id, giftDetailId));
  const isTaken = others.length < selectedGiftDetailIdList.length;
  if (isTaken) return choiceOf(level, others);
  return choiceOf(level, isAll(level) ? [...others, giftDetailId] : [giftDetailId]);
}
