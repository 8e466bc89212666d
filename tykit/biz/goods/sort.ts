/** The orders that a list of goods can be put in. Two of them have a place of their own in the sort bar. */
export const sortNames = {
  default: '综合',
  dateTime: '最新',
  evaluateNum: '评论数',
  praise: '好评',
  collection: '收藏',
  salesNum: '销量',
  price: '价格',
  /** What distributors earn. */
  commission: '佣金',
};
export type SortName = keyof typeof sortNames;

export interface SortType {
  type: SortName;
  sort: 'asc' | 'desc' | '';
}

export const UNSORTED: SortType = { type: 'default', sort: '' };

/** What choosing an order leads to. The one that is chosen already turns round. */
export function nextSort(current: SortType, type: SortName): SortType {
  if (type === 'default') return UNSORTED;
  if (type !== current.type) return { type, sort: type === 'price' || type === 'commission' ? 'asc' : 'desc' };
  return { type, sort: current.sort === 'asc' ? 'desc' : 'asc' };
}

const FLAGS = { default: 0, dateTime: 1, salesNum: 4, evaluateNum: 5, praise: 6, collection: 7 };

/** The server's code. What a keyword finds comes in the order of how well it fits, unless another is asked for. */
export function sortFlagOf({ type, sort }: SortType, keyword?: string): number | null {
  if (type === 'price') return sort === 'desc' ? 2 : 3;
  if (type === 'commission') return sort === 'desc' ? 8 : 9;
  return type === 'default' && keyword ? null : FLAGS[type];
}
