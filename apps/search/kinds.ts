import type { Endpoint } from '~/api/records';
import type { RouteParams } from '~/core/routes';

export type SearchKind = NonNullable<RouteParams['Search']['key']>;

type HistoryPath = { [E in Endpoint]: E extends `GET ${infer Area}/history` ? `${Area}/history` : never }[Endpoint];

interface Kind {
  /** Where the server keeps what was searched for. */
  history: HistoryPath;
  /** The screen that shows what is found. */
  routeName: 'GoodsListWithoutBottom' | 'StoreList' | 'ShopGoods' | 'DistributionGoodsList' | 'GrouponSearchList';
  showGoBack: boolean;
  /** Stands in the empty field, where otherwise the preset word does. */
  placeholder?: string;
  /** An empty field searches for everything instead of the preset word. */
  ignoresPreset?: true;
}

/** Words to choose from are offered, and a tab leads from one of these kinds to the other. */
export const hasWords = (kind: SearchKind): boolean => kind === 'goods' || kind === 'supplier';

/** The things that can be searched for. */
export const kinds: Record<SearchKind, Kind> = {
  goods: { history: '/goods/history', routeName: 'GoodsListWithoutBottom', showGoBack: true },
  /** Stores. */
  supplier: {
    history: '/store/history',
    routeName: 'StoreList',
    showGoBack: false,
    placeholder: '搜索商家',
    ignoresPreset: true,
  },
  /** Goods for the distributor's own shop. */
  distribute: { history: '/goods/distribute/history', routeName: 'ShopGoods', showGoBack: true },
  /** Goods that distributors promote. */
  distributeGoods: {
    history: '/goods/distribute-goods/history',
    routeName: 'DistributionGoodsList',
    showGoBack: true,
  },
  groupon: {
    history: '/goods/groupon/history',
    routeName: 'GrouponSearchList',
    showGoBack: false,
    placeholder: '爱拼才会赢',
  },
};

/** What an address asks for may be nothing that there is. */
export const kindOf = (key = ''): SearchKind => (Object.hasOwn(kinds, key) ? (key as SearchKind) : 'goods');
