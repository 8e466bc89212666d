import type { CartInfo, FreightRuleVO, MarketingLevelVO } from '~/api/records/cart';
import type { Id } from '~/api/records/common';
import type { MarketingPluginLabelVO } from '~/api/records/goods';
import type { StoreVO } from '~/api/records/stores';
import { isSameId } from '~/core/util/sameId';
import { EXCHANGE } from '~/tykit/biz/cart/askCart';
import { type CartLine, GONE, lineOf } from './lines';

/** The promotion of a group: its label and its levels. */
export interface MarketingInfo extends MarketingPluginLabelVO {
  marketingRules: MarketingLevelVO[];
}

/** Goods of one store with the same promotion, or with none. */
export interface GoodsGroup {
  key: string;
  marketingInfo?: MarketingInfo;
  goodsInfoIds: string[];
}

export interface StoreBlock extends StoreVO {
  goodsGroupList: GoodsGroup[];
  freightRuleList: FreightRuleVO[];
}

/** The key of a group, unique in the whole cart. */
export const groupKey = (storeId: Id, marketingId: Id = '') => `${storeId}_${marketingId}`;

function groupsOf(storeId: Id, lines: readonly CartLine[], details: CartInfo['marketingDetail']): GoodsGroup[] {
  const groups = new Map<string, GoodsGroup>();
  for (const { goodsInfoId, marketingId, marketingPluginLabels } of lines) {
    const key = groupKey(storeId, marketingId);
    const label = marketingPluginLabels.find((one) => String(one.marketingId) === marketingId);
    const marketingInfo = label && marketingId ? { ...label, marketingRules: details[marketingId] ?? [] } : undefined;
    const group = groups.get(key) ?? { key, marketingInfo, goodsInfoIds: [] };
    groups.set(key, { ...group, goodsInfoIds: [...group.goodsInfoIds, goodsInfoId] });
  }
  return [...groups.values()];
}

/** Groups the server's cart by store and promotion. */
export function fnClassificationOperation(answer: Partial<CartInfo>) {
  const { stores = [], goodsInfos = [], goodsMarketings = [], marketingDetail = {}, freightCartVOS = [] } = answer;
  const isExchange = ({ id }: { id?: Id }) => isSameId(id, EXCHANGE);
  const promotions = new Map(
    goodsMarketings.filter((one) => !isExchange(one)).map((one) => [one.goodsInfoId, String(one.marketingId)]),
  );
  const goodsInfoList = goodsInfos.map((goods) => lineOf(goods, promotions.get(goods.goodsInfoId)));
  const exchanges = new Set(goodsMarketings.filter(isExchange).map(({ marketingId }) => String(marketingId)));
  return {
    goodsInfoList,
    stores: stores.map((store): StoreBlock => {
      const isOfStore = ({ storeId }: { storeId: Id }) => isSameId(storeId, store.storeId);
      const lines = goodsInfoList.filter((line) => isOfStore(line) && line.goodsStatus !== GONE);
      return {
        ...store,
        goodsGroupList: groupsOf(store.storeId, lines, marketingDetail),
        freightRuleList: freightCartVOS.find(isOfStore)?.cateVOList ?? [],
      };
    }),
    marketingDetail,
    /** Levels of the exchange purchases in the cart, by `marketingId`. */
    preferentialDetailObj: Object.fromEntries(
      Object.entries(marketingDetail).filter(([marketingId]) => exchanges.has(marketingId)),
    ),
  };
}

/** The filter of the cart: null all goods, 1 only those out of stock, 2 only those that can't be bought. */
export type FilterStatus = 1 | 2 | null;

const SHOWN: Record<1 | 2, number[]> = { 1: [1], 2: [3, 4] };

/** The stores with the lines that match the filter. Stores without any are left out. */
export function shownStores(
  stores: readonly StoreBlock[],
  lines: Readonly<Record<string, CartLine>>,
  filter: FilterStatus,
): StoreBlock[] {
  const isShown = (id: string) => !filter || SHOWN[filter].includes(Number(lines[id]?.goodsStatus ?? 0));
  return stores
    .map((store) => ({
      ...store,
      goodsGroupList: store.goodsGroupList
        .map((group) => ({ ...group, goodsInfoIds: group.goodsInfoIds.filter(isShown) }))
        .filter(({ goodsInfoIds }) => goodsInfoIds.length),
    }))
    .filter(({ goodsGroupList }) => goodsGroupList.length);
}

export const invalidGoods = (lines: readonly CartLine[], filter: FilterStatus): CartLine[] =>
  filter === 1 ? [] : lines.filter(({ goodsStatus }) => goodsStatus === GONE);
