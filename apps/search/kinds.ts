import type { Endpoint } from '~/api/records';
import type { RouteParams } from '~/core/routes';

export type SearchKind = NonNullable<RouteParams['Search']['key']>;

type HistoryPath = { [E in Endpoint]: E extends `GET ${infer Area}/history` ? `${Area}/history` : never }[Endpoint];

interface Kind {
  /** The path of the search history at the server. */
  history: HistoryPath;
  /** The screen that shows the results. */
  routeName: 'GoodsListWithoutBottom' | 'StoreList' | 'ShopGoods' | 'DistributionGoodsList' | 'GrouponSearchList';
  showGoBack: boolean;
  /** The placeholder of the empty field, instead of the preset word. */
  placeholder?: string;
  /** An empty field finds everything. For other kinds it searches for the preset word. */
  ignoresPreset?: true;
}

/** These kinds have suggestions, and tabs to switch between them. */
export const hasWords = (kind: SearchKind): boolean => kind === 'goods' || kind === 'supplier';

/** The kinds of searches. */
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

/** The kind in an address may be unknown: then goods are searched for. */
export const kindOf = (key = ''): SearchKind => (Object.hasOwn(kinds, key) ? (key as SearchKind) : 'goods');
