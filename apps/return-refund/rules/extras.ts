import type { ReturnApplyLine } from '~/api/records/returns';
import type { TradeItemVO, TradeVO } from '~/api/records/trade';
import { add, mul } from '~/core/util/decimal';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';

type Order = Partial<Pick<TradeVO, 'tradeItems' | 'gifts' | 'preferential' | 'tradeMarketings'>>;
type Promotion = NonNullable<TradeVO['tradeMarketings']>[number];
interface Threshold {
  fullAmount?: number;
  fullCount?: number;
}

/** Kinds of promotions whose threshold is a number of pieces. All others have an amount. */
const BY_COUNT = [5, 11];

/** Whether the goods that the buyer keeps fall below the threshold of the level. */
function isMissed(staying: readonly TradeItemVO[], { subType = 0, skuIds = [] }: Promotion, level: Threshold) {
  const counted = staying.filter(({ skuId }) => skuIds.includes(skuId));
  return BY_COUNT.includes(subType)
    ? counted.reduce((all, { num }) => all + num, 0) < (level.fullCount ?? 0)
    : counted.reduce((all, { num, levelPrice }) => add(all, mul(levelPrice, num)), 0) < (level.fullAmount ?? 0);
}

/** Whether the extra belongs to the promotion, which it names in `marketingId` or in `marketingIds`. */
const cameWith = ({ marketingId, marketingIds = [] }: TradeItemVO, promotion: Promotion): boolean =>
  marketingId === promotion.marketingId || marketingIds.includes(promotion.marketingId);

/** The levels that may have unlocked the special price: the named ones, otherwise all that the order has reached. */
function levelsOf({ marketingLevelIds = [] }: TradeItemVO, promotion: Promotion, bought: readonly TradeItemVO[]) {
  const { preferentialLevelVOS: levels = [] } = promotion;
  const named = levels.filter(({ preferentialLevelId: id }) => id !== undefined && marketingLevelIds.includes(id));
  if (named.length) return named;
  const reached = levels.filter((level) => !isMissed(bought, promotion, level));
  return reached.length ? reached : levels;
}

/** The extras with the number of pieces that have to go back, which is 0 for those that the buyer keeps. */
const owed = (extras: readonly TradeItemVO[] = [], mustGo: (extra: TradeItemVO) => boolean) =>
  extras
    .filter(({ canReturnNum = 0 }) => canReturnNum > 0)
    .map((extra) => ({ ...extra, num: mustGo(extra) ? (extra.canReturnNum ?? 0) : 0 }));

/** Gifts and goods bought at a special price. They go back if the order no longer qualifies for them. */
export function extrasFor(
  { tradeItems = [], gifts, preferential, tradeMarketings = [] }: Order,
  lines: readonly ReturnApplyLine[],
) {
  const staying = tradeItems.map((item) => {
    const going = lines.find(({ skuId, skuChecked }) => skuChecked && skuId === item.skuId);
    return { ...item, num: (item.canReturnNum ?? 0) - (going?.num ?? 0) };
  });
  const isLost = (promotion: Promotion, levels: readonly Threshold[]) =>
    levels.some((level) => isMissed(staying, promotion, level));
  const promotionsOf = (extra: TradeItemVO, type: number) =>
    tradeMarketings.filter((promotion) => promotion.marketingType === type && cameWith(extra, promotion));
  return {
    gifts: owed(gifts, (gift) =>
      promotionsOf(gift, MarketingTypeEnum.FullGift).some((promotion) =>
        isLost(promotion, [promotion.giftLevel ?? {}]),
      ),
    ),
    preferential: owed(preferential, (extra) =>
      promotionsOf(extra, MarketingTypeEnum.Preferential).some((promotion) =>
        isLost(promotion, levelsOf(extra, promotion, tradeItems)),
      ),
    ),
  };
}
