import { isExist, type MarketingMap, type MarketingType, MarketingTypeEnum } from './marketing';

const { FlashSale, SnapUp, Groupon, Presale, Reserve, Distribution } = MarketingTypeEnum;

const hasAny = (map: MarketingMap, types: MarketingType[]) => types.some((type) => isExist(map, type));

/** The running activity's text over a goods picture. Absent if any of `hide` is true. */
export function showActivityMaskDesc(map: MarketingMap, ...hide: (boolean | undefined)[]): string | undefined {
  const running = [FlashSale, SnapUp, Groupon, Presale, Reserve].flatMap((type) => map[type] ?? []);
  if (hide.some(Boolean) || !running.length) return undefined;
  return running.find((label) => label.marketingDesc)?.marketingDesc ?? '';
}

export const showActivity = (_map: MarketingMap): boolean => true;

/** Whether the cart's count control is offered: a distributor resells distribution goods instead of buying them. */
export const showCartCount = (map: MarketingMap, always: boolean | undefined, isDistributor: boolean): boolean =>
  Boolean(always) || !isDistributor || !isExist(map, Distribution) || hasAny(map, [FlashSale, SnapUp, Presale]);

/** Whether sharing the goods can earn something. */
export const showShare = (map: MarketingMap, never?: boolean): boolean =>
  !never && isExist(map, Distribution) && !hasAny(map, [FlashSale, SnapUp, Reserve, Presale]);

/** Whether the goods open as a group purchase. */
export const isGroupon = (map: MarketingMap, points?: number | null): boolean =>
  isExist(map, Groupon) && !points && !hasAny(map, [Reserve, Presale, Distribution]);
