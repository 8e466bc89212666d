import { skuOf } from './catalogue';
import type { Level, Promotion } from './promotions';
import { skuRecord, type Viewer } from './record';

/** The server's field for a level's id, by promotion type. All other types use "id". */
const LEVEL_IDS: Partial<Record<Promotion['marketingType'], string>> = { 0: 'reductionLevelId', 1: 'discountLevelId' };

/** A promotion's levels as the server describes them, with their gifts or exchange goods. */
export function levelRecords(viewer: Viewer, { marketingId, marketingType, levels }: Promotion) {
  return levels.map((level, at) => {
    const levelId = marketingId * 10 + at;
    const thresholds = { marketingId, fullAmount: level.fullAmount ?? null, fullCount: level.fullCount ?? null };
    switch (marketingType) {
      case 2:
        return {
          ...thresholds,
          giftLevelId: levelId,
          giftType: level.isOneGift ? 1 : 0,
          fullGiftDetailList: gifts(viewer, level, levelId),
        };
      case 8:
        return {
          ...thresholds,
          preferentialLevelId: levelId,
          preferentialType: 0,
          preferentialDetailList: Object.entries(level.exchange ?? {}).map(([goodsInfoId, preferentialAmount]) => ({
            marketingId,
            preferentialLevelId: levelId,
            goodsInfoId,
            preferentialAmount,
            goodsInfoVO: skuRecord(viewer, skuOf(goodsInfoId)),
          })),
        };
      case 7:
        return {
          ...thresholds,
          giftLevelId: levelId,
          fullReturnDetailList: (level.coupons ?? []).map((couponId) => ({ couponId })),
        };
      default:
        return { ...level, ...thresholds, [LEVEL_IDS[marketingType] ?? 'id']: levelId };
    }
  });
}

const gifts = (viewer: Viewer, { gifts = [] }: Level, giftLevelId: number) =>
  gifts.map((productId, at) => ({
    giftDetailId: giftLevelId * 10 + at,
    giftLevelId,
    productId,
    productNum: 1,
    goodsInfo: skuRecord(viewer, skuOf(productId)),
  }));

/** All gifts or exchange goods of a promotion. */
export const offered = (viewer: Viewer, { levels }: Promotion) =>
  levels
    .flatMap(({ gifts = [], exchange = {} }) => [...gifts, ...Object.keys(exchange)])
    .map((goodsInfoId) => skuRecord(viewer, skuOf(goodsInfoId)));

/** The highest level that the amount or the number of pieces reaches. */
export const reached = ({ levels }: Promotion, amount: number, pieces: number): Level | undefined =>
  levels.filter((level) => missing(level, amount, pieces) === 0).at(-1);

/** The level that the buyer has chosen, if the goods reach it; otherwise the highest level that they reach. */
export function takenLevel(promotion: Promotion, levelId: unknown, amount: number, pieces: number): Level | undefined {
  const chosen = promotion.levels[Number(levelId) - promotion.marketingId * 10];
  return chosen && !missing(chosen, amount, pieces) ? chosen : reached(promotion, amount, pieces);
}

/** Yuan or pieces missing to reach a level. */
export function missing(level: Level, amount: number, pieces: number): number {
  const count = level.choiceCount ?? level.fullCount ?? level.number;
  return Math.max(0, count === undefined ? (level.fullAmount ?? 0) - amount : count - pieces);
}
