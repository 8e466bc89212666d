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

/** Promotions that ask for a number of pieces; all others ask for an amount. */
const BY_COUNT = [5, 11];

/** Whether the goods that stay with the buyer no longer reach a threshold of their promotion. */
function isMissed(staying: readonly TradeItemVO[], { subType = 0, skuIds = [] }: Promotion, level: Threshold) {
  const counted = staying.filter(({ skuId }) => skuIds.includes(skuId));
  return BY_COUNT.includes(subType)
    ? counted.reduce((all, { num }) => all + num, 0) < (level.fullCount ?? 0)
    : counted.reduce((all, { num, levelPrice }) => add(all, mul(levelPrice, num)), 0) < (level.fullAmount ?? 0);
}

/** An extra with the number of pieces that go back; 0 while it may stay. */
const owed = (extras: readonly TradeItemVO[] = [], mustGo: (extra: TradeItemVO) => boolean) =>
  extras
    .filter(({ canReturnNum = 0 }) => canReturnNum > 0)
    .map((extra) => ({ ...extra, num: mustGo(extra) ? (extra.canReturnNum ?? 0) : 0 }));

/** Gifts and goods bought at a special price, which go back with the goods that earned them. */
export function extrasFor(
  { tradeItems = [], gifts, preferential, tradeMarketings = [] }: Order,
  lines: readonly ReturnApplyLine[],
) {
  const staying = tradeItems.map((item) => {
    const going = lines.find(({ skuId, skuChecked }) => skuChecked && skuId === item.skuId);
    return { ...item, num: (item.canReturnNum ?? 0) - (going?.num ?? 0) };
  });
  const noGift = tradeMarketings.filter(
    (one) => one.marketingType === MarketingTypeEnum.FullGift && isMissed(staying, one, one.giftLevel ?? {}),
  );
  const noOffer = tradeMarketings
    .filter(({ marketingType }) => marketingType === MarketingTypeEnum.Preferential)
    .flatMap(({ preferentialLevelVOS = [], ...one }) =>
      preferentialLevelVOS
        .filter((level) => isMissed(staying, one, level))
        .map(({ preferentialLevelId }) => ({ marketingId: one.marketingId, preferentialLevelId })),
    );
  return {
    gifts: owed(gifts, ({ marketingIds = [] }) => noGift.some(({ marketingId }) => marketingIds.includes(marketingId))),
    preferential: owed(preferential, ({ marketingIds = [], marketingLevelIds = [] }) =>
      noOffer.some(({ marketingId, preferentialLevelId }) =>
        preferentialLevelId === undefined
          ? marketingIds.includes(marketingId)
          : marketingLevelIds.includes(preferentialLevelId),
      ),
    ),
  };
}
