import type { GoodsColumnShowResponse } from '~/api/records/system';

/** What a list can tell of goods. The operator switches each on or off; lists keep the places of those that are on. */
const COLUMNS = [
  'price',
  'spec',
  'subtitle',
  'self_label',
  'marketing_label',
  'goods_label',
  'sales_volume',
  'comments_num',
  'praise_probability',
  'belonging_store',
  'shopping_cart',
] as const;

export type Column = (typeof COLUMNS)[number];

const placeOf = (column?: string) => COLUMNS.indexOf(column as Column);

/** The places of the columns that are on. One that this app doesn't know is -1. */
export const displayFieldOf = (columns: GoodsColumnShowResponse['goodsColumnShowVOList'] = []): number[] =>
  columns.filter(({ status }) => status === 1).map(({ configType }) => placeOf(configType));

/** The same for somebody who decides it alone. */
export const only = (...columns: Column[]): number[] => columns.map(placeOf);
export const everyColumn = only(...COLUMNS);

export const shows = (displayField: readonly number[], column: Column): boolean =>
  displayField.includes(placeOf(column));
