import type { MarketingLevelVO } from '~/api/records/cart';
import { type FreightInfo, freightOf } from '~/api/records/freight';
import { add, div, mul, sub } from '~/core/util/decimal';
import { isSameId } from '~/core/util/sameId';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { type FilterStatus, invalidGoods, type MarketingInfo, type StoreBlock, shownStores } from './blocks';
import { calcPreferentialInfo, exchangesOf, partsOf } from './exchange';
import { fnUpdateGiftInfosObj, type GiftChoice } from './gifts';
import { type GroupText, getMarketingText } from './levels';
import { type CartLine, countWarning, isBuyable, isTickedByAll } from './lines';
import { fnCalcPrice } from './totals';

/** The loaded cart and the buyer's choices. All other values of the cart are worked out from these. */
export interface CartFacts {
  goodsInfoList: CartLine[];
  stores: StoreBlock[];
  /** Levels of the exchange purchases, by `marketingId`. */
  preferentialDetailObj: Record<string, MarketingLevelVO[]>;
  /** Ids of the ticked SKUs. */
  checkedIds: string[];
  /** Chosen gifts, by the promotion's `marketingId`. */
  giftInfosObj: Record<string, GiftChoice>;
  /** Ids of the chosen exchange offers. */
  checkedPreferentialIdList: string[];
  /** Yuan that coupons take off each of the ticked goods and each chosen offer, from the last answer. */
  byCoupons?: Record<'goods' | 'offers', Readonly<Record<string, number>>>;
  isEdit: boolean;
  filterStatus: FilterStatus;
}

/** Divides an amount by weights, to the cent. The shares always add up to the amount. */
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

/** The ticked lines of a promotion in one store, with their progress. */
interface TickedGroup {
  key: string;
  marketingInfo?: MarketingInfo;
  lines: CartLine[];
  text: GroupText;
}

const groupsOf = (stores: readonly StoreBlock[], ticked: readonly CartLine[]): TickedGroup[] =>
  stores.flatMap(({ goodsGroupList }) =>
    goodsGroupList.map(({ key, marketingInfo, goodsInfoIds }) => {
      const lines = ticked.filter(({ goodsInfoId }) => goodsInfoIds.includes(goodsInfoId));
      return { key, marketingInfo, lines, text: getMarketingText(marketingInfo, lines) };
    }),
  );

/** The gifts for the ticked goods, by the promotion's `marketingId`. */
function giftsOf(groups: readonly TickedGroup[], choices: CartFacts['giftInfosObj']): Record<string, GiftChoice> {
  const gifts: Record<string, GiftChoice> = {};
  for (const { marketingInfo, text } of groups) {
    const id = String(marketingInfo?.marketingId);
    if (marketingInfo?.marketingType !== MarketingTypeEnum.FullGift || gifts[id]) continue;
    const choice = fnUpdateGiftInfosObj(marketingInfo.marketingRules, text.rule, choices[id]);
    if (choice) gifts[id] = choice;
  }
  return gifts;
}

/** The price of each line after its promotion. */
const paidOf = (groups: readonly TickedGroup[]): Record<string, number> =>
  Object.fromEntries(
    groups.flatMap(({ lines, text }) => {
      const weights = lines.map(({ marketPrice, buyCount }) => mul(marketPrice, buyCount));
      const shares = shareOut(text.totalPriceInfos.tradePrice, weights);
      return lines.map(({ goodsInfoId }, at) => [goodsInfoId, shares[at] ?? 0]);
    }),
  );

type Exchange = ReturnType<typeof calcPreferentialInfo>;

/**
 * The freight of each store. Prices after coupons count towards free delivery, and an exchange offer counts as a part
 * of the line that it came with.
 */
function freightsOf(
  stores: readonly StoreBlock[],
  ticked: readonly CartLine[],
  paid: Readonly<Record<string, number>>,
  { checkedPreferentialList, preferentialMarketTotalObj }: Exchange,
  { goods, offers }: NonNullable<CartFacts['byCoupons']> = { goods: {}, offers: {} },
): Record<string, FreightInfo> {
  const all = Object.fromEntries(Object.entries(paid).map(([id, amount]) => [id, sub(amount, goods[id])]));
  for (const { id, goodsInfoId, preferentialAmount } of checkedPreferentialList) {
    const [first = ''] = preferentialMarketTotalObj[partsOf(id).marketingId]?.goodsInfoIds ?? [];
    all[first] = add(all[first], sub(preferentialAmount, offers[goodsInfoId]));
  }
  return Object.fromEntries(
    stores.flatMap(({ storeId, freightRuleList }) => {
      const storeLines = ticked.filter((line) => isSameId(line.storeId, storeId));
      return storeLines.length ? [[storeId, freightOf(freightRuleList, storeLines, all)]] : [];
    }),
  );
}

/** The line that shows each exchange purchase: the first ticked line that counts, or else the first that could. */
function placesOf(exchanges: ReadonlyMap<string, string>, lines: readonly CartLine[], ticked: readonly CartLine[]) {
  const places = new Map<string, string>();
  for (const { goodsInfoId } of [...ticked, ...lines.filter(isBuyable)]) {
    const marketingId = exchanges.get(goodsInfoId);
    if (marketingId && !places.has(marketingId)) places.set(marketingId, goodsInfoId);
  }
  return Object.fromEntries([...places].map(([marketingId, goodsInfoId]) => [goodsInfoId, marketingId]));
}

const warningsOf = (ticked: readonly CartLine[]): Record<string, string> =>
  Object.fromEntries(
    ticked.flatMap((line) => {
      const warning = countWarning(line);
      return warning ? [[line.goodsInfoId, warning]] : [];
    }),
  );

/** Ids of the lines in these stores that "全选" ticks. */
export const allTickable = (
  stores: readonly StoreBlock[],
  lines: Readonly<Record<string, CartLine>>,
  isEdit: boolean,
): string[] =>
  stores
    .flatMap(({ goodsGroupList }) => goodsGroupList.flatMap(({ goodsInfoIds }) => goodsInfoIds))
    .filter((id) => lines[id] && isTickedByAll(lines[id], isEdit));

/** Works out all values that the screen shows and the order uses. */
export function workOut(facts: CartFacts) {
  const { goodsInfoList, stores, isEdit, filterStatus } = facts;
  const lines = Object.fromEntries(goodsInfoList.map((line) => [line.goodsInfoId, line]));
  // Lines that are not loaded yet stay ticked.
  const checkedIds = facts.checkedIds.filter((id) => isEdit || !lines[id] || isBuyable(lines[id]));
  const ticked = goodsInfoList.filter((line) => checkedIds.includes(line.goodsInfoId) && isBuyable(line));

  const groups = groupsOf(stores, ticked);
  const paid = paidOf(groups);
  const exchanges = exchangesOf(goodsInfoList, stores);
  const exchange = calcPreferentialInfo(ticked, { ...facts, exchanges });
  const shown = shownStores(stores, lines, filterStatus);
  // "全选" also ticks lines that a filter hides, except in edit mode: there the buyer must see what he deletes.
  const all = allTickable(isEdit ? shown : stores, lines, isEdit);
  return {
    ...exchange,
    lines,
    checkedIds,
    /** Ticked lines that are in the cart; in edit mode those that can be deleted. */
    tickedIds: checkedIds.filter((id) => (isEdit ? all.includes(id) : lines[id])),
    shownStores: shown,
    invalidGoodsList: invalidGoods(goodsInfoList, filterStatus),
    isAllCheck: all.length > 0 && all.every((id) => checkedIds.includes(id)),
    /** There are lines to tick or to untick. */
    canTick: all.length > 0 || checkedIds.length > 0,
    validateGoodsTipObj: warningsOf(ticked),
    marketingTextObj: Object.fromEntries(groups.map(({ key, text }) => [key, text])) as Record<string, GroupText>,
    settlementPriceInfos: fnCalcPrice(groups.map(({ text }) => text.totalPriceInfos)),
    giftInfosObj: giftsOf(groups, facts.giftInfosObj),
    /** `marketingId`s of exchange purchases, by the SKU at whose line they are shown. */
    exchangeAt: placesOf(exchanges, goodsInfoList, ticked),
    paid,
    freights: freightsOf(stores, ticked, paid, exchange, facts.byCoupons),
  };
}

export type WorkedOut = ReturnType<typeof workOut>;
