import type { MarketingLevelVO, PreferentialDetailVO } from '~/api/records/cart';
import type { Id } from '~/api/records/common';
import { add, mul } from '~/core/util/decimal';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import type { StoreBlock } from './blocks';
import type { CartLine } from './lines';

// Exchange purchases: buyers of enough goods of a promotion can buy certain other goods at a special price.

/** The id of an exchange offer: promotion, level and SKU, joined by "_". The device stores the ids of chosen offers. */
export const exchangeId = (marketingId: Id, { preferentialLevelId }: MarketingLevelVO, goodsInfoId: string): string =>
  `${marketingId}_${preferentialLevelId}_${goodsInfoId}`;
export function partsOf(id: string) {
  const [marketingId = '', levelId = '', ...rest] = id.split('_');
  return { marketingId, levelId, goodsInfoId: rest.join('_') };
}

/** The ticked goods that count towards an exchange purchase. */
export interface ExchangeTotal {
  totalBuyCount: number;
  totalMarketPrice: number;
  /** Ids of these goods. */
  goodsInfoIds: string[];
}

export const isUnlocked = (
  { fullAmount, fullCount }: MarketingLevelVO,
  { totalBuyCount, totalMarketPrice }: Partial<ExchangeTotal> = {},
): boolean =>
  Boolean((fullAmount && (totalMarketPrice ?? 0) >= fullAmount) || (fullCount && (totalBuyCount ?? 0) >= fullCount));

/** A chosen exchange offer with its id. */
export interface ChosenOffer extends PreferentialDetailVO {
  id: string;
}

const OWN_BUNDLES: (number | undefined)[] = [MarketingTypeEnum.FinalPrice, MarketingTypeEnum.SecondHalfPrice];

/** The exchange purchase that each line counts towards, by SKU. Goods sold in bundles count towards none. */
export function exchangesOf(lines: readonly CartLine[], stores: readonly StoreBlock[]): Map<string, string> {
  const bundled = new Set(
    stores.flatMap(({ goodsGroupList }) =>
      goodsGroupList.flatMap(({ marketingInfo, goodsInfoIds }) =>
        OWN_BUNDLES.includes(marketingInfo?.marketingType) ? goodsInfoIds : [],
      ),
    ),
  );
  return new Map(
    lines.flatMap(({ goodsInfoId, marketingPluginLabels }) => {
      const label = marketingPluginLabels.findLast(
        ({ marketingType }) => marketingType === MarketingTypeEnum.Preferential,
      );
      return label && !bundled.has(goodsInfoId) ? [[goodsInfoId, String(label.marketingId)]] : [];
    }),
  );
}

interface Exchanges {
  /** The result of `exchangesOf`. */
  exchanges: ReadonlyMap<string, string>;
  preferentialDetailObj: Readonly<Record<string, readonly MarketingLevelVO[]>>;
  checkedPreferentialIdList: readonly string[];
}

/**
 * The totals for each exchange purchase, and the chosen offers that are still valid. An offer is tied to the level in
 * which it was chosen, even if another level has the same goods.
 */
export function calcPreferentialInfo(
  ticked: readonly CartLine[],
  { exchanges, preferentialDetailObj, checkedPreferentialIdList }: Exchanges,
) {
  const totals: Record<string, ExchangeTotal> = {};
  for (const line of ticked) {
    const marketingId = exchanges.get(line.goodsInfoId);
    if (!marketingId) continue;
    const { totalBuyCount = 0, totalMarketPrice = 0, goodsInfoIds = [] } = totals[marketingId] ?? {};
    totals[marketingId] = {
      totalBuyCount: totalBuyCount + line.buyCount,
      totalMarketPrice: add(totalMarketPrice, mul(line.marketPrice, line.buyCount)),
      goodsInfoIds: [...goodsInfoIds, line.goodsInfoId],
    };
  }
  const chosen = Object.entries(preferentialDetailObj).flatMap(([marketingId, levels]) =>
    levels
      .filter((level) => isUnlocked(level, totals[marketingId]))
      .flatMap((level) =>
        (level.preferentialDetailList ?? [])
          .filter(({ goodsInfoVO }) => !Number(goodsInfoVO?.goodsStatus))
          .map((offer): ChosenOffer => ({ ...offer, id: exchangeId(marketingId, level, offer.goodsInfoId) }))
          .filter(({ id }) => checkedPreferentialIdList.includes(id)),
      ),
  );
  return {
    preferentialMarketTotalObj: totals,
    checkedPreferentialList: chosen,
    checkedPreferentialIdList: chosen.map(({ id }) => id),
    preferentialAmount: chosen.reduce((all, { preferentialAmount }) => add(all, preferentialAmount), 0),
  };
}

/** Chooses an offer of a level, or removes it. If a level allows one kind only, the new offer replaces the old one. */
export function chooseOffer(
  marketingId: Id,
  level: MarketingLevelVO,
  goodsInfoId: string,
  chosen: readonly string[],
): string[] {
  const id = exchangeId(marketingId, level, goodsInfoId);
  if (chosen.includes(id)) return chosen.filter((one) => one !== id);
  // The goods were chosen in another level and can only be removed there.
  if (chosen.some((one) => partsOf(one).goodsInfoId === goodsInfoId)) return [...chosen];
  const isOne = level.preferentialType === 1;
  const ofLevel = exchangeId(marketingId, level, '');
  return [...chosen.filter((one) => !isOne || !one.startsWith(ofLevel)), id];
}
