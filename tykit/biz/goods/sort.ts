/** The orders in which a list of goods can be sorted. Two of them have a tab of their own in the sort bar. */
export const sortNames = {
  default: '综合',
  dateTime: '最新',
  evaluateNum: '评论数',
  praise: '好评',
  collection: '收藏',
  salesNum: '销量',
  price: '价格',
  /** By the distributor's commission. */
  commission: '佣金',
};
export type SortName = keyof typeof sortNames;

export interface SortType {
  type: SortName;
  sort: 'asc' | 'desc' | '';
}

export const UNSORTED: SortType = { type: 'default', sort: '' };

/** The order after a tap on `type`. A tap on the present order reverses it. */
export function nextSort(current: SortType, type: SortName): SortType {
  if (type === 'default') return UNSORTED;
  if (type !== current.type) return { type, sort: type === 'price' || type === 'commission' ? 'asc' : 'desc' };
  return { type, sort: current.sort === 'asc' ? 'desc' : 'asc' };
}

const FLAGS = { default: 0, dateTime: 1, salesNum: 4, evaluateNum: 5, praise: 6, collection: 7 };

/** The server's code for an order. Results for a keyword are sorted by relevance unless the buyer chooses an order. */
export function sortFlagOf({ type, sort }: SortType, keyword?: string): number | null {
  if (type === 'price') return sort === 'desc' ? 2 : 3;
  if (type === 'commission') return sort === 'desc' ? 8 : 9;
  return type === 'default' && keyword ? null : FLAGS[type];
}
