import type { GoodsColumnShowResponse } from '~/api/records/system';

/** The details that a list can show of goods. Lists store the positions of those that the operator has switched on. */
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

/** The positions of the columns that are switched on. A column that this app doesn't know has the position -1. */
export const displayFieldOf = (columns: GoodsColumnShowResponse['goodsColumnShowVOList'] = []): number[] =>
  columns.filter(({ status }) => status === 1).map(({ configType }) => placeOf(configType));

/** The positions of the given columns, for lists that don't follow the operator's choice. */
export const only = (...columns: Column[]): number[] => columns.map(placeOf);
export const everyColumn = only(...COLUMNS);

export const shows = (displayField: readonly number[], column: Column): boolean =>
  displayField.includes(placeOf(column));
