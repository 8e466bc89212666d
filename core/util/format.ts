import { div, mul } from './decimal';

type Amount = number | string | null | undefined;

const numeric = (value: Amount) => Number(value ?? 0) || 0;
const rounded = (value: Amount, places: number) => {
  const amount = numeric(value);
  return (Math.sign(amount) * div(Math.round(mul(Math.abs(amount), 10 ** places)), 10 ** places)).toFixed(places);
};

/** A figure, or "--" while it is unknown: unknown is not zero. */
export const figure = <T>(value: T | undefined, write: (value: T) => string | number = String): string | number =>
  value === undefined ? '--' : write(value);

/** Two decimals, rounded; absent is 0. */
export const addZero = (value?: Amount): string => rounded(value, 2);
/** Two decimals, rounded down. */
export const addZeroFloor = (value?: Amount): string => div(Math.floor(mul(numeric(value), 100)), 100).toFixed(2);
/** A whole number, rounded. */
export const parseNumber = (value?: Amount): string => rounded(value, 0);

/** Two decimals, the rest cut off. */
export function toFixed2(value: Amount): string {
  const [whole = '0', fraction = ''] = String(value ?? 0).split('.');
  return numeric(`${whole}.${fraction.slice(0, 2)}`).toFixed(2);
}

/** An amount of money, read from any text that holds one; `group` puts commas between thousands. */
export function fmoney(value: Amount, decimals = 2, group = false): string {
  const places = decimals >= 1 && decimals <= 20 ? decimals : 2;
  const amount = typeof value === 'string' ? Number.parseFloat(value.replace(/[^\d.-]/g, '')) : value;
  const [whole = '0', fraction = ''] = rounded(amount, places).split('.');
  return `${group ? whole.replace(/\B(?=(\d{3})+$)/g, ',') : whole}.${fraction}`;
}

const tenThousands = (count: number, places: 0 | 1) => Math.floor(count / 10 ** (4 - places)) / 10 ** places;

/** The count as shown beside "销量". */
export function goodsSalesNum(count?: number | null): number | string {
  const sold = count ?? 0;
  if (sold <= 9_999) return sold;
  if (sold <= 99_999) return `${tenThousands(sold, 1)}万+`;
  return sold <= 9_999_999 ? `${tenThousands(sold, 0)}万+` : '999万+';
}

/** The count on goods of a promotion. From ten thousand on it always has one decimal. */
export function countInTenths(count?: number | null): number | string {
  if (!count) return '暂无';
  return count < 10_000 ? count : `${(count / 10_000).toFixed(1)}万+`;
}

/** The count as shown beside "评价". */
export function calcEvaluateNum(count?: number | null): number | string {
  if (!count) return '暂无';
  return count < 10_000 ? count : `${Math.round(count / 1_000) / 10}万+`;
}

/** The percentage shown before "%好评". */
export function calcFavorableRate(evaluations?: number | null, favorable?: number | null): string {
  return evaluations ? (((favorable ?? 0) / evaluations) * 100).toFixed(0) : '100';
}
