import { formatDate } from '../util/date';
import { fields } from './fields';

type Type = keyof typeof fields;
const types = new Map<string, Type>();
for (const type of ['boolean', 'number', 'string'] as const)
  for (const name of fields[type].trim().split(/\s+/)) types.set(name, type);

/** Leaves out codes such as "007" and ids of more than 15 digits, which would lose digits as numbers. */
const NUMBER = /^-?(0|[1-9]\d{0,14})(\.\d+)?$/;

const TIME = /(time|date|day)(begin|end)?$/i;
/** Writes a time in milliseconds as the server writes times elsewhere. Small numbers are days of a month, or hours. */
function asText(value: number, name: string): string {
  if (!TIME.test(name) || Math.abs(value) < 1e9) return String(value);
  const text = formatDate(value);
  // A time keeps its midnight: some are sent back, such as the period for which credit is shown.
  return /time/i.test(name) ? text : text.replace(' 00:00:00', '');
}

/** Convert a value to the type that the records declare, if one of the server's services has sent it in another form. */
const conversions: Record<Type, (value: unknown, name: string) => unknown> = {
  boolean: (value) => (value === 0 || value === '0' ? false : value === 1 || value === '1' ? true : value),
  number: (value) => (typeof value === 'string' && NUMBER.test(value) ? Number(value) : value),
  // As an id, 0 means "none" and has to stay falsy.
  string: (value, name) => (typeof value === 'number' && value ? asText(value, name) : value),
};

const isOrder = (record: object) =>
  'tradeItems' in record || 'tradeState' in record || 'tradePrice' in record || 'tradeCouponItem' in record;

/**
 * Copies a value that came under `name`, with the types that `api/records` declares: null is absent, and numbers, texts
 * and switches have one form, whichever of the server's services has sent them.
 */
export function asExpected(value: unknown, name = ''): unknown {
  if (Array.isArray(value)) return value.filter((item) => item != null).map((item) => asExpected(item, name));
  if (typeof value !== 'object') {
    const type = types.get(name);
    return type ? conversions[type](value, name) : value;
  }
  if (value === null) return undefined;
  const copy: Record<string, unknown> = {};
  for (const [key, item] of Object.entries(value)) if (item != null) copy[key] = asExpected(item, key);
  // A page without rows may come without its list.
  if (copy.totalElements === 0) copy.content ??= [];
  // The server sometimes leaves out fields that every order has.
  return isOrder(value) ? { tradeItems: [], tradeState: {}, tradePrice: {}, ...copy } : copy;
}
