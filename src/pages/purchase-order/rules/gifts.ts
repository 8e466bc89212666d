import type { GiftDetailVO, MarketingLevelVO } from '~/api/records/cart';
import type { Id } from '~/api/records/common';

/** The gifts that the buyer takes of one promotion. */
export interface GiftChoice {
  /** Their goods, with how many pieces of each there are. */
  currentGoodsInfos: Gift[];
  selectedGiftDetailIdList: Id[];
  /** The level that they belong to; absent without gifts. */
  currentGiftLevelId?: Id;
  /** The level that the goods had reached when this was chosen. At another one the choice begins anew. */
  reachedLevelId?: Id;
  /** Goods were taken out of the promotion: no gifts, until others are ticked or counted anew. */
  isCleared?: true;
}
export const NO_GIFTS: GiftChoice = { currentGoodsInfos: [], selectedGiftDetailIdList: [], isCleared: true };
export type Gift = NonNullable<GiftDetailVO['goodsInfo']> & { productNum: number };

export const isAll = ({ giftType }: MarketingLevelVO): boolean => giftType === 0;

/** The choice of these gifts of a level. */
export function choiceOf(
  { giftLevelId, fullGiftDetailList = [] }: MarketingLevelVO,
  giftDetailIds: readonly Id[],
): GiftChoice {
  const ids = giftDetailIds.map(String);
  const taken = fullGiftDetailList.filter(
    ({ giftDetailId, goodsInfo }) => goodsInfo && ids.includes(String(giftDetailId)),
  );
  return {
    currentGoodsInfos: taken.flatMap(({ goodsInfo, productNum }) =>
      goodsInfo ? { ...goodsInfo, productNum: productNum || 1 } : [],
    ),
    selectedGiftDetailIdList: taken.map(({ giftDetailId }) => giftDetailId),
    ...(taken.length > 0 && { currentGiftLevelId: giftLevelId }),
  };
}

/** What comes with a level unless the buyer chooses: all its gifts, or the first where only one is given. */
export function init_giftInfosObj(level: MarketingLevelVO): GiftChoice {
  const ids = (level.fullGiftDetailList ?? []).map(({ giftDetailId }) => giftDetailId);
  return choiceOf(level, isAll(level) ? ids : ids.slice(0, 1));
}

/** The buyer's choice as far as it still holds, with the gifts as they are now; otherwise what comes with the level. */
export function fnUpdateGiftInfosObj(
  levels: readonly MarketingLevelVO[],
  reached: MarketingLevelVO | undefined,
  kept?: GiftChoice,
): GiftChoice | undefined {
  if (!reached || kept?.isCleared) return reached && kept;
  const reachedLevelId = reached.giftLevelId;
  if (!kept || String(kept.reachedLevelId) !== String(reachedLevelId))
    return { ...init_giftInfosObj(reached), reachedLevelId };
  const level = levels.find(({ giftLevelId }) => String(giftLevelId) === String(kept.currentGiftLevelId));
  return { ...choiceOf(level ?? {}, kept.selectedGiftDetailIdList), reachedLevelId };
}

/**
 * Takes a gift of a level, or gives it back. Nothing comes of it while gifts of another level are taken: there is only one
 * at a time.
 */
export function chooseGift(level: MarketingLevelVO, giftDetailId: Id, before?: GiftChoice): GiftChoice | undefined {
  const { currentGiftLevelId, selectedGiftDetailIdList = [] } = before ?? {};
  if (currentGiftLevelId !== undefined && String(currentGiftLevelId) !== String(level.giftLevelId)) return undefined;
  const others = selectedGiftDetailIdList.filter((id) => String(id) !== String(giftDetailId));
  const isTaken = others.length < selectedGiftDetailIdList.length;
  if (isTaken) return choiceOf(level, others);
  return choiceOf(level, isAll(level) ? [...others, giftDetailId] : [giftDetailId]);
}
