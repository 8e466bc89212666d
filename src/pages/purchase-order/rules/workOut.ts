import type { MarketingLevelVO } from '../../../../api/records/cart';
import { add, div, mul, sub } from '../../../../core/util/decimal';
import { MarketingTypeEnum } from '../../../../tykit/biz/price/marketing';
import { type FilterStatus, invalidGoods, type StoreBlock, shownStores } from './blocks';
import { calcPreferentialInfo, exchangeOf } from './exchange';
import { type FreightInfo, freightOf } from './freight';
import { fnUpdateGiftInfosObj, type GiftChoice } from './gifts';
import { type GroupText, getMarketingText } from './levels';
import { type CartLine, countWarning, isBuyable, isTickedByAll } from './lines';
import { fnCalcPrice } from './totals';

/** What was loaded, and what the buyer has chosen. Everything else about the cart follows from it. */
export interface CartFacts {
  goodsInfoList: CartLine[];
  stores: StoreBlock[];
  /** Levels by the id of their exchange purchase. */
  preferentialDetailObj: Record<string, MarketingLevelVO[]>;
  /** Ticked SKUs. */
  checkedIds: string[];
  /** Chosen gifts by the id of their promotion. */
  giftInfosObj: Record<string, GiftChoice>;
  /** Chosen offers of exchange purchases. */
  checkedPreferentialIdList: string[];
  isEdit: boolean;
  filterStatus: FilterStatus;
}

/** Shares out an amount by weight, to the cent: the shares always add up to it. */
export function shareOut(amount: number, weights: readonly number[]): number[] {
  const all = weights.reduce(add, 0);
  let passed = 0;
  let given = 0;
  return weights.map((weight) => {
    passed = add(passed, weight);
    const upToHere = all ? div(Math.round(mul(div(mul(amount, passed), all), 100)), 100) : 0;
    const share = sub(upToHere, given);
    given = upToHere;
    return share;
  });
}

/** What each line costs after its promotion. */
function paidOf(groups: readonly { lines: CartLine[]; text: GroupText }[]): Record<string, number> {
  return Object.fromEntries(
    groups.flatMap(({ lines, text }) => {
      const shares = shareOut(
        text.totalPriceInfos.tradePrice,
        lines.map(({ marketPrice, buyCount }) => mul(marketPrice, buyCount)),
      );
      return lines.map(({ goodsInfoId }, at) => [goodsInfoId, shares[at] ?? 0]);
    }),
  );
}

/** Works out all that the screen shows and that is ordered. */
export function workOut(facts: CartFacts) {
  const { goodsInfoList, stores, isEdit, filterStatus } = facts;
  const lines = Object.fromEntries(goodsInfoList.map((line) => [line.goodsInfoId, line]));
  // A line that has not come yet may still be ticked.
  const checkedIds = facts.checkedIds.filter((id) => isEdit || !lines[id] || isBuyable(lines[id]));
  const tickedIds = checkedIds.filter((id) => lines[id]);
  const ticked = goodsInfoList.filter((line) => tickedIds.includes(line.goodsInfoId) && isBuyable(line));

  const groups = stores.flatMap(({ storeId, goodsGroupList }) =>
    goodsGroupList.map(({ key, marketingInfo, goodsInfoIds }) => {
      const own = ticked.filter(({ goodsInfoId }) => goodsInfoIds.includes(goodsInfoId));
      return { key, storeId, marketingInfo, lines: own, text: getMarketingText(marketingInfo, own) };
    }),
  );
  const giftInfosObj: Record<string, GiftChoice> = {};
  for (const { marketingInfo, text } of groups) {
    const id = String(marketingInfo?.marketingId);
    if (marketingInfo?.marketingType !== MarketingTypeEnum.FullGift || giftInfosObj[id]) continue;
    const choice = fnUpdateGiftInfosObj(marketingInfo.marketingRules, text.rule, facts.giftInfosObj[id]);
    if (choice) giftInfosObj[id] = choice;
  }
  const exchange = calcPreferentialInfo(ticked, facts);

  const paid = paidOf(groups);
  const paidWithOffers = { ...paid };
  for (const { id, preferentialAmount } of exchange.checkedPreferentialList) {
    // An offer counts towards free delivery like the goods that it came with.
    const [first = ''] = exchange.preferentialMarketTotalObj[id.split('_')[0] ?? '']?.goodsInfoIds ?? [];
    paidWithOffers[first] = add(paidWithOffers[first], preferentialAmount);
  }
  const freights: Record<string, FreightInfo> = {};
  for (const { storeId, freightRuleList } of stores) {
    const own = ticked.filter((line) => String(line.storeId) === String(storeId));
    if (own.length) freights[storeId] = freightOf(freightRuleList, own, paidWithOffers);
  }

  const exchangeAt: Record<string, string> = {};
  for (const marketingId of Object.keys(facts.preferentialDetailObj)) {
    const isPart = (line: CartLine) => isBuyable(line) && exchangeOf(line, stores) === marketingId;
    const [first = goodsInfoList.find(isPart)?.goodsInfoId] =
      exchange.preferentialMarketTotalObj[marketingId]?.goodsInfoIds ?? [];
    if (first) exchangeAt[first] = marketingId;
  }

  const shown = shownStores(stores, lines, filterStatus);
  const all = allTickable(shown, lines, isEdit);
  return {
    lines,
    checkedIds,
    /** Those that are in the cart. */
    tickedIds,
    shownStores: shown,
    invalidGoodsList: invalidGoods(goodsInfoList, filterStatus),
    isAllCheck: all.length > 0 && all.every((id) => checkedIds.includes(id)),
    validateGoodsTipObj: Object.fromEntries(
      ticked.flatMap((line) => {
        const warning = countWarning(line);
        return warning ? [[line.goodsInfoId, warning]] : [];
      }),
    ) as Record<string, string>,
    marketingTextObj: Object.fromEntries(groups.map(({ key, text }) => [key, text])) as Record<string, GroupText>,
    settlementPriceInfos: fnCalcPrice(groups.map(({ text }) => text.totalPriceInfos)),
    giftInfosObj,
    ...exchange,
    /** The line that each exchange purchase is shown at. */
    exchangeAt,
    paid,
    freights,
  };
}

export type WorkedOut = ReturnType<typeof workOut>;

/** The lines of these stores that "全选" ticks. */
export const allTickable = (
  stores: readonly StoreBlock[],
  lines: Readonly<Record<string, CartLine>>,
  isEdit: boolean,
): string[] =>
  stores
    .flatMap(({ goodsGroupList }) => goodsGroupList.flatMap(({ goodsInfoIds }) => goodsInfoIds))
    .filter((id) => lines[id] && isTickedByAll(lines[id], isEdit));
