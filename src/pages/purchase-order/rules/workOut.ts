import type { MarketingLevelVO } from '~/api/records/cart';
import { type FreightInfo, freightOf } from '~/api/records/freight';
import { add, div, mul, sub } from '~/core/util/decimal';
import { MarketingTypeEnum } from '~/tykit/biz/price/marketing';
import { type FilterStatus, invalidGoods, type MarketingInfo, type StoreBlock, shownStores } from './blocks';
import { calcPreferentialInfo, exchangesOf, partsOf } from './exchange';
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
  /** What coupons take off each of the ticked goods, and off each chosen offer, by the last answer. */
  byCoupons?: Record<'goods' | 'offers', Readonly<Record<string, number>>>;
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

/** The ticked lines of a promotion in one store, and what they have come to. */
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

/** The gifts that come with the ticked goods, by the id of their promotion. */
function giftsOf(groups: readonly TickedGroup[], kept: CartFacts['giftInfosObj']): Record<string, GiftChoice> {
  const gifts: Record<string, GiftChoice> = {};
  for (const { marketingInfo, text } of groups) {
    const id = String(marketingInfo?.marketingId);
    if (marketingInfo?.marketingType !== MarketingTypeEnum.FullGift || gifts[id]) continue;
    const choice = fnUpdateGiftInfosObj(marketingInfo.marketingRules, text.rule, kept[id]);
    if (choice) gifts[id] = choice;
  }
  return gifts;
}

/** What each line costs after its promotion. */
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
 * What each store asks for delivery. Free delivery goes by what coupons leave of the price. An offer counts towards it like
 * the goods that it came with.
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
      const own = ticked.filter((line) => String(line.storeId) === String(storeId));
      return own.length ? [[storeId, freightOf(freightRuleList, own, all)]] : [];
    }),
  );
}

/** The line that each exchange purchase is shown at: the first that counts for it, or could. */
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

/** The lines of these stores that "全选" ticks. */
export const allTickable = (
  stores: readonly StoreBlock[],
  lines: Readonly<Record<string, CartLine>>,
  isEdit: boolean,
): string[] =>
  stores
    .flatMap(({ goodsGroupList }) => goodsGroupList.flatMap(({ goodsInfoIds }) => goodsInfoIds))
    .filter((id) => lines[id] && isTickedByAll(lines[id], isEdit));

/** Works out all that the screen shows and that is ordered. */
export function workOut(facts: CartFacts) {
  const { goodsInfoList, stores, isEdit, filterStatus } = facts;
  const lines = Object.fromEntries(goodsInfoList.map((line) => [line.goodsInfoId, line]));
  // A line that has not come yet may still be ticked.
  const checkedIds = facts.checkedIds.filter((id) => isEdit || !lines[id] || isBuyable(lines[id]));
  const ticked = goodsInfoList.filter((line) => checkedIds.includes(line.goodsInfoId) && isBuyable(line));

  const groups = groupsOf(stores, ticked);
  const paid = paidOf(groups);
  const exchanges = exchangesOf(goodsInfoList, stores);
  const exchange = calcPreferentialInfo(ticked, { ...facts, exchanges });
  const shown = shownStores(stores, lines, filterStatus);
  // A filter hides nothing from the purchase, but who throws things out has to see them.
  const all = allTickable(isEdit ? shown : stores, lines, isEdit);
  return {
    ...exchange,
    lines,
    checkedIds,
    /** Those that are in the cart, or can be thrown out of it. */
    tickedIds: checkedIds.filter((id) => (isEdit ? all.includes(id) : lines[id])),
    shownStores: shown,
    invalidGoodsList: invalidGoods(goodsInfoList, filterStatus),
    isAllCheck: all.length > 0 && all.every((id) => checkedIds.includes(id)),
    /** There is something to tick, or to untick. */
    canTick: all.length > 0 || checkedIds.length > 0,
    validateGoodsTipObj: warningsOf(ticked),
    marketingTextObj: Object.fromEntries(groups.map(({ key, text }) => [key, text])) as Record<string, GroupText>,
    settlementPriceInfos: fnCalcPrice(groups.map(({ text }) => text.totalPriceInfos)),
    giftInfosObj: giftsOf(groups, facts.giftInfosObj),
    /** Exchange purchases by the line that they are shown at. */
    exchangeAt: placesOf(exchanges, goodsInfoList, ticked),
    paid,
    freights: freightsOf(stores, ticked, paid, exchange, facts.byCoupons),
  };
}

export type WorkedOut = ReturnType<typeof workOut>;
